import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { memo, useState } from 'react';

import { dataInformada, DateUtils } from '@/app/datas';
import { Dialogo } from '@/apresentacao/componentes/Dialogo';
import { ItemLista } from '@/apresentacao/componentes/ItemLista';
import { ListaBase } from '@/apresentacao/componentes/ListaBase';
import { paleta } from '@/apresentacao/tema';
import { EnumControleSincronismoDescricao, EnumListasNavegacao } from '@/domain/enums';
import {
  useAplicControleSincronismo,
  type ControleSincronismo,
} from '@/services/reference/controleSincronismo';

const tituloDe = (id: number) => EnumControleSincronismoDescricao[id] ?? '';

interface ItemProps {
  id: number;
  dataSincronismo: Date | null;
  itemErro: boolean;
  descricaoErro: string | null;
}

const ItemListaControleListas = memo(function ItemListaControleListas({
  id,
  dataSincronismo,
  itemErro,
  descricaoErro,
}: ItemProps) {
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const titulo = tituloDe(id);
  const verErro = {
    descricao: `Erro no sincronismo da lista de ${titulo}`,
    icone: { tipo: 'warning', cor: paleta.colors.error },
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
      onPress={() => navigate(EnumListasNavegacao[id] as string)}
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
  const { recuperar } = useAplicControleSincronismo();
  const [pesquisa, setPesquisa] = useState('');
  return (
    <ListaBase
      title="Listas"
      recoverSimpleList={() => recuperar({ order: { id: 'ASC' } })}
      validateFilter={({ id }) => tituloDe(id).toLowerCase().includes(pesquisa.toLowerCase())}
      search={pesquisa}
      onChangeSearch={setPesquisa}
      renderItem={desenharControle}
      showSyncIcon
    />
  );
}
