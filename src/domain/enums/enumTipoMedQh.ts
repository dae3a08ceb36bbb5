/*
 * Describes seven kinds of reactive metering by server code and by number from 0. Labels hang on
 * the numbers, and one table links number to code, so a code reaches its label by way of its
 * number.
 */
import { inverter, type Tabela } from './tabela';

/** The code 'Sem' is the one the server knows here; connection requests have 'N' in its place. */
export enum EnumTipoMedQh {
  ComMedidorEletrReativaEmBt = 'B',
  SemMedidorReativaEmBt = 'Sem',
  MecanicoEmAt = 'M',
  EletronicoEmAt = 'E',
  /**
   * The code is a single space, so trimming the text or treating blank as missing would lose this
   * member.
   */
  SemMedReativa = ' ',
  EletronicoEmAtUfer = 'U',
  ComMedidorMecanReativaEmBt = 'C',
}

export enum EnumTipoMedQhValue {
  ComMedidorEletrReativaEmBt = 0,
  SemMedidorReativaEmBt = 1,
  MecanicoEmAt = 2,
  EletronicoEmAt = 3,
  SemMedReativa = 4,
  EletronicoEmAtUfer = 5,
  ComMedidorMecanReativaEmBt = 6,
}

export const EnumTipoMedQhValueDescricao: Tabela<EnumTipoMedQhValue> = {
  [EnumTipoMedQhValue.ComMedidorEletrReativaEmBt]: 'Com medidor eletr. reativa em BT',
  [EnumTipoMedQhValue.SemMedidorReativaEmBt]: 'Sem medidor reativa em BT',
  [EnumTipoMedQhValue.MecanicoEmAt]: 'Mecânico em AT',
  [EnumTipoMedQhValue.EletronicoEmAt]: 'Eletrônico em AT',
  [EnumTipoMedQhValue.SemMedReativa]: 'Sem med reativa',
  [EnumTipoMedQhValue.EletronicoEmAtUfer]: 'Eletrônico em AT (UFER)',
  [EnumTipoMedQhValue.ComMedidorMecanReativaEmBt]: 'Com medidor mecân. reativa em BT',
};

export const EnumTipoMedQhValueParaDescricao: Tabela<EnumTipoMedQhValue, EnumTipoMedQh> = {
  [EnumTipoMedQhValue.ComMedidorEletrReativaEmBt]: EnumTipoMedQh.ComMedidorEletrReativaEmBt,
  [EnumTipoMedQhValue.SemMedidorReativaEmBt]: EnumTipoMedQh.SemMedidorReativaEmBt,
  [EnumTipoMedQhValue.MecanicoEmAt]: EnumTipoMedQh.MecanicoEmAt,
  [EnumTipoMedQhValue.EletronicoEmAt]: EnumTipoMedQh.EletronicoEmAt,
  [EnumTipoMedQhValue.SemMedReativa]: EnumTipoMedQh.SemMedReativa,
  [EnumTipoMedQhValue.EletronicoEmAtUfer]: EnumTipoMedQh.EletronicoEmAtUfer,
  [EnumTipoMedQhValue.ComMedidorMecanReativaEmBt]: EnumTipoMedQh.ComMedidorMecanReativaEmBt,
};

/**
 * Despite its name it gives a number, not a label: 'Sem' gives 1, and EnumTipoMedQhValueDescricao
 * then gives 'Sem medidor reativa em BT'.
 */
export const EnumTipoMedQhDescricao = inverter(EnumTipoMedQhValueParaDescricao);
