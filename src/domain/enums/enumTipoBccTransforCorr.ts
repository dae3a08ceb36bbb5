/*
 * Describes two kinds of transformer by letter code and by number. A table leads from number to
 * code, and the labels of the numbers are composed from it.
 */
import { compor, type Tabela } from './tabela';

export enum EnumTipoBccTransforCorr {
  Corrente = 'C',
  Potencial = 'P',
}

export enum EnumTipoBccTransforCorrValue {
  Corrente = 0,
  Potencial = 1,
}

export const EnumTipoBccTransforCorrDescricao: Tabela<EnumTipoBccTransforCorr> = {
  [EnumTipoBccTransforCorr.Corrente]: 'Corrente',
  [EnumTipoBccTransforCorr.Potencial]: 'Potencial',
};

export const EnumTipoBccTransforCorrDescricaoValue: Tabela<
  EnumTipoBccTransforCorrValue,
  EnumTipoBccTransforCorr
> = {
  [EnumTipoBccTransforCorrValue.Corrente]: EnumTipoBccTransforCorr.Corrente,
  [EnumTipoBccTransforCorrValue.Potencial]: EnumTipoBccTransforCorr.Potencial,
};

/**
 * Value 1 passes through 'P' and ends at 'Potencial'.
 */
export const EnumTipoBccTransforCorrValueParaDescricao = compor(
  EnumTipoBccTransforCorrDescricaoValue,
  EnumTipoBccTransforCorrDescricao,
);
