import { registroUnico } from '@/atendimento/registro';
import { SolicitacaoRetiradaMedidor } from '@/domain/suspensaoReligacao';

export const getAplicSolicitacaoRetiradaMedidor = registroUnico(SolicitacaoRetiradaMedidor, {
  chave: 'idSolicitacao',
  falha: 'Erro ao recuperar solciitacao retirada medidor no banco',
});
