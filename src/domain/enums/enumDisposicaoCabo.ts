/*
 * Gives the cable's layout as one letter, with labels in capitals.
 */
import type { Tabela } from './tabela';

export enum EnumDisposicaoCabo {
  Horizontal = 'H',
  Vertical = 'V',
}

export const EnumDisposicaoCaboDescricao: Tabela<EnumDisposicaoCabo> = {
  [EnumDisposicaoCabo.Horizontal]: 'HORIZONTAL',
  [EnumDisposicaoCabo.Vertical]: 'VERTICAL',
};
