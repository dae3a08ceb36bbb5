import { inverter, type Tabela } from './tabela';

export enum EnumQuantidadeFases {
  SemFases = 0,
  Monofasico = 1,
  Bifasico = 2,
  Trifasico = 3,
}

export const EnumQuantidadeFasesDescricao: Tabela<EnumQuantidadeFases> = {
  [EnumQuantidadeFases.SemFases]: 'Sem fases',
  [EnumQuantidadeFases.Monofasico]: 'Monofásico',
  [EnumQuantidadeFases.Bifasico]: 'Bifásico',
  [EnumQuantidadeFases.Trifasico]: 'Trifásico',
};

export const EnumQuantidadeFasesValue: Tabela<EnumQuantidadeFases> = {
  [EnumQuantidadeFases.SemFases]: 'X',
  [EnumQuantidadeFases.Monofasico]: 'M',
  [EnumQuantidadeFases.Bifasico]: 'B',
  [EnumQuantidadeFases.Trifasico]: 'T',
};

export const EnumQuantidadeFasesDescricaoValue = inverter(EnumQuantidadeFasesValue);

export const EnumFasesDescricao: Tabela<EnumQuantidadeFases, readonly string[]> = {
  [EnumQuantidadeFases.SemFases]: [],
  [EnumQuantidadeFases.Monofasico]: ['A', 'B', 'C'],
  [EnumQuantidadeFases.Bifasico]: ['AB', 'AC', 'BC'],
  [EnumQuantidadeFases.Trifasico]: ['ABC'],
};
