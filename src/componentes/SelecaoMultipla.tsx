/*
 * Puts a `ListaMultiSelect` into a full-screen window and keeps the search text for it. Records
 * flow from `recuperar` through the filter to the rows, and the marked ones come back through
 * `aoEscolher`.
 */
import { useState, type ComponentProps } from 'react';

import { algumContem } from '@/base/pesquisa';
import type { EnumControleSincronismo } from '@/enums';

import { Janela } from './Janela';
import { ItemMultiSelect, ListaMultiSelect, type Selecionavel } from './ListaMultiSelect';

interface Props<T extends Selecionavel> {
  titulo: string;
  visivel: boolean;
  aoFechar: () => void;
  /**
   * May be called several times while the window is open: when the search bar closes and on
   * confirming. Each call brings the whole selection, not just what changed.
   */
  aoEscolher: (escolhidos: T[]) => void;
  recuperar: () => Promise<T[]>;
  linha: (registro: T) => Omit<ComponentProps<typeof ItemMultiSelect>, 'item'>;
  /** What a search looks into. */
  textos: (registro: T) => (string | number)[];
  /**
   * Asked until a first list has loaded; reloads after that carry the marks over by `id`.
   */
  isSelecionado: (registro: T) => boolean;
  syncId?: EnumControleSincronismo;
}

/** Chooses any number of a list's records. */
export function SelecaoMultipla<T extends Selecionavel>({
  titulo,
  visivel,
  aoFechar,
  aoEscolher,
  recuperar,
  linha,
  textos,
  isSelecionado,
  syncId,
}: Props<T>) {
  const [pesquisa, setPesquisa] = useState('');
  return (
    <Janela visivel={visivel} aoFechar={aoFechar} rotulo={titulo} posicao="tela">
      <ListaMultiSelect<T>
        title={titulo}
        syncId={syncId}
        search={pesquisa}
        onChangeSearch={setPesquisa}
        recoverSimpleList={recuperar}
        validateFilter={registro => algumContem(textos(registro), pesquisa)}
        isSelecionado={isSelecionado}
        renderItem={({ item }) => <ItemMultiSelect item={item} {...linha(item)} />}
        onPressBack={aoFechar}
        onChecked={aoEscolher}
        onPressConfirm={escolhidos => {
          // The choice is handed over before the window is told to close.
          aoEscolher(escolhidos);
          aoFechar();
        }}
      />
    </Janela>
  );
}
