/*
 * Tells whether something is billed, 0 or 1, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumCobrarQh {
  NaoFatura = 0,
  Fatura = 1,
}

export const EnumCobrarQhDescricao: Tabela<EnumCobrarQh> = {
  [EnumCobrarQh.NaoFatura]: 'Não fatura',
  [EnumCobrarQh.Fatura]: 'Fatura',
};
