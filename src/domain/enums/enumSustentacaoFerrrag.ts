/*
 * Holds the same four supports twice, as letter codes and as numbers from 0, and joins the two by
 * one table from number to code. The label of a number and the number of a code are both derived
 * from that table.
 */
import { compor, inverter, type Tabela } from './tabela';

export enum EnumSustentacaoFerrrag {
  Poste = 'P',
  Pontalete = 'O',
  Parede = 'A',
  Outros = 'R',
}

export enum EnumSustentacaoFerrragemValue {
  Poste = 0,
  Pontalete = 1,
  Parede = 2,
  Outros = 3,
}

export const EnumSustentacaoFerrragDescricao: Tabela<EnumSustentacaoFerrrag> = {
  [EnumSustentacaoFerrrag.Poste]: 'Poste',
  [EnumSustentacaoFerrrag.Pontalete]: 'Pontalete',
  [EnumSustentacaoFerrrag.Parede]: 'Parede',
  [EnumSustentacaoFerrrag.Outros]: 'Outros',
};

export const EnumSustentacaoFerrragemValueParaDescricao: Tabela<
  EnumSustentacaoFerrragemValue,
  EnumSustentacaoFerrrag
> = {
  [EnumSustentacaoFerrragemValue.Poste]: EnumSustentacaoFerrrag.Poste,
  [EnumSustentacaoFerrragemValue.Pontalete]: EnumSustentacaoFerrrag.Pontalete,
  [EnumSustentacaoFerrragemValue.Parede]: EnumSustentacaoFerrrag.Parede,
  [EnumSustentacaoFerrragemValue.Outros]: EnumSustentacaoFerrrag.Outros,
};

/**
 * Value 1 leads to code 'O' and from there to 'Pontalete'.
 */
export const EnumSustentacaoFerrragemValueDescricao = compor(
  EnumSustentacaoFerrragemValueParaDescricao,
  EnumSustentacaoFerrragDescricao,
);

/**
 * Swaps keys and values, so 'A' gives 2.
 */
export const EnumSustentacaoFerrragemDescricaoParaValue = inverter(
  EnumSustentacaoFerrragemValueParaDescricao,
);
