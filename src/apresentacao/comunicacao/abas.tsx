/*
 * Supplies the four lists of the communication log. Each tab hands `ListaComQuery` a paged,
 * searchable read of the sending service and a function that draws one card. Two lists hold whole
 * processes and two hold single operations, but they share the helpers that turn a row into
 * columns. A press on a card leads to the actions module, which resends, queues again or shows
 * details; the cards of Operações have no press.
 */
import { useCallback } from 'react';

import { dataInformada, DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { ListaComQuery } from '@/componentes/ListaComQuery';
import { paleta } from '@/componentes/tema';
import { useOcupado } from '@/componentes/useOcupado';
import { ComunicacaoApi } from '@/domain/comunicacaoApi';
import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import {
  getAplicComunicacaoApi,
  type ProcessoEnvioComunicacaoApiDTO as Processo,
} from '@/services/envio/comunicacaoApi';

import { mostrarOperacoes, reenfileirar, reenviarProcesso } from './acoes';

const PESQUISAR_PROCESSO = 'Pesquisar um processo';
/** What has been sent leaves the lists of what hasn't. */
const FILA = [ComunicacaoApi];
/**
 * Carries no `acao` of its own: in the lists that use it, the work is done by the card's
 * `onPress`.
 */
const REENFILEIRAR = { descricao: 'Reenfileirar', icone: { tipo: 'refresh' } };

/**
 * Read by the cards that pass a `status`, which are those of single operations; the process cards
 * pass none.
 */
const estilosPorSituacao = [
  { status: EnumSituacaoEnvio.Erro, cor: paleta.colors.gradient.vermelho },
  { status: EnumSituacaoEnvio.Ignorado, cor: paleta.colors.gradient.desabilitado },
  { status: EnumSituacaoEnvio.Pendente, cor: [paleta.colors.text] },
  { status: EnumSituacaoEnvio.Enviado, cor: paleta.colors.gradient.verde },
];

/**
 * A code without a description gives an empty text, so a card never shows "undefined".
 */
const operacaoDe = ({ operacao }: { operacao: number }) => EnumOperacaoEnvio.descricao[operacao] ?? '';

/**
 * Processes and single operations carry the same three dates, so both kinds of card use this.
 */
const datas = ({ dataEntrada, dataEnvio, dataUltimaTentativa }: Processo | ComunicacaoApi) => [
  { descricao: 'Entrada: ', valor: DateUtils.formatDateTime(dataInformada(dataEntrada)) },
  { descricao: 'Envio: ', valor: DateUtils.formatDateTime(dataInformada(dataEnvio)) },
  { descricao: 'Ultima Tentativa: ', valor: DateUtils.formatDateTime(dataInformada(dataUltimaTentativa)) },
];

/**
 * Always five entries: the identification, three dates and the error. Without an error the last
 * one stays as an empty entry instead of being left out.
 */
const detalhes = (linha: ComunicacaoApi) => [
  { descricao: 'Identificação: ', valor: linha.identificacao },
  ...datas(linha),
  linha.erro ? { descricao: 'Erro: ', valor: linha.erro } : { descricao: '' },
];

/** Every process. One resend at a time. */
export function AbaGeral() {
  const [, executar] = useOcupado();
  const desenhar = useCallback(
    ({ item }: { item: Processo }) => {
      // Built per row because it needs the row's process. It is offered only when the process has
      // an error, and opens the list of operations without resending anything.
      const verErro = {
        descricao: 'Erro',
        icone: { tipo: 'warning', cor: paleta.colors.error },
        acao: () => mostrarOperacoes(item.processo),
      };
      // Pressing the card resends the whole process, not just what failed. `void` drops the
      // promise, so the handler itself awaits nothing.
      return (
        <CardBase
          descricao={String(item.processo)}
          outrasColunas={datas(item)}
          acoes={item.erro ? [verErro, REENFILEIRAR] : [REENFILEIRAR]}
          onPress={() => void executar(() => reenviarProcesso(item.processo))}
        />
      );
    },
    [executar],
  );
  return (
    <ListaComQuery
      recuperarLista={(pagina, texto) => getAplicComunicacaoApi().recuperarTodosProcessos(pagina, texto)}
      placeholderSearchbar={PESQUISAR_PROCESSO}
      renderItem={desenhar}
    />
  );
}

/**
 * Unlike `detalhes`, the error entry is left out altogether when there is no `motivo`. Pressing
 * only shows the operations; sending is done from the header.
 */
const desenharPendente = ({ item }: { item: Processo }) => (
  <CardBase
    descricao={`${operacaoDe(item)} - ${item.processo}`}
    outrasColunas={[...datas(item), ...(item.motivo ? [{ descricao: 'Erro: ', valor: item.motivo }] : [])]}
    onPress={() => mostrarOperacoes(item.processo)}
  />
);

export const AbaPendentes = () => (
  <ListaComQuery
    recuperarLista={(pagina, texto) => getAplicComunicacaoApi().recuperarPendentes(pagina, texto)}
    registros={FILA}
    placeholderSearchbar={PESQUISAR_PROCESSO}
    renderItem={desenharPendente}
  />
);

/**
 * An operation outside any process has a falsy `processo`, so the title shows the operation alone
 * instead of starting with "0 - ". Pressing queues this one row again, not its process.
 */
const desenharErro = ({ item }: { item: ComunicacaoApi }) => (
  <CardBase
    descricao={item.processo ? `${item.processo} - ${operacaoDe(item)}` : operacaoDe(item)}
    outrasColunas={detalhes(item)}
    status={item.situacao}
    estilosPorStatus={estilosPorSituacao}
    acoes={[REENFILEIRAR]}
    onPress={() => reenfileirar(item)}
  />
);

export const AbaErro = () => (
  <ListaComQuery
    recuperarLista={(pagina, texto) => getAplicComunicacaoApi().recuperarOperacoesEmErro(pagina, texto)}
    registros={FILA}
    placeholderSearchbar={PESQUISAR_PROCESSO}
    renderItem={desenharErro}
  />
);

/**
 * No `onPress` and no actions: these rows can be read but not queued again from here.
 */
const desenharOperacao = ({ item }: { item: ComunicacaoApi }) => (
  <CardBase
    descricao={operacaoDe(item)}
    outrasColunas={detalhes(item)}
    status={item.situacao}
    estilosPorStatus={estilosPorSituacao}
  />
);

/** What belongs to no process, such as the crew's formation. */
export const AbaOperacoes = () => (
  <ListaComQuery
    recuperarLista={(pagina, texto) => getAplicComunicacaoApi().recuperarOperacoesSemProcesso(pagina, texto)}
    placeholderSearchbar="Pesquisar uma identificação"
    renderItem={desenharOperacao}
  />
);
