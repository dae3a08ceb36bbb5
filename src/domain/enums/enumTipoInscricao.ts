/*
 * Numbers three kinds of registration from 1, so 0 is no member.
 */
import type { Tabela } from './tabela';

export enum EnumTipoInscricao {
  CNPJ = 1,
  CPF = 2,
  CEI = 3,
}

export const EnumTipoInscricaoDescricao: Tabela<EnumTipoInscricao> = {
  [EnumTipoInscricao.CNPJ]: 'CNPJ',
  [EnumTipoInscricao.CPF]: 'CPF',
  [EnumTipoInscricao.CEI]: 'CEI',
};
