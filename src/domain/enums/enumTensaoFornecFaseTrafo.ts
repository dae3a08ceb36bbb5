/*
 * Pairs the one-letter codes for single-phase and three-phase supply with their accented display
 * labels.
 */
import type { Tabela } from './tabela';

export enum EnumTensaoFornecFaseTrafo {
  Monofasica = 'M',
  Trifasica = 'T',
}

export const EnumTensaoFornecFaseTrafoDescricao: Tabela<EnumTensaoFornecFaseTrafo> = {
  [EnumTensaoFornecFaseTrafo.Monofasica]: 'Monofásica',
  [EnumTensaoFornecFaseTrafo.Trifasica]: 'Trifásica',
};
