import { compor, inverter, type Tabela } from './tabela';

export enum EnumNaturezaLig {
  LigacaoNova = 'L',
  Religacao = 'R',
  Outros = 'O',
}

export enum EnumNaturezaLigValue {
  LigacaoNova = 0,
  Religacao = 1,
  Outros = 2,
}

export const EnumNaturezaLigDescricao: Tabela<EnumNaturezaLig> = {
  [EnumNaturezaLig.LigacaoNova]: 'Ligação nova',
  [EnumNaturezaLig.Religacao]: 'Religação',
  [EnumNaturezaLig.Outros]: 'Outros',
};

export const EnumNaturezaLigValueString: Tabela<EnumNaturezaLigValue, EnumNaturezaLig> = {
  [EnumNaturezaLigValue.LigacaoNova]: EnumNaturezaLig.LigacaoNova,
  [EnumNaturezaLigValue.Religacao]: EnumNaturezaLig.Religacao,
  [EnumNaturezaLigValue.Outros]: EnumNaturezaLig.Outros,
};

export const EnumNaturezaLigValueDescricao = compor(EnumNaturezaLigValueString, EnumNaturezaLigDescricao);

export const EnumNaturezaLigStringParaValue = inverter(EnumNaturezaLigValueString);
