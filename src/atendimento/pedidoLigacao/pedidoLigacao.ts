import { registroUnico } from '@/atendimento/registro';
import { PedidoLigacaoConclusaoSolicitacao } from '@/domain/pedidoLigacaoConclusao';

export const getAplicPedidoLigacaoConclusaoSolicitacao = registroUnico(PedidoLigacaoConclusaoSolicitacao, {
  falha: 'Erro ao recuperar pedido ligacao conclusao no banco',
});
