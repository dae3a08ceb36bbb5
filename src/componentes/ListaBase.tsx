/*
 * Draws a searchable list in one of two modes: with `recoverSimpleList` the whole list is read and
 * filtered in memory, otherwise each settled text is put to `recoverSearchFieldList`. Rows come
 * from `usePaginas`, pass through the filter and reach `ListaDeRegistros`; `useSincronizacao` is
 * handed `recarregar` to have them read again. The search text belongs to the parent and changes
 * through `onChangeSearch`. `pesquisando` decides whether the foot shows the floating buttons or
 * the search panel.
 */
import {
  useCallback,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
  type ReactElement,
} from 'react';
import { StyleSheet, View } from 'react-native';

import { faltamDados, type SearchFieldQueryResult } from '@/base/pesquisa';
import { EnumControleSincronismo, EnumEnfaseBotao, EnumOrientacao } from '@/enums';
import { LINHAS_POR_PAGINA } from '@/listas/busca';
import { registrarErro } from '@/platform/relatorioErros';

import { AcoesFlutuantes, type AcaoFlutuante } from './AcoesFlutuantes';
import { BotaoBase } from './BotaoBase';
import { Dialogo } from './Dialogo';
import { ListaDeRegistros } from './ListaDeRegistros';
import { mostrarFalha } from './mostrarFalha';
import { PainelInferior } from './PainelInferior';
import { SearchBar } from './SearchBar';
import { SurfaceContainer } from './SurfaceContainer';
import { espacos, paleta } from './tema';
import { usePaginas, useTextoAssentado } from './usePaginas';
import { useSincronizacao } from './useSincronizacao';
import { useVoltar } from './useVoltar';
import { ViewBase } from './ViewBase';
import { ContainerFlatList, ContainerItemList, Divider } from './vistas';

/**
 * Give one of the two sources: if both are there `recoverSimpleList` wins, and with neither the
 * list stays empty.
 */
export interface ListaBaseProps<T extends object> {
  renderItem: (linha: { item: T }) => ReactElement | null;
  /** The whole list, filtered here with `validateFilter`. */
  recoverSimpleList?: () => Promise<T[]>;
  /**
   * Used only together with `recoverSimpleList`, and only while the search has text.
   */
  validateFilter?: (registro: T) => boolean;
  /** Or a search that is asked again for every text. */
  recoverSearchFieldList?: (
    offset: number,
    texto: string,
    ultima?: T,
  ) => Promise<Pick<SearchFieldQueryResult<T>, 'dados'>>;
  /** The search answers twenty rows at a time. */
  pageSearchField?: boolean;
  search: string;
  onChangeSearch: (texto: string) => void;
  syncId?: EnumControleSincronismo;
  /**
   * Without it the description of `syncId` stands in.
   */
  title?: string;
  showSyncIcon?: boolean;
  onPressBack?: () => void;
  handleConfirm?: () => void;
  /** The search bar of a whole list was closed. */
  handleChecked?: () => void;
  /**
   * Receives the unfiltered rows, and only from a whole list.
   */
  getLoadedList?: (lista: T[]) => void;
  showDivider?: boolean;
}

/** The body of every searchable list and picker. */
export function ListaBase<T extends object>({
  renderItem,
  recoverSimpleList,
  validateFilter,
  recoverSearchFieldList,
  pageSearchField = false,
  search,
  onChangeSearch,
  syncId,
  title,
  showSyncIcon = false,
  onPressBack,
  handleConfirm,
  handleChecked,
  getLoadedList,
  showDivider = true,
}: ListaBaseProps<T>) {
  const [pesquisando, setPesquisando] = useState(false);
  const voltar = useVoltar(onPressBack);
  const textoDaBusca = useTextoAssentado(search);

  const aoFalhar = (falha: unknown) => {
    // A paged search shows each failure as it is. Elsewhere a failure recognised by `faltamDados`
    // is recorded, and the crew is asked to synchronise; OK then leaves the page.
    if (pageSearchField || !faltamDados(falha)) {
      mostrarFalha(falha);
      return;
    }
    registrarErro(falha);
    Dialogo.abrir({
      mensagem: 'Por favor realize a sincronização do mapa para acessar essa lista',
      acaoPrincipal: { descricao: 'OK', acao: voltar },
    });
  };

  // Without `pageSearchField` a page has no upper size, so an answer of 500 rows still counts as a
  // short, last page. A whole list is read with a constant text, so typing filters it without
  // reading it again.
  const { linhas, lendo, proximaPagina, recarregar } = usePaginas<T>(
    {
      // A whole list ignores offset and text. A search without `dados` becomes an empty array, so
      // `linhas` is still a list.
      ler: async (offset, texto, ultima) =>
        recoverSimpleList
          ? recoverSimpleList()
          : ((await recoverSearchFieldList?.(offset, texto, ultima))?.dados ?? []),
      inicio: 0,
      passo: LINHAS_POR_PAGINA,
      tamanho: pageSearchField ? LINHAS_POR_PAGINA : Infinity,
      aoFalhar,
    },
    recoverSimpleList ? '' : textoDaBusca,
  );
  const { sincronizando, acoes } = useSincronizacao(
    syncId,
    recarregar,
    () => onChangeSearch(''),
    // It would start over at its first page, under the finger that is about to choose a row.
    pageSearchField && Boolean(linhas?.length),
  );

  // The typed letter is drawn first, the rows follow.
  const filtro = useDeferredValue(recoverSimpleList && search ? validateFilter : undefined);
  // `ListaDeRegistros` jumps to its top when this changes, so it is deferred like the filter and
  // moves with the rows, not with the keystroke.
  const pesquisa = useDeferredValue(recoverSimpleList ? search : textoDaBusca);
  // A parent that passes an inline function makes a new one at each render; deferring it keeps the
  // redrawing of rows behind the typing.
  const desenharRegistro = useDeferredValue(renderItem);
  // Keeps its identity between renders, otherwise the memoised `ListaDeRegistros` would draw its
  // rows anew each time.
  const desenharLinha = useCallback(
    (linha: { item: T }) => (
      <View>
        <ContainerItemList>{desenharRegistro(linha)}</ContainerItemList>
        {showDivider && <Divider />}
      </View>
    ),
    [desenharRegistro, showDivider],
  );
  // Stays undefined until something has been read, which keeps the list from claiming that it is
  // empty.
  const visiveis = useMemo(() => (filtro ? linhas?.filter(filtro) : linhas), [linhas, filtro]);

  // An effect event sees the latest `getLoadedList` without depending on it, so a new callback
  // alone doesn't report the same rows twice.
  const informarLista = useEffectEvent((lista: T[]) => {
    if (recoverSimpleList) getLoadedList?.(lista);
  });
  useEffect(() => {
    // An empty array is reported as well; only undefined is held back.
    if (linhas) informarLista(linhas);
  }, [linhas]);

  const esquecerPesquisa = useEffectEvent(() => onChangeSearch(''));
  // The text lives in the parent and may outlast this list, which would then open again already
  // filtered.
  useEffect(() => () => esquecerPesquisa(), []);

  const fecharPesquisa = () => {
    if (recoverSimpleList) handleChecked?.();
    setPesquisando(false);
    // The field disappears with the panel, so a text left behind would go on hiding rows without
    // showing why.
    onChangeSearch('');
  };

  // Undefined without `handleConfirm`, which removes the button from the floating ones and from
  // the search panel alike.
  const confirmar: AcaoFlutuante | undefined = handleConfirm && {
    conteudo: { iconName: 'playlist-add-check' },
    color: paleta.colors.primary,
    enfase: EnumEnfaseBotao.Baixa,
    onPress: handleConfirm,
  };
  const botoes: AcaoFlutuante[] = [
    ...(confirmar ? [confirmar] : []),
    { conteudo: { iconName: 'search' }, onPress: () => setPesquisando(true) },
    { conteudo: { iconName: 'arrow-back' }, onPress: voltar, orientation: EnumOrientacao.Esquerda },
  ];

  // Only a first read counts as opening: a later one leaves the present rows in place, and a paged
  // search relies on the spinner in the list's footer.
  const abrindo = lendo && !linhas && !pageSearchField;
  return (
    <ViewBase loading={sincronizando || abrindo}>
      <SurfaceContainer
        title={title ?? (syncId ? EnumControleSincronismo.descricao[syncId] : '')}
        actions={showSyncIcon ? acoes : []}
        style={estilos.card}
      >
        <ContainerFlatList>
          <ListaDeRegistros
            linhas={visiveis}
            lendo={lendo}
            pesquisa={pesquisa}
            aoFim={proximaPagina}
            distanciaDoFim={0.1}
            renderItem={desenharLinha}
          />
        </ContainerFlatList>
      </SurfaceContainer>
      {pesquisando ? (
        <PainelInferior>
          {confirmar && (
            <View style={estilos.confirmar}>
              <BotaoBase {...confirmar} />
            </View>
          )}
          <SearchBar value={search} onChange={onChangeSearch} onPress={fecharPesquisa} />
        </PainelInferior>
      ) : (
        <AcoesFlutuantes acoes={botoes} backGroundColor={paleta.colors.onSurface} />
      )}
    </ViewBase>
  );
}

const estilos = StyleSheet.create({
  card: { flex: 1, marginTop: espacos.pequeno },
  confirmar: { alignItems: 'flex-end' },
});
