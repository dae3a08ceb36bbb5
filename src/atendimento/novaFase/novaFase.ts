/*
 * Sets up the storage of a request's new phase, keyed by idSolicitacao.
 */
import { registroUnico } from '@/atendimento/registro';
import { NovaFaseSolictacao } from '@/domain/anotacoesSolicitacao';

export const getAplicNovaFaseSolictacao = registroUnico(NovaFaseSolictacao, {
  chave: 'idSolicitacao',
  falha: 'Erro ao recuperar fase solicitacao no banco',
});
