/*
 * Wraps a list row in a rounded, coloured card and, when the caller supplies a table of statuses,
 * puts a thin vertical gradient at its left. The other props go through to the row unchanged.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { ItemLista, type ItemListaProps } from './ItemLista';
import { direcoes, espacos, paleta, raios } from './tema';

interface EstiloPorStatus {
  status: unknown;
  /** One colour or two. */
  cor: readonly string[];
}

/**
 * The id is left out of the props, so the row inside a card has no code column.
 */
interface Props extends Omit<ItemListaProps, 'id'> {
  status?: unknown;
  estilosPorStatus?: readonly EstiloPorStatus[];
  cardColor?: string;
}

/** A record as a card, with a stripe that tells its status. */
export function CardBase({ status, estilosPorStatus, cardColor = paleta.colors.onSurface, ...item }: Props) {
  // The first entry with a strictly equal status wins. With no match the stripe is transparent but
  // keeps its width, so cards of one list stay aligned. A single colour is used for both ends of
  // the gradient: ['red'] is drawn as red to red.
  const cores = estilosPorStatus?.find(estilo => estilo.status === status)?.cor ?? ['transparent'];
  return (
    <View style={[estilos.card, { backgroundColor: cardColor }]}>
      {estilosPorStatus && (
        <LinearGradient
          {...direcoes.descendo}
          colors={[cores[0], cores[1] ?? cores[0]]}
          style={estilos.faixa}
        />
      )}
      <View style={estilos.conteudo}>
        <ItemLista {...item} />
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexShrink: 1,
    width: '100%',
    marginBottom: espacos.pequeno,
    borderRadius: raios.campo,
    overflow: 'hidden',
  },
  faixa: { width: '2%' },
  conteudo: { flex: 1, padding: espacos.pequeno },
});
