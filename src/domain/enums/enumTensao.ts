/*
 * Numbers two voltage conditions, with a label and a letter for each.
 */
import { inverter, type Tabela } from './tabela';

export enum EnumTensao {
  Normal = 0,
  Oscilando = 1,
}

export const EnumTensaoDescricao: Tabela<EnumTensao> = {
  [EnumTensao.Normal]: 'Normal',
  [EnumTensao.Oscilando]: 'Oscilando',
};

export const EnumTensaoValue: Tabela<EnumTensao> = {
  [EnumTensao.Normal]: 'N',
  [EnumTensao.Oscilando]: 'O',
};

/**
 * Finds the member by letter: 'O' gives 1.
 */
export const EnumTensaoDescricaoValue = inverter(EnumTensaoValue);
