import { compor, inverter, type Tabela } from './tabela';

export enum EnumRamalEntrada {
  Embutido = 'E',
  Subterraneo = 'S',
  Outros = 'O',
  Aereo = 'A',
}

export enum EnumRamalEntradaValue {
  Embutido = 0,
  Subterraneo = 1,
  Outros = 2,
  Aereo = 3,
}

export const EnumRamalEntradaDescricao: Tabela<EnumRamalEntrada> = {
  [EnumRamalEntrada.Embutido]: 'Embutido',
  [EnumRamalEntrada.Subterraneo]: 'Subterrâneo',
  [EnumRamalEntrada.Outros]: 'Outros',
  [EnumRamalEntrada.Aereo]: 'Aéreo',
};

export const EnumRamalEntradaValueDescricao: Tabela<EnumRamalEntradaValue, EnumRamalEntrada> = {
  [EnumRamalEntradaValue.Embutido]: EnumRamalEntrada.Embutido,
  [EnumRamalEntradaValue.Subterraneo]: EnumRamalEntrada.Subterraneo,
  [EnumRamalEntradaValue.Outros]: EnumRamalEntrada.Outros,
  [EnumRamalEntradaValue.Aereo]: EnumRamalEntrada.Aereo,
};

export const EnumRamalEntradaDescricaoValue = compor(
  EnumRamalEntradaValueDescricao,
  EnumRamalEntradaDescricao,
);

export const EnumRamalEntradaDescricaoParaValue = inverter(EnumRamalEntradaValueDescricao);
