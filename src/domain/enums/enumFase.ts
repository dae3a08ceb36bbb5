import { inverter, type Tabela } from './tabela';

/** No phase is a blank in the server's records and 'NC' in the forms. */
export enum EnumFase {
  A = 'A',
  B = 'B',
  C = 'C',
  Ab = 'AB',
  Ac = 'AC',
  Bc = 'BC',
  Abc = 'ABC',
  Empty = ' ',
}

export enum EnumFaseValue {
  A = 0,
  B = 1,
  C = 2,
  Ab = 3,
  Ac = 4,
  Bc = 5,
  Abc = 6,
  Empty = 7,
}

export const EnumFaseDescricao: Tabela<EnumFase> = {
  [EnumFase.A]: 'A',
  [EnumFase.B]: 'B',
  [EnumFase.C]: 'C',
  [EnumFase.Ab]: 'AB',
  [EnumFase.Ac]: 'AC',
  [EnumFase.Bc]: 'BC',
  [EnumFase.Abc]: 'ABC',
  [EnumFase.Empty]: 'NC',
};

export const EnumFaseDescricaoValue: Tabela<EnumFaseValue> = {
  [EnumFaseValue.A]: 'A',
  [EnumFaseValue.B]: 'B',
  [EnumFaseValue.C]: 'C',
  [EnumFaseValue.Ab]: 'AB',
  [EnumFaseValue.Ac]: 'AC',
  [EnumFaseValue.Bc]: 'BC',
  [EnumFaseValue.Abc]: 'ABC',
  [EnumFaseValue.Empty]: 'NC',
};

export const EnumFaseValueDescricao = inverter(EnumFaseDescricaoValue);
