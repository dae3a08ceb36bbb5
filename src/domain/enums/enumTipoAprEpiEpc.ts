/*
 * Numbers the two kinds of protective equipment and labels them.
 */
import type { Tabela } from './tabela';

export enum EnumTipoAprEpiEpc {
  Epi = 0,
  Epc = 1,
}

export const EnumTipoAprEpiEpcDescricao: Tabela<EnumTipoAprEpiEpc> = {
  [EnumTipoAprEpiEpc.Epi]: 'EPI',
  [EnumTipoAprEpiEpc.Epc]: 'EPC',
};
