/*
 * Numbers what an order tells the crew to do, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumAcaoEncaminhamento {
  /**
   * Being 0, it is falsy: compare explicitly, not by truthiness.
   */
  EncaminhamentoDeSolicitacao = 0,
  CancelamentoDeSolicitacao = 1,
  ResgateSolicitacao = 2,
}

export const EnumAcaoEncaminhamentoDescricao: Tabela<EnumAcaoEncaminhamento> = {
  [EnumAcaoEncaminhamento.EncaminhamentoDeSolicitacao]: 'Encaminhamento',
  [EnumAcaoEncaminhamento.CancelamentoDeSolicitacao]: 'Cancelamento',
  [EnumAcaoEncaminhamento.ResgateSolicitacao]: 'Resgate',
};
