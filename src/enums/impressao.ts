/*
 * Defines the codes for printing: the printer model, the rule that applies to repeated notices and
 * the kind of document recorded in the print log.
 */
import { enumeracao, type Membro } from './enumeracao';

export const EnumImpressao = enumeracao({
  Rw420: [1, 'RW420'],
  Zq520: [2, 'ZQ520'],
});
export type EnumImpressao = Membro<typeof EnumImpressao>;

/**
 * The stored value isn't the resolution's number: resolution 414 is stored as 2.
 */
export const EnumRegraReavisoParamComReaviso = enumeracao({
  Resolucao456: [1, 'Resolução 456'],
  Resolucao414: [2, 'Resolução 414'],
});
export type EnumRegraReavisoParamComReaviso = Membro<typeof EnumRegraReavisoParamComReaviso>;

/**
 * The label doesn't identify the document: 1, 2 and 3 all read 'Faturas'. Approval and refusal of
 * the same procedure are separate kinds, for example 7 and 8.
 */
export const EnumTipoLogImpressao = enumeracao({
  Corte: [0, 'Corte'],
  FaturasDefault: [1, 'Faturas'],
  FaturasQuenvar: [2, 'Faturas'],
  FaturasVostrel: [3, 'Faturas'],
  APR: [4, 'APR'],
  SuspensaoCorte: [5, 'Comprovante de corte'],
  TermoNotificacao: [6, 'Termo de notificação'],
  VistoriaLigacaoAprovacao: [7, 'Comprovante de aprovação vistoria ligação'],
  VistoriaLigacaoReprovacao: [8, 'Comprovante de reprovação vistoria ligação'],
  VistoriaPadraoMedicaoAprovacao: [9, 'Comprovante de aprovação vistoria padrão medição'],
  VistoriaPadraoMedicaoReprovacao: [10, 'Comprovante de reprovação vistoria padrão medição'],
  Religacao: [11, 'Comprovante de religação'],
  BoletimInspecaoQuenvar: [12, 'Boletim de Inspeção em UC'],
  PedidoLigacaoAprovacao: [13, 'Aprovação de pedido de ligação'],
  PedidoLigacaoReprovacao: [14, 'Reprovação de pedido de ligação'],
  TrocaMedidor: [15, 'Troca de medidor'],
});
export type EnumTipoLogImpressao = Membro<typeof EnumTipoLogImpressao>;
