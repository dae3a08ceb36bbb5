import type { Tabela } from './tabela';

/** The time up to the deadline is divided into as many equal parts as there are members. */
export enum EnumSituacaoPeriodoExecucao {
  Normal = 0,
  Proximo = 1,
  Perigo = 2,
  PeriodoExcedido = 3,
}

export const EnumSituacaoPeriodoExecucaoDescricao: Tabela<EnumSituacaoPeriodoExecucao> = {
  [EnumSituacaoPeriodoExecucao.Normal]: 'Normal',
  [EnumSituacaoPeriodoExecucao.Proximo]: 'Alerta',
  [EnumSituacaoPeriodoExecucao.Perigo]: 'Perigo',
  [EnumSituacaoPeriodoExecucao.PeriodoExcedido]: 'Periodo excedido',
};
