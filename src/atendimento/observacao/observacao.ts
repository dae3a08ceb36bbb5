/*
 * Sets up the storage of a request's additional remark, keyed by idSolicitacao.
 */
import { registroUnico } from '@/atendimento/registro';
import { ObservacaoAdicionalSolicitacoes } from '@/domain/anotacoesSolicitacao';

export const getAplicObservacaoAdicionalSolicitacoes = registroUnico(ObservacaoAdicionalSolicitacoes, {
  chave: 'idSolicitacao',
  falha: 'Erro ao recuperar observacoes no banco',
});
