/*
 * Tells a scheduled disconnection from a definitive one by a letter, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumDesligamentoProgramadoMotivoDesligamento {
  Programado = 'S',
  /**
   * N means definitive, not "none".
   */
  Definitivo = 'N',
}

export const EnumDesligamentoProgramadoMotivoDesligamentoDescricao: Tabela<EnumDesligamentoProgramadoMotivoDesligamento> =
  {
    [EnumDesligamentoProgramadoMotivoDesligamento.Programado]: 'Programado',
    [EnumDesligamentoProgramadoMotivoDesligamento.Definitivo]: 'Definitivo',
  };
