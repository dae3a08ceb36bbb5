/*
 * Describes three kinds of entry conductor by letter code and by number. One table from number to
 * code feeds both derived lookups, so they cannot drift apart.
 */
import { compor, inverter, type Tabela } from './tabela';

export enum EnumTipoCondEntrada {
  Fio = 'F',
  Cabo = 'C',
  Outros = 'O',
}

export enum EnumTipoCondEntradaValue {
  Fio = 0,
  Cabo = 1,
  Outros = 2,
}

export const EnumTipoCondEntradaDescricao: Tabela<EnumTipoCondEntrada> = {
  [EnumTipoCondEntrada.Fio]: 'Fio',
  [EnumTipoCondEntrada.Cabo]: 'Cabo',
  [EnumTipoCondEntrada.Outros]: 'Outros',
};

export const EnumTipoCondEntradaDescricaoParaDescricao: Tabela<
  EnumTipoCondEntradaValue,
  EnumTipoCondEntrada
> = {
  [EnumTipoCondEntradaValue.Fio]: EnumTipoCondEntrada.Fio,
  [EnumTipoCondEntradaValue.Cabo]: EnumTipoCondEntrada.Cabo,
  [EnumTipoCondEntradaValue.Outros]: EnumTipoCondEntrada.Outros,
};

/**
 * Value 1 passes through 'C' and ends at 'Cabo'.
 */
export const EnumTipoCondEntradaValueDescricao = compor(
  EnumTipoCondEntradaDescricaoParaDescricao,
  EnumTipoCondEntradaDescricao,
);

/**
 * Runs the other way: 'O' gives 2.
 */
export const EnumTipoCondEntradaDescricaoParaValue = inverter(EnumTipoCondEntradaDescricaoParaDescricao);
