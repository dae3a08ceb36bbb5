/*
 * Draws a wizard step as a card that keeps its own open state but follows the wizard: whenever
 * stepActive changes, the card opens or closes with it. Between such changes the user can toggle
 * it by hand. Opening a card that has a step dispatches that step as the active one, which comes
 * back through the props; closing dispatches nothing. The children are mounted only while the card
 * is open, so what is typed outlives a closed card only through the draft.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { setActiveTypeStep } from '@/atendimento/acoesEtapas';
import { estaNaVez } from '@/atendimento/fluxoEtapas';
import { Icone } from '@/componentes/Icone';
import { useMostrar } from '@/componentes/Rolagem';
import {
  direcoes,
  espacos,
  medidas,
  opacidades,
  paleta,
  raios,
  tamanhos,
  type Par,
} from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { useLeitorSegue } from '@/componentes/useLeitorSegue';
import type { EnumEtapas } from '@/enums';
import { useAppDispatch, useAppSelector } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';

import { useRascunhoDoCartao } from './IniciarEncaminhamentoContext';

interface Props {
  titulo: string;
  cores: Par;
  /** Its step is the wizard's active one. */
  stepActive: boolean;
  completed: boolean;
  step?: EnumEtapas;
  /**
   * rightIcon is drawn only if this is set and the card is open; syncIcon needs just the open
   * card.
   */
  showRightIcon?: boolean;
  rightIcon?: ReactNode;
  syncIcon?: ReactNode;
  setAbaAberta?: (aberta: boolean) => void;
  children?: ReactNode;
}

/** One step of the wizard, as a card that opens and closes. Opening a completed step makes it the active one. */
export function CategoriaExpandida({
  titulo,
  cores,
  stepActive,
  completed,
  step,
  showRightIcon = false,
  rightIcon,
  syncIcon,
  setAbaAberta,
  children,
}: Props) {
  const grupoAtivo = useAppSelector(({ etapas }) => etapas.ActiveTypeStep);
  const dispatch = useAppDispatch();
  const rascunho = useRascunhoDoCartao(step);
  // On mount an active step that is already completed stays closed, unless its draft holds
  // something unsaved. An active step not yet completed opens, and an inactive one starts closed
  // in either case.
  const [aberta, setAberta] = useState(() => stepActive && (!completed || Boolean(rascunho?.temAlgo())));
  const [estavaAtiva, setEstavaAtiva] = useState(stepActive);
  // Setting state during render makes React render again before anything is painted, so no frame
  // shows the old state. The comparison with estavaAtiva ends the loop. Unlike on mount, completed
  // plays no part: a finished step that becomes active opens.
  if (estavaAtiva !== stepActive) {
    setEstavaAtiva(stepActive);
    setAberta(stepActive);
  }

  // The callback is read through an effect event, so a parent that passes a new function on each
  // render doesn't trigger the effect. It reports the state on mount, then on each change of
  // aberta.
  const informar = useEffectEvent((estado: boolean) => setAbaAberta?.(estado));
  useEffect(() => informar(aberta), [aberta]);

  // The card before it may have been pages long. What is no step of its own comes with its step.
  const card = useRef<View>(null);
  // Starts as true only for a card without a step that mounts active, which therefore doesn't
  // scroll at first. A card with a step that mounts active does.
  const mostrada = useRef(stepActive && step === undefined);
  const mostrar = useMostrar();
  useEffect(() => {
    if (stepActive && !mostrada.current && card.current) mostrar(card.current);
    mostrada.current = stepActive;
  }, [stepActive, mostrar]);

  const cabecalho = useLeitorSegue(aberta, aberta && step === undefined);

  const naVez = useAppSelector(({ etapas }) => step !== undefined && estaNaVez(etapas, step));
  // A card that is not reached is dimmed and can't be pressed. A card without a step is never
  // naVez, so it depends on the other two flags.
  const alcancada = stepActive || completed || naVez;
  // Closing a completed card discards its draft, while closing an uncompleted one keeps it.
  const alternar = () => {
    setAberta(!aberta);
    // Shown again, a correction that wasn't saved would look saved.
    if (aberta && completed) rascunho?.apagar().catch(registrarErro);
    if (!aberta && step !== undefined) dispatch(setActiveTypeStep(step, grupoAtivo));
  };

  // The arrow repeats the heading's press for touch alone and is hidden from screen readers, which
  // already get the button and its state from the heading.
  return (
    <View ref={card} collapsable={false} style={[estilos.card, !alcancada && estilos.porVir]}>
      <LinearGradient {...direcoes.horizontal} colors={cores} style={estilos.barra}>
        <Toque
          ref={cabecalho}
          accessibilityRole="button"
          accessibilityLabel={titulo}
          accessibilityValue={completed ? { text: 'Concluída' } : undefined}
          aria-expanded={aberta}
          disabled={!alcancada}
          style={estilos.titulo}
          onPress={alternar}
        >
          <Texto
            estiloFonte={paleta.fonts.bold}
            tamanhoFonte={tamanhos.fonte.media}
            styleExtra={estilos.texto}
          >
            {titulo}
          </Texto>
        </Toque>
        {aberta && showRightIcon && rightIcon}
        {aberta && syncIcon}
        <Toque
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          focusable={false}
          disabled={!alcancada}
          style={estilos.seta}
          onPress={alternar}
        >
          <Icone name={aberta ? 'keyboard-arrow-up' : 'keyboard-arrow-down'} size={tamanhos.icone.pequeno} />
        </Toque>
      </LinearGradient>
      {aberta && <View style={estilos.conteudo}>{children}</View>}
    </View>
  );
}

const estilos = StyleSheet.create({
  card: {
    marginBottom: espacos.pequeno,
    paddingVertical: espacos.pequeno,
    borderRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  porVir: { opacity: opacidades.apagado },
  barra: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: espacos.mini,
    paddingLeft: espacos.pequeno,
    borderRadius: raios.campo,
  },
  seta: { alignItems: 'center', justifyContent: 'center', width: medidas.toque, minHeight: medidas.toque },
  titulo: { flex: 1, justifyContent: 'center', minHeight: medidas.toque },
  texto: { paddingVertical: espacos.pequeno },
  conteudo: { marginTop: espacos.medio, marginHorizontal: espacos.mini },
});
