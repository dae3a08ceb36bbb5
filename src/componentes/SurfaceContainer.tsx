/*
 * Frames its children in a card, headed by a title and a row of icon buttons. When the actions are
 * too many for the row, a single icon opens them all in `ModalOptions` under the same title.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { rotuloDaAcao, type AcaoComIcone } from './acaoComIcone';
import { BotaoIcone } from './Icone';
import { ModalOptions } from './ModalOptions';
import { medidas, tamanhos } from './tema';
import { Texto } from './Texto';
import { BackgroundSurface } from './vistas';

interface Props {
  title: string;
  actions?: AcaoComIcone[];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** More actions than this fold into a menu. */
const MAXIMO_DE_ICONES = 4;

/** A titled card with its actions. */
export function SurfaceContainer({ title, actions = [], style, children }: Props) {
  const openModalOptions = () => ModalOptions.abrir({ titulo: title, itens: actions });
  // Four actions give four icons; five give one menu icon that holds all five. Descriptions are
  // the keys of the icons, so they must differ within a card.
  const icones: AcaoComIcone[] =
    actions.length > MAXIMO_DE_ICONES
      ? [{ descricao: 'menu', icone: { tipo: 'menu' }, acao: openModalOptions }]
      : actions;
  // With neither title nor actions the whole top row is left out, and its minimum height with it.
  return (
    <BackgroundSurface style={style}>
      {(title !== '' || icones.length > 0) && (
        <View style={estilos.topo}>
          <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.titulo}>
            {title}
          </Texto>
          {icones.map(acao => (
            <BotaoIcone
              key={acao.descricao}
              name={acao.icone?.tipo ?? ''}
              color={acao.icone?.cor}
              size={tamanhos.icone.grande}
              rotulo={rotuloDaAcao(acao)}
              onPress={acao.acao}
            />
          ))}
        </View>
      )}
      {children}
    </BackgroundSurface>
  );
}

/**
 * The title takes the width that is left, which keeps the icons at the far end.
 */
const estilos = StyleSheet.create({
  topo: { flexDirection: 'row', alignItems: 'center', minHeight: medidas.toque },
  titulo: { flex: 1 },
});
