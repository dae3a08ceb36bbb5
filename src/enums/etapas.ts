/*
 * Defines the steps a crew goes through while serving a request, the moves between those steps,
 * and a second, shorter list of step types. The two lists of steps overlap in names but are
 * numbered separately.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * 0 is the departure, a valid step, so test for a missing one with undefined and not by
 * truthiness. Labels aren't unique: 'Chegada' belongs to both 1 and 7. Detalhamento has no label,
 * so `descricao[24]` is undefined and a screen that shows it needs a text of its own.
 */
export const EnumEtapas = enumeracao({
  PartidaInicio: [0, 'Partida'],
  ChegadaInicio: [1, 'Chegada'],
  Apr: [2, 'APR'],
  Conclusao: [3, 'Conclusão'],
  Fotos: [4, 'Fotos'],
  LancarMateriais: [5, 'Lançar materiais'],
  PartidaFinal: [6, 'Saida'],
  ChegadaFinal: [7, 'Chegada'],
  VistoriaUC: [8, 'Vistoria de UC'],
  AfericaoTrocaMedicaoEmLaboratorio: [9, 'Aferição - Troca de Medição em Laboratório'],
  MedicaoTensao: [10, 'Medição de Tensão'],
  VistoriaPadraoMedicao: [11, 'Vistoria de Padrão de Medição'],
  VistoriaPedidoLigacao: [12, 'Vistoria de Pedido de Ligação'],
  PedidoLigacao: [13, 'Pedido de Ligação'],
  VistoriaPedidoLigacaoTransformador: [14, 'Vistoria Pedido Ligação Transformador'],
  Pdf: [15, 'PDF'],
  RetiradaMedidor: [16, 'Retirada do medidor'],
  NovoMedidor: [17, 'Novo medidor'],
  Lacres: [18, 'Lacres'],
  Vistoria: [19, 'Vistoria'],
  Medicoes: [20, 'Medição'],
  Servicos: [21, 'Serviços'],
  Analise: [22, 'Análise'],
  ProvidenciaAdotada: [23, 'Prov. Adota.'],
  Detalhamento: [24],
  Ligacao: [25, 'Ligação'],
  Medidor: [26, 'Medidor'],
  Ramal: [27, 'Ramal'],
  Manobras: [28, 'Manobras'],
  TransformadorServico: [29, 'Transf. Serviço'],
  TransformadorCorrentePotencial: [30, 'Transf. Corrente e Potencial'],
  Suspensao: [31, 'Suspensão'],
  PedidoReligacao: [32, 'Pedido de religação'],
});
export type EnumEtapas = Membro<typeof EnumEtapas>;

/**
 * No member has a label, so `descricao` gives undefined for each of them.
 */
export const EnumFluxoEtapas = enumeracao({
  Padrao: [0],
  PularEtapa: [1],
  SeguirEtapa: [2],
  ValidarDoInicio: [3],
});
export type EnumFluxoEtapas = Membro<typeof EnumFluxoEtapas>;

/**
 * Don't compare with EnumEtapas: Conclusao is 6 here and 3 there, and Fotos is 7 here and 4 there.
 */
export const EnumTipoEtapa = enumeracao({
  Deslocamento: [0, 'Deslocamento'],
  AprDigital: [1, 'APR Digital'],
  AprNumeroVinculado: [2, 'APR'],
  ConfirmarBoletim: [3, 'Confirmar boletim'],
  Detalhamento: [4, 'Detalhamento'],
  LancarManobras: [5, 'Lançar manobras'],
  Conclusao: [6, 'Conclusão'],
  Fotos: [7, 'Fotos'],
  LancarMateriais: [8, 'Lançar materiais'],
  ConfirmarPDF: [9, 'Confirmar PDF'],
  Saida: [10, 'Saída'],
  VistoriaPedidoLigacaoTransformador: [11, 'Transformador TP e TC'],
  PedidoLigacao: [12, 'Pedido Ligação'],
  Suspensao: [13, 'Suspensão'],
  PedidoReligacao: [14, 'Pedido Religação'],
});
export type EnumTipoEtapa = Membro<typeof EnumTipoEtapa>;
