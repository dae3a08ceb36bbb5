/*
 * Numbers the kinds of update to a work order, from acceptance to leaving the site, and gives
 * their Portuguese labels.
 */
import type { Tabela } from './tabela';

/**
 * These numbers differ from those of `EnumAcaoEncaminhamento`: cancelling is 4 here and 1 there,
 * taking back 8 here and 2 there. Never pass one for the other.
 */
export enum EnumAcaoAtualizacaoEncaminhamento {
  AceiteDeSolicitacao = 1,
  RecusaDeSolicitacao = 2,
  DesistenciaDeSolicitacao = 3,
  CancelamentoDeSolicitacao = 4,
  AtualizacaoDeExecucao = 5,
  ConclusaoDeSolicitacao = 6,
  EstornoDeExecucao = 7,
  ResgateSolicitacao = 8,
  SaidaLocal = 9,
}

/**
 * A member without an entry would show as undefined.
 */
export const EnumAcaoAtualizacaoEncaminhamentoDescricao: Tabela<EnumAcaoAtualizacaoEncaminhamento> = {
  [EnumAcaoAtualizacaoEncaminhamento.AceiteDeSolicitacao]: 'Aceite',
  [EnumAcaoAtualizacaoEncaminhamento.RecusaDeSolicitacao]: 'Recusa',
  [EnumAcaoAtualizacaoEncaminhamento.DesistenciaDeSolicitacao]: 'Desistência',
  [EnumAcaoAtualizacaoEncaminhamento.CancelamentoDeSolicitacao]: 'Cancelamento',
  [EnumAcaoAtualizacaoEncaminhamento.AtualizacaoDeExecucao]: 'Atualização de execução',
  [EnumAcaoAtualizacaoEncaminhamento.ConclusaoDeSolicitacao]: 'Conclusão de solicitação',
  [EnumAcaoAtualizacaoEncaminhamento.EstornoDeExecucao]: 'Estorno de execução',
  [EnumAcaoAtualizacaoEncaminhamento.ResgateSolicitacao]: 'Resgate',
  [EnumAcaoAtualizacaoEncaminhamento.SaidaLocal]: 'Saída do Local',
};
