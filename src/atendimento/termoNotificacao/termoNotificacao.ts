import { listaDaSolicitacao, registroUnico } from '@/atendimento/registro';
import { TermoItemNotificacaoSolicitacao, TermoNotificacaoSolicitacao } from '@/domain/termoNotificacao';

export const getAplicTermoNotificacaoSolicitacoes = registroUnico(TermoNotificacaoSolicitacao, {
  falha: 'Erro ao recuperar termo notificacao no banco',
});

export const getAplicTermoItemNotificacaoSolicitacoes = listaDaSolicitacao(TermoItemNotificacaoSolicitacao);
