/*
 * Tells disconnection for unpaid bills from a technical one, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumDesligamentoTecnicoMotivoDesligamento {
  /**
   * The same N means Definitivo in `EnumDesligamentoProgramadoMotivoDesligamento`.
   */
  FaltaPagamento = 'N',
  DesligamentoTecnico = 'S',
}

export const EnumDesligamentoTecnicoMotivoDesligamentoDescricao: Tabela<EnumDesligamentoTecnicoMotivoDesligamento> =
  {
    [EnumDesligamentoTecnicoMotivoDesligamento.FaltaPagamento]: 'Falta de pagamento',
    [EnumDesligamentoTecnicoMotivoDesligamento.DesligamentoTecnico]: 'Desligamento técnico',
  };
