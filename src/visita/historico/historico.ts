/*
 * Rebuilds what happened on one work order from the stored records. The steps come from
 * assembleStepsHistorico, and a check chosen by type looks for the record that proves each of
 * them. If the request was visited later under another order, the steps whose records hang on the
 * request are not credited to this one. The list of transmissions is read from the sending queue
 * and headed by the reception of the order.
 */
import { In } from 'typeorm';

import {
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { assembleStepsHistorico } from '@/atendimento/etapas';
import {
  foiVisitadaDepois,
  getAplicChegadaAtendimentoEncaminhamento,
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumOperacaoEnvio as Operacao,
  EnumSituacaoEnvio,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoEtapa as Tipo,
} from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { DECISOES } from '@/visita/decisoes';

/**
 * The result is only tested for truth, so a check may return whatever record it finds, and null or
 * undefined means not done.
 */
type Conferencia = (encaminhamento: Encaminhamento) => Promise<unknown>;

const lerPdf: Conferencia = ({ solicitacao }) => getAplicPdfSolicitacao().ler(solicitacao.id);
const lerDecisao = async ({ solicitacao: { id, origem } }: Encaminhamento) =>
  (await DECISOES[origem]?.getAplic().ler(id)) as { isCancelamentoDefinitivo?: boolean } | null | undefined;

/** Where the details of a service are stored. */
const DETALHAMENTOS: { [origem in Origem]?: () => { ler(codigoZtSolicitacao: number): Promise<unknown> } } = {
  [Origem.Suspensao]: getAplicSuspensaoFornecimentoSolicitacao,
  [Origem.PedidoReligacao]: getAplicReligacaoSolicitacao,
};

/** The steps whose records belong to the request, not to one order. */
const DA_SOLICITACAO: Tipo[] = [
  Tipo.ConfirmarPDF,
  Tipo.LancarManobras,
  Tipo.ConfirmarBoletim,
  Tipo.Detalhamento,
];

/** What shows that a step was done: its record, as a rule. */
const CONFERENCIAS: { [tipo in Tipo]?: Conferencia } = {
  // The journey counts once the arrival on site is recorded; a start alone does not complete it.
  [Tipo.Deslocamento]: ({ id }) => getAplicChegadaLocalAtendimentoEncaminhamento().recuperarUltimo(id),
  [Tipo.ConfirmarPDF]: lerPdf,
  [Tipo.LancarManobras]: lerPdf,
  [Tipo.ConfirmarBoletim]: lerDecisao,
  // Without a decision the step is open. A definitive cancellation returns the decision itself, a
  // truthy value, so the step is done although there are no details to record. Otherwise the
  // record for the origin decides, and an origin without an entry gives undefined.
  [Tipo.Detalhamento]: async encaminhamento => {
    const decisao = await lerDecisao(encaminhamento);
    if (!decisao || decisao.isCancelamentoDefinitivo) return decisao;
    const { id, origem } = encaminhamento.solicitacao;
    return DETALHAMENTOS[origem]?.().ler(id);
  },
  [Tipo.Conclusao]: ({ id }) => getAplicExecucaoAtendimentoEncaminhamento().recuperarConclusao(id),
  // Needs two records: the departure from the site and the arrival after it. With just the first,
  // the step stays open.
  [Tipo.Saida]: async ({ id }) =>
    (await getAplicSaidaLocalAtendimentoEncaminhamento().recuperarUltimo(id)) &&
    getAplicChegadaAtendimentoEncaminhamento().recuperarUltimo(id),
};

/** The operations that name an order. All others name records of their own, whose keys say nothing here. */
const DA_ORDEM = In([
  Operacao.AtualizacaoSituacaoEncaminhamento,
  Operacao.EstornoDeAtendimento,
  Operacao.SolicitacaoEquipeAuxiliar,
  Operacao.ConclusaoSolicitacao,
]);

/** What the crew did on a work order, and what the server has got of it. */
export async function lerHistorico(codigoEncaminhamento: number) {
  const encaminhamento = await getAplicEncaminhamentos().recuperarPorId(codigoEncaminhamento);
  if (!encaminhamento) throw new Error('Encaminhamento não informado!');

  const deOutra = await foiVisitadaDepois(encaminhamento);

  const etapas: { tipo: Tipo; feita: boolean; comRegistros: boolean }[] = [];
  for (const { StepType: tipo } of assembleStepsHistorico(encaminhamento)) {
    // If another order came later, ConfirmarBoletim gets false here, while Conclusao keeps true
    // because its record belongs to the order.
    const comRegistros = !deOutra || !DA_SOLICITACAO.includes(tipo);
    // The check is skipped when the records are not this order's. A type without a check gives
    // undefined and so counts as not done.
    const feita = comRegistros && Boolean(await CONFERENCIAS[tipo]?.(encaminhamento));
    etapas.push({ tipo, feita, comRegistros });
  }

  // The number alone is not enough to find the order's rows, since other operations store keys of
  // other records in the same column. Entries not yet sent are left out.
  const enviadas = await getAplicComunicacaoApi().recuperar({
    where: { identificacao: codigoEncaminhamento, situacao: EnumSituacaoEnvio.Enviado, operacao: DA_ORDEM },
    order: { id: 'ASC' },
  });
  const { dataSincronismo } = encaminhamento;
  // The reception has no row in the queue, so it gets id 0 and the synchronisation time for both
  // dates. The page uses these ids as keys, so they must differ from one another.
  const executadas = [
    { id: 0, status: 'Recebimento', geracao: dataSincronismo, envio: dataSincronismo },
    ...enviadas.map(({ id, operacao, dataEntrada, dataEnvio }) => ({
      id,
      status: Operacao.descricao[operacao],
      geracao: dataEntrada,
      envio: dataEnvio,
    })),
  ];
  return { encaminhamento, etapas, executadas };
}
