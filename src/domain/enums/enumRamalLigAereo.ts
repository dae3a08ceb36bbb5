import { compor, inverter, type Tabela } from './tabela';

export enum EnumRamalLigAereo {
  Aluminio = 'A',
  Cobre = 'C',
  Multiplexado = 'M',
  Outros = 'O',
  Subterraneo = 'S',
}

export enum EnumRamalLigAereoValue {
  Aluminio = 0,
  Cobre = 1,
  Multiplexado = 2,
  Subterraneo = 3,
  Outros = 4,
}

export const EnumRamalLigAereoDescricao: Tabela<EnumRamalLigAereo> = {
  [EnumRamalLigAereo.Aluminio]: 'Alumínio',
  [EnumRamalLigAereo.Cobre]: 'Cobre',
  [EnumRamalLigAereo.Multiplexado]: 'Isolado / Multiplexado',
  [EnumRamalLigAereo.Subterraneo]: 'Subterraneo',
  [EnumRamalLigAereo.Outros]: 'Outros',
};

export const EnumRamalLigAereoValueDescricaoValue: Tabela<EnumRamalLigAereoValue, EnumRamalLigAereo> = {
  [EnumRamalLigAereoValue.Aluminio]: EnumRamalLigAereo.Aluminio,
  [EnumRamalLigAereoValue.Cobre]: EnumRamalLigAereo.Cobre,
  [EnumRamalLigAereoValue.Multiplexado]: EnumRamalLigAereo.Multiplexado,
  [EnumRamalLigAereoValue.Subterraneo]: EnumRamalLigAereo.Subterraneo,
  [EnumRamalLigAereoValue.Outros]: EnumRamalLigAereo.Outros,
};

export const EnumRamalLigAereoValueDescricao = compor(
  EnumRamalLigAereoValueDescricaoValue,
  EnumRamalLigAereoDescricao,
);

export const EnumRamalLigAereoDescricaoParaValue = inverter(EnumRamalLigAereoValueDescricaoValue);
