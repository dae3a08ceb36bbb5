import { memo, useEffect, useRef, type ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View, type FlatList } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ListaRolavel } from './Rolavel';
import { espacos, paleta } from './tema';
import { Texto } from './Texto';

interface Props<T> {
  linhas?: T[];
  renderItem: (linha: { item: T }) => ReactElement | null;
  /** The last rows have been reached. */
  aoFim?: () => void;
  /** How near to the end counts, in visible heights. */
  distanciaDoFim?: number;
  lendo?: boolean;
  /** The list starts again at its top when this changes. */
  pesquisa?: string;
}

const chaves = new WeakMap<object, string>();
let chavesDadas = 0;

/** A row keeps its key while its record is the same object, wherever a search moves it. */
function chaveDe(registro: object): string {
  const chave = chaves.get(registro) ?? String(++chavesDadas);
  chaves.set(registro, chave);
  return chave;
}

function Lista<T extends object>({
  linhas,
  renderItem,
  aoFim,
  distanciaDoFim,
  lendo = false,
  pesquisa = '',
}: Props<T>) {
  const lista = useRef<FlatList<T>>(null);
  const { bottom } = useSafeAreaInsets();
  useEffect(() => {
    lista.current?.scrollToOffset({ offset: 0, animated: false });
  }, [pesquisa]);
  return (
    <ListaRolavel
      ref={lista}
      data={linhas}
      renderItem={renderItem}
      contentContainerStyle={estilos.conteudo}
      keyExtractor={chaveDe}
      initialNumToRender={12}
      maxToRenderPerBatch={12}
      windowSize={7}
      // Without rows the end is in sight at once, and a failed read would start over and over.
      onEndReached={linhas?.length ? aoFim : undefined}
      onEndReachedThreshold={distanciaDoFim}
      ListEmptyComponent={
        linhas && !lendo ? (
          // The list lays a style of its own over the outermost element.
          <View>
            <Texto styleExtra={estilos.vazia}>
              {pesquisa ? 'Não encontrei nada com esse texto.' : 'Ainda não há nada por aqui.'}
            </Texto>
          </View>
        ) : null
      }
      // Always of the same height: a changed one would count as a new end of the list.
      ListFooterComponent={
        <View style={[estilos.rodape, { marginBottom: bottom }]}>
          {lendo && <ActivityIndicator size="large" color={paleta.colors.primary} />}
        </View>
      }
    />
  );
}

/** Draws only the rows near the screen, however many there are, and nothing anew while its inputs stay the same. */
export const ListaDeRegistros = memo(Lista) as typeof Lista;

const estilos = StyleSheet.create({
  conteudo: { paddingTop: espacos.pequeno },
  vazia: { padding: espacos.grande, textAlign: 'center' },
  rodape: { height: espacos.rodape, justifyContent: 'center' },
});
