/*
 * Reprints a receipt from the type number in the print log and the key of the visit. The number
 * picks a builder from a fixed table, and the printing service runs that builder for the key.
 * Nothing but the builder and the key is handed on, so types that share a builder print alike.
 */
import { EnumTipoLogImpressao as Tipo } from '@/enums';
import { getAplicParametrosImpressao, type MontarRecibo } from '@/printing/parametrosImpressao';

import { reciboTrocaMedidor } from './aferirMedidor/recibo';
import { reciboApr } from './apr/recibo';
import { reciboReligacao, reciboSuspensao } from './corte/recibo';
import { reciboFaturas, reciboReaviso } from './faturas/recibo';
import { reciboPedidoLigacao } from './pedidoLigacao/recibo';
import { reciboVistoriaLigacao } from './pedidoLigacao/reciboVistoria';
import { reciboTermoNotificacao } from './termoNotificacao/recibo';
import { reciboVistoriaPadrao } from './vistoriaPadrao/recibo';
import { reciboVistoriaUc } from './vistoriaUc/recibo';

/**
 * Record over the whole enum makes the compiler demand a builder for each type, so a new member of
 * the enum fails to compile until it gets its entry here.
 */
const RECIBOS: Record<Tipo, MontarRecibo> = {
  [Tipo.Corte]: reciboReaviso,
  [Tipo.FaturasDefault]: reciboFaturas,
  [Tipo.FaturasQuenvar]: reciboFaturas,
  [Tipo.FaturasVostrel]: reciboFaturas,
  [Tipo.APR]: reciboApr,
  [Tipo.SuspensaoCorte]: reciboSuspensao,
  [Tipo.TermoNotificacao]: reciboTermoNotificacao,
  [Tipo.VistoriaLigacaoAprovacao]: reciboVistoriaLigacao,
  [Tipo.VistoriaLigacaoReprovacao]: reciboVistoriaLigacao,
  [Tipo.VistoriaPadraoMedicaoAprovacao]: reciboVistoriaPadrao,
  [Tipo.VistoriaPadraoMedicaoReprovacao]: reciboVistoriaPadrao,
  [Tipo.Religacao]: reciboReligacao,
  [Tipo.BoletimInspecaoQuenvar]: reciboVistoriaUc,
  [Tipo.PedidoLigacaoAprovacao]: reciboPedidoLigacao,
  [Tipo.PedidoLigacaoReprovacao]: reciboPedidoLigacao,
  [Tipo.TrocaMedidor]: reciboTrocaMedidor,
};

/** Prints a logged receipt anew, of what is stored now: it may tell another outcome than the first. */
export async function reimprimir(tipo: number, codigoEncaminhamento: number): Promise<void> {
  // The log gives a bare number, which may be outside the enum. The cast to a partial table makes
  // the missing case visible to the compiler.
  const montar = (RECIBOS as Partial<Record<number, MontarRecibo>>)[tipo];
  // An unknown type prints nothing and the promise still resolves, so the caller can't tell it
  // from a finished print.
  if (montar) await getAplicParametrosImpressao().imprimir(montar, codigoEncaminhamento);
}
