/*
 * Provides the single meter removal record of a request, found by idSolicitacao instead of the
 * default key.
 */
import { registroUnico } from '@/atendimento/registro';
import { SolicitacaoRetiradaMedidor } from '@/domain/anotacoesSolicitacao';

export const getAplicSolicitacaoRetiradaMedidor = registroUnico(SolicitacaoRetiradaMedidor, {
  chave: 'idSolicitacao',
  falha: 'Erro ao recuperar solciitacao retirada medidor no banco',
});
