import { inverter, type Tabela } from './tabela';

export enum EnumPedidoLigacaoTipoMedQh {
  ComMedidorEletrReativaEmBt = 'B',
  SemMedidorReativaEmBt = 'N',
  MecanicoEmAt = 'M',
  EletronicoEmAt = 'E',
  SemMedReativa = ' ',
  EletronicoEmAtUfer = 'U',
  ComMedidorMecanReativaEmBt = 'C',
}

export enum EnumPedidoLigacaoTipoMedQhValue {
  ComMedidorEletrReativaEmBt = 0,
  SemMedidorReativaEmBt = 1,
  MecanicoEmAt = 2,
  EletronicoEmAt = 3,
  SemMedReativa = 4,
  EletronicoEmAtUfer = 5,
  ComMedidorMecanReativaEmBt = 6,
}

export const EnumPedidoLigacaoTipoMedQhValueDescricao: Tabela<EnumPedidoLigacaoTipoMedQhValue> = {
  [EnumPedidoLigacaoTipoMedQhValue.ComMedidorEletrReativaEmBt]: 'Com medidor eletr. reativa em BT',
  [EnumPedidoLigacaoTipoMedQhValue.SemMedidorReativaEmBt]: 'Sem medidor reativa em BT',
  [EnumPedidoLigacaoTipoMedQhValue.MecanicoEmAt]: 'Mecânico em AT',
  [EnumPedidoLigacaoTipoMedQhValue.EletronicoEmAt]: 'Eletrônico em AT',
  [EnumPedidoLigacaoTipoMedQhValue.SemMedReativa]: 'Sem med reativa',
  [EnumPedidoLigacaoTipoMedQhValue.EletronicoEmAtUfer]: 'Eletrônico em AT (UFER)',
  [EnumPedidoLigacaoTipoMedQhValue.ComMedidorMecanReativaEmBt]: 'Com medidor mecân. reativa em BT',
};

export const EnumPedidoLigacaoTipoMedQhValueParaDescricao: Tabela<
  EnumPedidoLigacaoTipoMedQhValue,
  EnumPedidoLigacaoTipoMedQh
> = {
  [EnumPedidoLigacaoTipoMedQhValue.ComMedidorEletrReativaEmBt]:
    EnumPedidoLigacaoTipoMedQh.ComMedidorEletrReativaEmBt,
  [EnumPedidoLigacaoTipoMedQhValue.SemMedidorReativaEmBt]: EnumPedidoLigacaoTipoMedQh.SemMedidorReativaEmBt,
  [EnumPedidoLigacaoTipoMedQhValue.MecanicoEmAt]: EnumPedidoLigacaoTipoMedQh.MecanicoEmAt,
  [EnumPedidoLigacaoTipoMedQhValue.EletronicoEmAt]: EnumPedidoLigacaoTipoMedQh.EletronicoEmAt,
  [EnumPedidoLigacaoTipoMedQhValue.SemMedReativa]: EnumPedidoLigacaoTipoMedQh.SemMedReativa,
  [EnumPedidoLigacaoTipoMedQhValue.EletronicoEmAtUfer]: EnumPedidoLigacaoTipoMedQh.EletronicoEmAtUfer,
  [EnumPedidoLigacaoTipoMedQhValue.ComMedidorMecanReativaEmBt]:
    EnumPedidoLigacaoTipoMedQh.ComMedidorMecanReativaEmBt,
};

export const EnumPedidoLigacaoTipoMedQhDescricao = inverter(EnumPedidoLigacaoTipoMedQhValueParaDescricao);
