/*
 * Numbers two generation classes from 1, with their labels.
 */
import type { Tabela } from './tabela';

export enum EnumClasseGeracao {
  TipoI = 1,
  TipoII = 2,
}

export const EnumClasseGeracaoDescricao: Tabela<EnumClasseGeracao> = {
  [EnumClasseGeracao.TipoI]: 'Tipo 1',
  [EnumClasseGeracao.TipoII]: 'Tipo 2',
};
