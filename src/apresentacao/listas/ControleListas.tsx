/*
 * Lists the reference lists in order of id, with the time of their last synchronisation, and opens
 * the one pressed. The search text lives in ControleListas and is matched against the same title
 * that the row shows. A row whose last run failed also gets a warning that opens the error text.
 */
import { memo, useState } from 'react';

import { dataInformada, DateUtils } from '@/base/datas';
import { algumContem } from '@/base/pesquisa';
import { Dialogo } from '@/componentes/Dialogo';
import { ItemLista } from '@/componentes/ItemLista';
import { ListaBase } from '@/componentes/ListaBase';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumControleSincronismo } from '@/enums';
import { getAplicControleSincronismo, type ControleSincronismo } from '@/listas/controleSincronismo';
import { rotaDaLista } from '@/listas/tabela';

/**
 * Serves both the row and the search. An id without a description gives an empty title.
 */
const tituloDe = (id: number) => EnumControleSincronismo.descricao[id] ?? '';

interface ItemProps {
  id: number;
  dataSincronismo: Date | null;
  itemErro: boolean;
  descricaoErro: string | null;
}

/**
 * Takes single fields instead of the whole record, so memo can skip a row whose values are
 * unchanged even if the record is a new object. The date is compared by reference, so a new Date
 * for the same moment still redraws it.
 */
const ItemListaControleListas = memo(function ItemListaControleListas({
  id,
  dataSincronismo,
  itemErro,
  descricaoErro,
}: ItemProps) {
  const { abrir } = useNavegacao();
  const titulo = tituloDe(id);
  const verErro = {
    descricao: `Erro no sincronismo da lista de ${titulo}`,
    icone: { tipo: 'warning', cor: paleta.colors.error },
    // An error stored without a description opens a dialog with an empty message.
    acao: () => Dialogo.abrir({ mensagem: descricaoErro ?? '', acaoPrincipal: { descricao: 'OK' } }),
  };
  return (
    <ItemLista
      descricao={titulo}
      outrasColunas={[
        {
          descricao: 'Data da última sincronização: ',
          valor: DateUtils.formatDateTime(dataInformada(dataSincronismo)),
        },
      ]}
      acoes={itemErro ? [verErro] : []}
      onPress={() => abrir(rotaDaLista(id))}
    />
  );
});

const desenharControle = ({ item }: { item: ControleSincronismo }) => (
  <ItemListaControleListas
    id={item.id}
    dataSincronismo={item.dataSincronismo}
    itemErro={item.erro}
    descricaoErro={item.descricaoErro}
  />
);

/** The list of the reference lists, with how their last synchronisation went. */
export function ControleListas() {
  const [pesquisa, setPesquisa] = useState('');
  return (
    <ListaBase
      title="Listas"
      recoverSimpleList={() => getAplicControleSincronismo().recuperar({ order: { id: 'ASC' } })}
      validateFilter={({ id }) => algumContem([tituloDe(id)], pesquisa)}
      search={pesquisa}
      onChangeSearch={setPesquisa}
      renderItem={desenharControle}
      showSyncIcon
    />
  );
}
