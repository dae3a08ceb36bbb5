/*
 * Sets up storage access for the inspection of a connection request: one conclusion record per
 * request, and two lists of transformers. The getters differ in their record class and in the
 * falha text that goes with it.
 */
import { listaDaSolicitacao, registroUnico } from '@/atendimento/registro';
import {
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
} from '@/domain/vistoriaEntradaServico';

export const getAplicVistoriaPedidoLigacaoConclusaoSolicitacao = registroUnico(
  VistoriaPedidoLigacaoConclusaoSolicitacao,
  { falha: 'Erro ao recuperar vistoria ligacao conclusao no banco' },
);

/**
 * A list, unlike the conclusion above, as a request can hold several of these.
 */
export const getAplicVistoriaPedidoLigacaoTransformadorServicoSolicitacao = listaDaSolicitacao(
  VistoriaPedidoLigacaoTransformadorServicoSolicitacao,
  { falha: 'Erro ao recuperar vistoria pedido ligacao transformador servico no banco' },
);

export const getAplicVistoriaPedidoligacaoTransformadorCorrentePotencialSolicitacao = listaDaSolicitacao(
  VistoriaPedidoLigacaoTransformardorCorrentePotencial,
  { falha: 'Erro ao recuperar vistoria ligacao transformador corrente potencial no banco' },
);
