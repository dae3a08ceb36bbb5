import { registroUnico } from '@/atendimento/registro';
import { ObservacaoAdicionalSolicitacoes } from '@/domain/observacaoAdicional';

export const getAplicObservacaoAdicionalSolicitacoes = registroUnico(ObservacaoAdicionalSolicitacoes, {
  chave: 'idSolicitacao',
  falha: 'Erro ao recuperar observacoes no banco',
});
