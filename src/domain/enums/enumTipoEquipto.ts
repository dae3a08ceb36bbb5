/*
 * Describes nine kinds of network equipment by two-letter code and by number from 0, with labels
 * for both. The texts are written once, under the codes, and the table for the numbers reads them
 * from there.
 */
import type { Tabela } from './tabela';

export enum EnumTipoEquipto {
  JumperSecundario = 'jr',
  Subestacao = 'se',
  Alimentador = 'al',
  Seccionador = 'sc',
  Transformador = 'tr',
  Consumidor = 'co',
  InstCapacitora = 'ic',
  InstReguladora = 'ir',
  InstSeccionadoraBt = 'bt',
}

/**
 * Members carry the same names as those of the code enum, which is what pairs 'tr' with 4.
 */
export enum EnumTipoEquiptoValue {
  JumperSecundario = 0,
  Subestacao = 1,
  Alimentador = 2,
  Seccionador = 3,
  Transformador = 4,
  Consumidor = 5,
  InstCapacitora = 6,
  InstReguladora = 7,
  InstSeccionadoraBt = 8,
}

export const EnumTipoEquiptoDescricao: Tabela<EnumTipoEquipto> = {
  [EnumTipoEquipto.JumperSecundario]: 'Jumper Secundário',
  [EnumTipoEquipto.Subestacao]: 'Subestação',
  [EnumTipoEquipto.Alimentador]: 'Alimentador',
  [EnumTipoEquipto.Seccionador]: 'Seccionador',
  [EnumTipoEquipto.Transformador]: 'Transformador',
  [EnumTipoEquipto.Consumidor]: 'Consumidor',
  [EnumTipoEquipto.InstCapacitora]: 'Inst. capacitora',
  [EnumTipoEquipto.InstReguladora]: 'Inst. reguladora',
  [EnumTipoEquipto.InstSeccionadoraBt]: 'Inst. seccionadora BT',
};

/**
 * Reads the label table while the module loads, so it must stay below it; a const used before its
 * declaration throws. Value 6 takes the text of 'ic', 'Inst. capacitora', and a label changed
 * above changes here too.
 */
export const EnumTipoEquiptoValueParaDescricao: Tabela<EnumTipoEquiptoValue> = {
  [EnumTipoEquiptoValue.JumperSecundario]: EnumTipoEquiptoDescricao[EnumTipoEquipto.JumperSecundario],
  [EnumTipoEquiptoValue.Subestacao]: EnumTipoEquiptoDescricao[EnumTipoEquipto.Subestacao],
  [EnumTipoEquiptoValue.Alimentador]: EnumTipoEquiptoDescricao[EnumTipoEquipto.Alimentador],
  [EnumTipoEquiptoValue.Seccionador]: EnumTipoEquiptoDescricao[EnumTipoEquipto.Seccionador],
  [EnumTipoEquiptoValue.Transformador]: EnumTipoEquiptoDescricao[EnumTipoEquipto.Transformador],
  [EnumTipoEquiptoValue.Consumidor]: EnumTipoEquiptoDescricao[EnumTipoEquipto.Consumidor],
  [EnumTipoEquiptoValue.InstCapacitora]: EnumTipoEquiptoDescricao[EnumTipoEquipto.InstCapacitora],
  [EnumTipoEquiptoValue.InstReguladora]: EnumTipoEquiptoDescricao[EnumTipoEquipto.InstReguladora],
  [EnumTipoEquiptoValue.InstSeccionadoraBt]: EnumTipoEquiptoDescricao[EnumTipoEquipto.InstSeccionadoraBt],
};
