import { useState, type ComponentProps } from 'react';

import type { EnumControleSincronismo } from '@/enums';

import { Janela } from './Janela';
import { ItemMultiSelect, ListaMultiSelect, type Selecionavel } from './ListaMultiSelect';

interface Props<T extends Selecionavel> {
  titulo: string;
  visivel: boolean;
  aoFechar: () => void;
  aoEscolher: (escolhidos: T[]) => void;
  recuperar: () => Promise<T[]>;
  linha: (registro: T) => Omit<ComponentProps<typeof ItemMultiSelect>, 'item'>;
  /** The searched text comes in small letters. */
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
  linha,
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
        renderItem={({ item }) => <ItemMultiSelect item={item} {...linha(item)} />}
        onPressBack={aoFechar}
        onChecked={aoEscolher}
        onPressConfirm={escolhidos => {
          aoEscolher(escolhidos);
          aoFechar();
        }}
      />
    </Janela>
  );
}
