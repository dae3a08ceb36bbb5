/*
 * Shows a ListaMultiSelect in a window and passes the chosen records to the caller. The only state
 * here is the search text. What counts as selected, how a record reads and whether it matches the
 * search are all decided by the caller's functions.
 */
import { useState } from 'react';

import { Janela } from '@/apresentacao/componentes/Janela';
import {
  ItemMultiSelect,
  ListaMultiSelect,
  type Selecionavel,
} from '@/apresentacao/componentes/ListaMultiSelect';
import type { EnumControleSincronismo } from '@/domain/enums';

interface Props<T extends Selecionavel> {
  titulo: string;
  visivel: boolean;
  aoFechar: () => void;
  /**
   * Runs from the list's onChecked and again on confirmation, so it has to bear several calls
   * during one opening.
   */
  aoEscolher: (escolhidos: T[]) => void;
  recuperar: () => Promise<T[]>;
  texto: (registro: T) => string;
  /**
   * The search text arrives in lower case, so the record's own text must be lowered too for a
   * match that ignores case.
   */
  corresponde: (registro: T, pesquisa: string) => boolean;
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
  texto,
  corresponde,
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
        validateFilter={registro => corresponde(registro, pesquisa.toLowerCase())}
        isSelecionado={isSelecionado}
        renderItem={({ item }) => <ItemMultiSelect item={item} titulo={texto(item)} />}
        onPressBack={aoFechar}
        onChecked={aoEscolher}
        onPressConfirm={escolhidos => {
          // Confirming hands over the choice and closes the window, whereas the back button only
          // closes it.
          aoEscolher(escolhidos);
          aoFechar();
        }}
      />
    </Janela>
  );
}
