import { useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';

import { algumContem } from '@/base/pesquisa';
import { AcoesFlutuantes } from '@/componentes/AcoesFlutuantes';
import { ContainerItemLista } from '@/componentes/ContainerItemLista';
import { FABSearchBar } from '@/componentes/FABSearchBar';
import { ItemLista } from '@/componentes/ItemLista';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { espacos, paleta } from '@/componentes/tema';
import { usePaginas } from '@/componentes/usePaginas';
import { useVoltar } from '@/componentes/useVoltar';
import { ViewBase } from '@/componentes/ViewBase';
import { ContainerFlatList } from '@/componentes/vistas';
import { EnumControleSincronismo, EnumOrientacao } from '@/enums';
import { LINHAS_POR_PAGINA } from '@/listas/busca';
import { listas, type LinhaNaTela } from '@/listas/tabela';

const desenharLinha = ({ item }: { item: LinhaNaTela }) => (
  <ContainerItemLista>
    <ItemLista id={item.id} descricao={item.descricao} outrasColunas={item.outrasColunas} />
  </ContainerItemLista>
);

/** The read-only screen of a reference list. */
export function ListaReferencia({ id }: { id: EnumControleSincronismo }) {
  const { ler, paginada } = listas[id];
  const [pesquisa, setPesquisa] = useState('');
  const [pesquisando, setPesquisando] = useState(false);
  const voltar = useVoltar();

  const { linhas, lendo, proximaPagina } = usePaginas<LinhaNaTela>(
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
    () =>
      paginada || !texto
        ? linhas
        : linhas?.filter(({ id, textos }) => `${id}`.includes(texto) || algumContem(textos, texto)),
    [linhas, texto, paginada],
  );

  return (
    <ViewBase>
      <SurfaceContainer title={EnumControleSincronismo.descricao[id]} style={estilos.card}>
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
