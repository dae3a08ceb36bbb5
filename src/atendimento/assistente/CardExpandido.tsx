/*
 * Draws a card with a pressable heading and, while open, its children below. It keeps no open
 * state of its own: a press only calls onPress, and the parent answers by changing aberto. When
 * aberto is true on mount or becomes true later, the card asks the surrounding scroll area to show
 * it.
 */
import { useEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BotaoBase } from '@/componentes/BotaoBase';
import { Icone } from '@/componentes/Icone';
import { useMostrar } from '@/componentes/Rolagem';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { Toque } from '@/componentes/Toque';
import { useLeitorSegue } from '@/componentes/useLeitorSegue';
import { EnumEnfaseBotao, EnumTipoEtapa } from '@/enums';

interface Props {
  typeStep: EnumTipoEtapa;
  completed: boolean;
  aberto: boolean;
  /** The history shows what was done and changes nothing. */
  isHistory?: boolean;
  /**
   * Called by the heading and, when there is an extra action, also by the state icon. Nothing
   * opens or closes unless the parent then passes a new aberto.
   */
  onPress: () => void;
  /**
   * With it, the state icon moves out of the heading to the right of the extra button, into a
   * press area of its own. That area is hidden from screen readers because it only repeats the
   * heading's press.
   */
  acaoAdicional?: { nome: string; disabled: boolean; acao: () => void };
  children: ReactNode;
}

/**
 * The pencil needs a completed card that is open outside the history. The same card shows the
 * check when closed or in the history, and an uncompleted one shows the ring, open or not.
 */
function iconeDoEstado({ isHistory, aberto, completed }: Props): string {
  if (!isHistory && aberto && completed) return 'edit';
  return completed ? 'check-circle' : 'donut-large';
}

/** One group of steps. Its form exists only while the card is open. */
export function CardExpandido(props: Props) {
  const { typeStep, completed, aberto, onPress, acaoAdicional, children } = props;
  const titulo = EnumTipoEtapa.descricao[typeStep];
  // The view behind this ref is marked collapsable={false}, or Android could flatten it away and
  // leave nothing to scroll to.
  const cartao = useRef<View>(null);
  const mostrar = useMostrar();
  useEffect(() => {
    if (aberto && cartao.current) mostrar(cartao.current);
  }, [aberto, mostrar]);
  const cabecalho = useLeitorSegue(aberto);
  return (
    <View ref={cartao} collapsable={false} style={estilos.cartao}>
      <View style={estilos.cabecalho}>
        <Toque
          ref={cabecalho}
          accessibilityRole="button"
          accessibilityLabel={titulo}
          accessibilityValue={completed ? { text: 'Concluída' } : undefined}
          aria-expanded={aberto}
          style={({ pressed }) => [estilos.titulo, pressed && estilos.pressionado]}
          onPress={onPress}
        >
          <Texto tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.texto}>
            {titulo}
          </Texto>
          {!acaoAdicional && <Icone name={iconeDoEstado(props)} />}
        </Toque>
        {acaoAdicional && (
          <>
            <BotaoBase
              small
              enfase={EnumEnfaseBotao.Baixa}
              color={acaoAdicional.disabled ? paleta.colors.padroes.cinza : paleta.colors.padroes.verde}
              enable={!acaoAdicional.disabled}
              conteudo={{ label: acaoAdicional.nome }}
              onPress={acaoAdicional.acao}
            />
            <Toque
              aria-hidden
              importantForAccessibility="no-hide-descendants"
              focusable={false}
              style={estilos.estado}
              onPress={onPress}
            >
              <Icone name={iconeDoEstado(props)} />
            </Toque>
          </>
        )}
      </View>
      {aberto && <View style={estilos.corpo}>{children}</View>}
    </View>
  );
}

const estilos = StyleSheet.create({
  cartao: {
    marginBottom: espacos.pequeno,
    paddingHorizontal: espacos.pequeno,
    borderRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  cabecalho: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  titulo: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: medidas.botao,
    gap: espacos.pequeno,
  },
  texto: { flex: 1 },
  estado: { justifyContent: 'center', minHeight: medidas.botao },
  corpo: { paddingBottom: espacos.medio },
  pressionado: { opacity: opacidades.discreto },
});
