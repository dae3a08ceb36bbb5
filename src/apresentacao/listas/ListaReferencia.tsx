/*
 * Takes a list's reader from the table by its id and hands it to `ListaBase`. A short list is read
 * whole with an empty search and filtered in memory by `contem`; a paged one gets no such reader
 * and sends position and text to `ler`.
 */
import { useState } from 'react';

import { algumContem } from '@/base/pesquisa';
import { ItemLista } from '@/componentes/ItemLista';
import { ListaBase } from '@/componentes/ListaBase';
import type { EnumControleSincronismo } from '@/enums';
import { listas, type LinhaNaTela } from '@/listas/tabela';

const desenharLinha = ({ item }: { item: LinhaNaTela }) => (
  <ItemLista id={item.id} descricao={item.descricao} outrasColunas={item.outrasColunas} />
);

/** The read-only screen of a reference list. */
export function ListaReferencia({ id }: { id: EnumControleSincronismo }) {
  const { ler, paginada } = listas[id];
  const [pesquisa, setPesquisa] = useState('');
  // The id is compared as text, so '2' finds 12.
  const contem = ({ id: codigo, textos }: LinhaNaTela) =>
    `${codigo}`.includes(pesquisa) || algumContem(textos, pesquisa);
  return (
    <ListaBase
      syncId={id}
      search={pesquisa}
      onChangeSearch={setPesquisa}
      renderItem={desenharLinha}
      recoverSimpleList={paginada ? undefined : () => ler(0, '')}
      validateFilter={contem}
      recoverSearchFieldList={async (posicao, texto) => ({ dados: await ler(posicao, texto) })}
      pageSearchField={paginada}
    />
  );
}
