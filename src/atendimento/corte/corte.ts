/*
 * Ties the records of cuts and reconnections to the decisions on whether they are carried out, and
 * turns whichever record exists into the values sent at conclusion. The form writes these records,
 * the receipt of a cut reads one, and cancelling a cut removes its row.
 */
import { decisaoExecucao } from '@/atendimento/decisao/decisao';
import { registroUnico } from '@/atendimento/registro';
import { casoTrueSimString } from '@/base/conversoes';
import type { ExecucaoAtendimentoEncaminhamento } from '@/domain/atendimento';
import {
  ExecucaoSuspensaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
} from '@/domain/decisoesExecucao';
import { ReligacaoSolicitacao, SuspensaoFornecimentoSolicitacao } from '@/domain/suspensaoReligacao';

export const getAplicSuspensaoFornecimentoSolicitacao = registroUnico(SuspensaoFornecimentoSolicitacao, {
  falha: 'Erro ao recuperar suspensao fornecimento solicitacao no banco',
});

export const getAplicReligacaoSolicitacao = registroUnico(ReligacaoSolicitacao, {
  falha: 'Erro ao recuperar religacao solicitacao no banco',
});

/** What the server gets of a cut or else of a reconnection. Without both, the values of the execution are sent. */
export function corteParaConclusao(
  suspensao: SuspensaoFornecimentoSolicitacao | null,
  religacao: ReligacaoSolicitacao | null,
  execucao: ExecucaoAtendimentoEncaminhamento,
) {
  // The cut wins for the shared fields if both are given, but each of the two flags below still
  // comes from its own record.
  const corte = suspensao ?? religacao;
  // Only null and undefined fall back. A recorded reading of 0 is sent as 0, while a missing one
  // takes execucao.leitura.
  return {
    localCorte: corte?.localCorte ?? 0,
    leituraMedidor: corte?.leituraMedidor ?? execucao.leitura,
    idLocalLacre: corte?.localLacre ?? 0,
    lacreEncontrado: corte?.lacreEncontrado ?? ' ',
    lacreDeixado: corte?.lacreDeixado ?? ' ',
    faseCorte: corte?.faseCorte ?? 'A',
    numeroMedidorDesligamento: corte?.numeroMedidor ?? 0,
    medidorRetirado: suspensao ? casoTrueSimString(suspensao.retiradaMedidor) : execucao.retiradaMedidor,
    autoReligado: religacao ? casoTrueSimString(religacao.autoReligado) : execucao.autoReligado,
  };
}

/**
 * The list names the records that hang on this decision.
 */
export const getAplicExecucaoSuspensaoSolicitacao = decisaoExecucao(ExecucaoSuspensaoSolicitacao, [
  getAplicSuspensaoFornecimentoSolicitacao,
]);

export const getAplicReligacaoUnidadeConsumidoraSolicitacao = decisaoExecucao(
  ReligacaoUnidadeConsumidoraSolicitacao,
  [getAplicReligacaoSolicitacao],
);
