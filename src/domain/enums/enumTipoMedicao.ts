/*
 * Describes two kinds of measurement by number and by letter. Each enum has its own label table,
 * so a changed text must be changed in both.
 */
import type { Tabela } from './tabela';

export enum EnumTipoMedicao {
  Inspecao = 0,
  Normalizacao = 1,
}

export enum EnumTipoMedicaoValue {
  Inspecao = 'I',
  Normalizacao = 'N',
}

export const EnumTipoMedicaoDescricao: Tabela<EnumTipoMedicao> = {
  [EnumTipoMedicao.Inspecao]: 'Inspeção',
  [EnumTipoMedicao.Normalizacao]: 'Normalização',
};

export const EnumTipoMedicaoValueDescricao: Tabela<EnumTipoMedicaoValue> = {
  [EnumTipoMedicaoValue.Inspecao]: 'Inspeção',
  [EnumTipoMedicaoValue.Normalizacao]: 'Normalização',
};
