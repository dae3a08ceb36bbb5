import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';

import { AcoesFlutuantes } from '@/apresentacao/componentes/AcoesFlutuantes';
import { ContainerItemLista } from '@/apresentacao/componentes/ContainerItemLista';
import { FABSearchBar } from '@/apresentacao/componentes/FABSearchBar';
import { ItemLista } from '@/apresentacao/componentes/ItemLista';
import { ListaDeRegistros } from '@/apresentacao/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { SurfaceContainer } from '@/apresentacao/componentes/SurfaceContainer';
import { ViewBase } from '@/apresentacao/componentes/ViewBase';
import { ContainerFlatList } from '@/apresentacao/componentes/vistas';
import { espacos, paleta } from '@/apresentacao/tema';
import { usePaginas } from '@/apresentacao/usePaginas';
import { useVoltar } from '@/apresentacao/useVoltar';
import {
  EnumControleSincronismoDescricao,
  EnumOrientacao,
  type EnumControleSincronismo,
} from '@/domain/enums';
import { LINHAS_POR_PAGINA } from '@/services/reference/busca';

import { corresponde, listas, type Linha } from './listas';

const desenharLinha = ({ item }: { item: Linha }) => (
  <ContainerItemLista>
    <ItemLista id={item.id} descricao={item.descricao} outrasColunas={item.outrasColunas} />
  </ContainerItemLista>
);

/** The read-only screen of a reference list. */
export function ListaReferencia({ id }: { id: EnumControleSincronismo }) {
  const { ler, paginada, emMaiusculas } = listas[id];
  const [pesquisa, setPesquisa] = useState('');
  const [pesquisando, setPesquisando] = useState(false);
  const voltar = useVoltar();

  const { linhas, lendo, proximaPagina } = usePaginas<Linha>(
    {
      ler,
      inicio: 0,
      passo: LINHAS_POR_PAGINA,
      tamanho: paginada ? LINHAS_POR_PAGINA : Infinity,
      aoFalhar: mostrarFalha,
    },
    paginada ? pesquisa : '',
  );

  // The typed letter is drawn first, the rows follow.
  const texto = useDeferredValue(pesquisa);
  const visiveis = useMemo(
    () => (paginada || !texto ? linhas : linhas?.filter(linha => corresponde(linha, texto, emMaiusculas))),
    [linhas, texto, paginada, emMaiusculas],
  );

  return (
    <ViewBase>
      <SurfaceContainer title={EnumControleSincronismoDescricao[id]} style={estilos.card}>
        {lendo && !linhas ? (
          <LoadingScreen transparent />
        ) : (
          <ContainerFlatList>
            <ListaDeRegistros
              linhas={visiveis}
              lendo={lendo}
              pesquisa={texto}
              aoFim={proximaPagina}
              distanciaDoFim={0.1}
              renderItem={desenharLinha}
            />
          </ContainerFlatList>
        )}
      </SurfaceContainer>
      {!pesquisando && (
        <AcoesFlutuantes
          backGroundColor={paleta.colors.onSurface}
          acoes={[
            { conteudo: { iconName: 'arrow-back' }, onPress: voltar, orientation: EnumOrientacao.Esquerda },
          ]}
        />
      )}
      <FABSearchBar value={pesquisa} onChange={setPesquisa} searching={setPesquisando} />
    </ViewBase>
  );
}

const estilos = StyleSheet.create({ card: { flex: 1, marginTop: espacos.pequeno } });
