/*
 * Builds a modal box with a coloured header, a scrolling message and up to three buttons, and
 * passes it through sobreposicao to get the exported Dialogo. The kind of dialog selects the icon,
 * the header colours and the fallback title. Each button goes through one handler that awaits its
 * action and then closes the window, with a ref guarding against repeated presses.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { EnumTipoDialogo } from '@/enums';

import type { AcaoComIcone } from './acaoComIcone';
import { Icone } from './Icone';
import { Janela } from './Janela';
import { Rolavel } from './Rolavel';
import { sobreposicao, type PropsDaJanela } from './sobreposicao';
import { direcoes, espacos, medidas, opacidades, paleta, raios, type Par } from './tema';
import { Texto } from './Texto';
import { Toque } from './Toque';

export interface DialogoConfigs {
  tipo?: EnumTipoDialogo;
  /**
   * An empty title counts as missing and gives way to the description of the kind.
   */
  titulo?: string;
  /**
   * A list is shown as one text per entry, label and value parted by a space. A null value leaves
   * just the label, while 0 is printed.
   */
  mensagem: string | { descricao: string; valor?: string | number | null }[];
  /**
   * When missing, a plain Ok button stands in, so there is always a button to close with.
   */
  acaoPrincipal?: AcaoComIcone;
  acaoSecundaria?: AcaoComIcone;
  acaoTerciaria?: AcaoComIcone;
}

const { vermelho, azul, laranja } = paleta.colors.gradient;

/**
 * Typed as a Record over the enum, so a new kind doesn't compile until it has an icon and colours
 * here.
 */
const APARENCIAS: Record<EnumTipoDialogo, { icone: string; cores: Par }> = {
  [EnumTipoDialogo.Erro]: { icone: 'error', cores: vermelho },
  [EnumTipoDialogo.Dialogo]: { icone: 'help', cores: azul },
  [EnumTipoDialogo.Atencao]: { icone: 'warning', cores: laranja },
};

/**
 * Has no action, so pressing it goes straight to closing.
 */
const OK: AcaoComIcone = { descricao: 'Ok' };

function CaixaDeDialogo({ visivel, configs, fechar }: PropsDaJanela<DialogoConfigs>) {
  const { tipo = EnumTipoDialogo.Erro, mensagem, acaoPrincipal, acaoSecundaria, acaoTerciaria } = configs;
  const titulo = configs.titulo || EnumTipoDialogo.descricao[tipo];
  // Holds the configs whose action is running. A ref changes at once, whereas state would let a
  // second tap through before the next render.
  const emCurso = useRef<DialogoConfigs>(null);

  /** The dialog stays until the button's work is done. One press is enough. */
  const tratar = async (acao?: AcaoComIcone['acao']) => {
    // Presses are ignored once the dialog is no longer visible, or while an action for these same
    // configs is running.
    if (!visivel || emCurso.current === configs) return;
    emCurso.current = configs;
    try {
      // If the action fails, the closing call is skipped and the dialog stays open; the finally
      // block frees the guard, so the button can be pressed again.
      await acao?.();
      fechar();
    } finally {
      emCurso.current = null;
    }
  };

  // The main action comes last and so sits at the right end. Missing actions stay in the array as
  // gaps that the rendering skips. The system's back button and a press beside the box call fechar
  // directly, without running any of these.
  const botoes = [acaoTerciaria, acaoSecundaria, acaoPrincipal ?? OK];
  return (
    <Janela visivel={visivel} aoFechar={fechar} rotulo={titulo}>
      <View style={estilos.caixa}>
        <LinearGradient {...direcoes.subindo} colors={APARENCIAS[tipo].cores} style={estilos.cabecalho}>
          <Icone name={APARENCIAS[tipo].icone} />
          <Texto accessibilityRole="header" styleExtra={estilos.titulo}>
            {titulo}
          </Texto>
        </LinearGradient>
        <Rolavel style={estilos.corpo} contentContainerStyle={estilos.mensagem}>
          {typeof mensagem === 'string' ? (
            <Texto>{mensagem}</Texto>
          ) : (
            mensagem.map(({ descricao, valor }, posicao) => (
              <Texto key={posicao}>{`${descricao} ${valor ?? ''}`}</Texto>
            ))
          )}
        </Rolavel>
        <View style={[estilos.rodape, acaoTerciaria && estilos.centrado]}>
          {botoes.map(
            (botao, posicao) =>
              botao && (
                <Toque
                  key={posicao}
                  accessibilityRole="button"
                  atendeSerie={!botao.acao}
                  style={({ pressed }) => [estilos.botao, pressed && estilos.pressionado]}
                  onPress={() => tratar(botao.acao)}
                >
                  {botao.icone && <Icone name={botao.icone.tipo} color={botao.icone.cor} />}
                  <Texto>{botao.descricao}</Texto>
                </Toque>
              ),
          )}
        </View>
      </View>
    </Janela>
  );
}

/** Failures, questions and notices that must be acknowledged. For questions use `perguntar`. */
export const Dialogo = sobreposicao(CaixaDeDialogo);

const estilos = StyleSheet.create({
  caixa: {
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    borderRadius: raios.campo,
    overflow: 'hidden',
    backgroundColor: paleta.colors.background,
  },
  cabecalho: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno, padding: espacos.medio },
  titulo: { flex: 1 },
  corpo: { flexGrow: 0 },
  mensagem: { padding: espacos.medio },
  rodape: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    padding: espacos.mini,
  },
  centrado: { justifyContent: 'center' },
  botao: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: espacos.mini,
    minWidth: medidas.toque + espacos.grande,
    minHeight: medidas.toque,
    paddingHorizontal: espacos.pequeno,
  },
  pressionado: { opacity: opacidades.pressionado },
});
