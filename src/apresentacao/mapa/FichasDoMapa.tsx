/*
 * Shows the given cards in one scrolling window, each with a title, an optional bolt and its
 * labelled values. The window keeps no state of its own: it is open while `fichas` has entries.
 * Titles serve as keys, so they must differ within one set of cards, as must the labels within one
 * card.
 */
import { StyleSheet, View } from 'react-native';

import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { Icone } from '@/componentes/Icone';
import { Janela } from '@/componentes/Janela';
import { Rolavel } from '@/componentes/Rolavel';
import { espacos, medidas, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

import type { Ficha } from './fichas';

/**
 * The bolt is yellow when `ligado` is true and white when it is false; undefined means that the
 * card has no such state, and no bolt is drawn.
 */
const { amarelo, branco } = paleta.colors.padroes;

interface Props {
  /** Nothing is shown without one. */
  fichas: Ficha[];
  /**
   * Must empty `fichas` in the parent, or the window stays open.
   */
  aoFechar: () => void;
}

/** What the map tells of the pressed element, or of each unit of a building. */
export function FichasDoMapa({ fichas, aoFechar }: Props) {
  return (
    <Janela visivel={fichas.length > 0} aoFechar={aoFechar} rotulo={fichas[0]?.titulo}>
      <Rolavel style={estilos.cartao} contentContainerStyle={estilos.conteudo}>
        {fichas.map(({ titulo, ligado, linhas }, posicao) => (
          <View key={titulo} style={[estilos.ficha, posicao > 0 && estilos.separada]}>
            <View style={estilos.topo}>
              <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande}>
                {titulo}
              </Texto>
              {ligado !== undefined && <Icone name="bolt" color={ligado ? amarelo : branco} />}
            </View>
            <DivisorDegradePequeno />
            {linhas.map(([rotulo, valor]) => (
              <Texto key={rotulo}>{`${rotulo}: ${valor}`}</Texto>
            ))}
          </View>
        ))}
      </Rolavel>
    </Janela>
  );
}

/**
 * Without growth the card is as tall as its content, up to 90% of the height, and then scrolls.
 */
const estilos = StyleSheet.create({
  cartao: {
    flexGrow: 0,
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    borderRadius: raios.campo,
    backgroundColor: paleta.colors.surface,
  },
  conteudo: { gap: espacos.grande, padding: espacos.medio },
  ficha: { gap: espacos.mini },
  separada: {
    paddingTop: espacos.grande,
    borderTopWidth: espacos.regra,
    borderColor: paleta.colors.divider,
  },
  topo: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
