/*
 * Ties each listed request origin to the decision service that handles it and to how a refusal or
 * cancellation of it is treated. DECISOES is a partial map, so a lookup by origin can give
 * undefined, which means the service doesn't begin with a decision. A found entry supplies
 * getAplic, to be called for the service, and the two optional traits.
 */
import { getAplicTrocaMedidorSolicitacao } from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicReligacaoUnidadeConsumidoraSolicitacao,
} from '@/atendimento/corte/corte';
import type { AplicDecisao } from '@/atendimento/decisao/decisao';
import { getAplicVistoriaMedicaoTensaoSolicitacao } from '@/atendimento/medicaoTensao/medicaoTensao';
import { getAplicExecucaoPedidoLigacaoSolicitacao } from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { getAplicExecucaoVistoriaPedidoLigacaoSolicitacao } from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { getAplicExecucaoVistoriaPadraoMedicaoSolicitacao } from '@/atendimento/vistoriaPadrao/vistoriaPadrao';
import { getAplicVistoriaUcSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { EnumSolicitacoesOrigem as Origem } from '@/enums';

interface Especie {
  /**
   * Holds the getter itself, not its result, so loading this module creates no service: the getter
   * runs when a caller invokes it.
   */
  getAplic: () => AplicDecisao;
  /** A cancellation can be definitive. */
  definitivo?: true;
  /** The window in which the crew says why it doesn't execute the service. */
  reprovacao?: 'Modal' | 'ModalReprovacaoPadrao' | 'ModalReprovacaoPedidoLigacao';
}

/**
 * Shared by the new connection and its high-voltage variant, so a change here alters both origins.
 */
const VISTORIA_LIGACAO: Especie = {
  getAplic: getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  reprovacao: 'Modal',
};
/**
 * Also one object for two origins, the ordinary and the high-voltage connection order.
 */
const PEDIDO_LIGACAO: Especie = {
  getAplic: getAplicExecucaoPedidoLigacaoSolicitacao,
  reprovacao: 'ModalReprovacaoPedidoLigacao',
};

/** The kinds of service that begin with this decision. */
export const DECISOES: { [origem in Origem]?: Especie } = {
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: { getAplic: getAplicTrocaMedidorSolicitacao },
  [Origem.MedicaoTensao]: { getAplic: getAplicVistoriaMedicaoTensaoSolicitacao },
  [Origem.Suspensao]: { getAplic: getAplicExecucaoSuspensaoSolicitacao, definitivo: true },
  [Origem.VistoriaUc]: { getAplic: getAplicVistoriaUcSolicitacao, definitivo: true },
  [Origem.PedidoReligacao]: { getAplic: getAplicReligacaoUnidadeConsumidoraSolicitacao, definitivo: true },
  [Origem.VistoriaPadraoMedicao]: {
    getAplic: getAplicExecucaoVistoriaPadraoMedicaoSolicitacao,
    reprovacao: 'ModalReprovacaoPadrao',
  },
  [Origem.VistoriaLigacaoNova]: VISTORIA_LIGACAO,
  [Origem.VistoriaLigacaoNovaAltaTensao]: VISTORIA_LIGACAO,
  [Origem.PedidoLigacao]: PEDIDO_LIGACAO,
  [Origem.PedidoLigacaoAltaTensao]: PEDIDO_LIGACAO,
};
