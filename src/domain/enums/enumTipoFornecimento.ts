/*
 * Numbers three supply levels, with a label and a letter for each.
 */
import { inverter, type Tabela } from './tabela';

export enum EnumTipoFornecimento {
  Baixa = 0,
  Media = 1,
  Alta = 2,
}

export const EnumTipoFornecimentoDescricao: Tabela<EnumTipoFornecimento> = {
  [EnumTipoFornecimento.Baixa]: 'Baixa',
  [EnumTipoFornecimento.Media]: 'Média',
  [EnumTipoFornecimento.Alta]: 'Alta',
};

export const EnumTipoFornecimentoValue: Tabela<EnumTipoFornecimento> = {
  [EnumTipoFornecimento.Baixa]: 'B',
  [EnumTipoFornecimento.Media]: 'M',
  [EnumTipoFornecimento.Alta]: 'A',
};

/**
 * Inverts the letters, not the labels: 'M' gives 1, while 'Média' gives undefined.
 */
export const EnumTipoFornecimentoDescricaoValue = inverter(EnumTipoFornecimentoValue);
