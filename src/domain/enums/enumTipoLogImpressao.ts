/*
 * Numbers sixteen kinds of printed document and gives each the text under which its print is
 * listed. Approval and rejection of the same matter are separate members, as with 7 and 8, so the
 * number alone tells the outcome.
 */
import type { Tabela } from './tabela';

export enum EnumTipoLogImpressao {
  Corte = 0,
  FaturasDefault = 1,
  FaturasQuenvar = 2,
  FaturasVostrel = 3,
  APR = 4,
  SuspensaoCorte = 5,
  TermoNotificacao = 6,
  VistoriaLigacaoAprovacao = 7,
  VistoriaLigacaoReprovacao = 8,
  VistoriaPadraoMedicaoAprovacao = 9,
  VistoriaPadraoMedicaoReprovacao = 10,
  Religacao = 11,
  BoletimInspecaoQuenvar = 12,
  PedidoLigacaoAprovacao = 13,
  PedidoLigacaoReprovacao = 14,
  TrocaMedidor = 15,
}

/**
 * The three bill layouts, 1 to 3, share the text 'Faturas', so the table cannot be inverted
 * without losing two of them. Corte and SuspensaoCorte stay apart as 'Corte' and 'Comprovante de
 * corte'.
 */
export const EnumTipoLogImpressaoValue: Tabela<EnumTipoLogImpressao> = {
  [EnumTipoLogImpressao.Corte]: 'Corte',
  [EnumTipoLogImpressao.FaturasDefault]: 'Faturas',
  [EnumTipoLogImpressao.FaturasQuenvar]: 'Faturas',
  [EnumTipoLogImpressao.FaturasVostrel]: 'Faturas',
  [EnumTipoLogImpressao.APR]: 'APR',
  [EnumTipoLogImpressao.SuspensaoCorte]: 'Comprovante de corte',
  [EnumTipoLogImpressao.TermoNotificacao]: 'Termo de notificação',
  [EnumTipoLogImpressao.VistoriaLigacaoAprovacao]: 'Comprovante de aprovação vistoria ligação',
  [EnumTipoLogImpressao.VistoriaLigacaoReprovacao]: 'Comprovante de reprovação vistoria ligação',
  [EnumTipoLogImpressao.VistoriaPadraoMedicaoAprovacao]: 'Comprovante de aprovação vistoria padrão medição',
  [EnumTipoLogImpressao.VistoriaPadraoMedicaoReprovacao]: 'Comprovante de reprovação vistoria padrão medição',
  [EnumTipoLogImpressao.Religacao]: 'Comprovante de religação',
  [EnumTipoLogImpressao.BoletimInspecaoQuenvar]: 'Boletim de Inspeção em UC',
  [EnumTipoLogImpressao.PedidoLigacaoAprovacao]: 'Aprovação de pedido de ligação',
  [EnumTipoLogImpressao.PedidoLigacaoReprovacao]: 'Reprovação de pedido de ligação',
  [EnumTipoLogImpressao.TrocaMedidor]: 'Troca de medidor',
};
