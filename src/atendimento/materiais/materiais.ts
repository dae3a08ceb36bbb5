/*
 * Binds the shared list store of a request to the materials entity and its error text.
 */
import { listaDaSolicitacao } from '@/atendimento/registro';
import { MateriaisSolicitacao } from '@/domain/materiaisSolicitacao';

export const getAplicMateriaisSolicitacao = listaDaSolicitacao(MateriaisSolicitacao, {
  falha: 'Erro ao recuperar materiais solicitacao no banco',
});
