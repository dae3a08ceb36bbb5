/*
 * Numbers the fifteen steps of a service and labels them for display. The table type demands an
 * entry for every member, so a new step without a label does not compile.
 */
import type { Tabela } from './tabela';

export enum EnumTipoEtapa {
  Deslocamento = 0,
  AprDigital = 1,
  AprNumeroVinculado = 2,
  ConfirmarBoletim = 3,
  Detalhamento = 4,
  LancarManobras = 5,
  Conclusao = 6,
  Fotos = 7,
  LancarMateriais = 8,
  ConfirmarPDF = 9,
  Saida = 10,
  VistoriaPedidoLigacaoTransformador = 11,
  PedidoLigacao = 12,
  Suspensao = 13,
  PedidoReligacao = 14,
}

/**
 * Some labels differ from the member name: AprNumeroVinculado shows as 'APR', and
 * VistoriaPedidoLigacaoTransformador as 'Transformador TP e TC'.
 */
export const EnumTipoEtapaDescricao: Tabela<EnumTipoEtapa> = {
  [EnumTipoEtapa.Deslocamento]: 'Deslocamento',
  [EnumTipoEtapa.AprDigital]: 'APR Digital',
  [EnumTipoEtapa.AprNumeroVinculado]: 'APR',
  [EnumTipoEtapa.ConfirmarBoletim]: 'Confirmar boletim',
  [EnumTipoEtapa.Detalhamento]: 'Detalhamento',
  [EnumTipoEtapa.LancarManobras]: 'Lançar manobras',
  [EnumTipoEtapa.Conclusao]: 'Conclusão',
  [EnumTipoEtapa.Fotos]: 'Fotos',
  [EnumTipoEtapa.LancarMateriais]: 'Lançar materiais',
  [EnumTipoEtapa.ConfirmarPDF]: 'Confirmar PDF',
  [EnumTipoEtapa.Saida]: 'Saída',
  [EnumTipoEtapa.VistoriaPedidoLigacaoTransformador]: 'Transformador TP e TC',
  [EnumTipoEtapa.PedidoLigacao]: 'Pedido Ligação',
  [EnumTipoEtapa.Suspensao]: 'Suspensão',
  [EnumTipoEtapa.PedidoReligacao]: 'Pedido Religação',
};
