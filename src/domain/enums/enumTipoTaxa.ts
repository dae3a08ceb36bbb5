/*
 * Numbers two kinds of fee from 1 and gives each its label.
 */
import type { Tabela } from './tabela';

export enum EnumTipoTaxa {
  AutoReligado = 1,
  SegBccReprovado = 2,
}

export const EnumTipoTaxaDescricao: Tabela<EnumTipoTaxa> = {
  [EnumTipoTaxa.AutoReligado]: 'Auto religado',
  [EnumTipoTaxa.SegBccReprovado]: 'Segundo BBC Reprovado',
};
