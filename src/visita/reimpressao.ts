/*
 * Decides whether a receipt may be printed again and, separately, prints it again from what is
 * stored at that moment. recusaDaReimpressao loads the order, looks up how the type's record is
 * read and answers with a message, or with undefined when nothing stands against it. reimprimir
 * picks the builder for the type and hands it to the printing service with the order's code. It
 * doesn't ask for the refusal itself, so a caller that wants the check has to make it first.
 */
import { getAplicBoletimAfericaoResultSolicitacao } from '@/atendimento/aferirMedidor/aferirMedidor';
import { reciboTrocaMedidor } from '@/atendimento/aferirMedidor/recibo';
import { getAplicApr } from '@/atendimento/apr/apr';
import { reciboApr } from '@/atendimento/apr/recibo';
import {
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { reciboReligacao, reciboSuspensao } from '@/atendimento/corte/recibo';
import { reciboFaturas, reciboReaviso } from '@/atendimento/faturas/recibo';
import { foiVisitadaDepois } from '@/atendimento/marcos';
import { getAplicPedidoLigacaoConclusaoSolicitacao } from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { reciboPedidoLigacao } from '@/atendimento/pedidoLigacao/recibo';
import { reciboVistoriaLigacao } from '@/atendimento/pedidoLigacao/reciboVistoria';
import { getAplicVistoriaPedidoLigacaoConclusaoSolicitacao } from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { reciboTermoNotificacao } from '@/atendimento/termoNotificacao/recibo';
import { getAplicTermoNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import { reciboVistoriaPadrao } from '@/atendimento/vistoriaPadrao/recibo';
import { getAplicVistoriaPadraoMedicaoConclusaoSolicitacao } from '@/atendimento/vistoriaPadrao/vistoriaPadrao';
import { reciboVistoriaUc } from '@/atendimento/vistoriaUc/recibo';
import { getAplicVistoriaUcSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { dataInformada } from '@/base/datas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoLogImpressao as Tipo } from '@/enums';
import { getAplicParametrosImpressao, type MontarRecibo } from '@/printing/parametrosImpressao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/**
 * Approval and rejection share one builder, and reimprimir passes no type on to the printing
 * service. A builder therefore has to find the outcome in the stored data. The Record over the
 * whole enum makes the compiler demand an entry for a new type.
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

/**
 * Takes the code of the request, not that of the order. The result is unknown because only its
 * truthiness counts: null, undefined, false or 0 all mean that there is no record.
 */
type Leitura = (codigoZtSolicitacao: number) => Promise<unknown>;

/**
 * The service is obtained at each read, not when the table below is built, and ler is called on
 * it, so it keeps its this.
 */
const de =
  (obter: () => { ler: Leitura }): Leitura =>
  codigo =>
    obter().ler(codigo);

/** What the crew has recorded for a receipt. The others say what the back office has sent, whoever is there with them. */
const REGISTROS: Partial<Record<number, Leitura>> = {
  // A stored record isn't enough here: without a codigoUsuarioApr it counts as missing, just as
  // when ler finds nothing.
  [Tipo.APR]: async codigo => (await getAplicApr().ler(codigo))?.codigoUsuarioApr,
  [Tipo.SuspensaoCorte]: de(getAplicSuspensaoFornecimentoSolicitacao),
  [Tipo.TermoNotificacao]: de(getAplicTermoNotificacaoSolicitacoes),
  [Tipo.VistoriaLigacaoAprovacao]: de(getAplicVistoriaPedidoLigacaoConclusaoSolicitacao),
  [Tipo.VistoriaLigacaoReprovacao]: de(getAplicVistoriaPedidoLigacaoConclusaoSolicitacao),
  [Tipo.VistoriaPadraoMedicaoAprovacao]: de(getAplicVistoriaPadraoMedicaoConclusaoSolicitacao),
  [Tipo.VistoriaPadraoMedicaoReprovacao]: de(getAplicVistoriaPadraoMedicaoConclusaoSolicitacao),
  [Tipo.Religacao]: de(getAplicReligacaoSolicitacao),
  // A record whose isExecucao is false counts as none, so this receipt is then refused even though
  // something is stored.
  [Tipo.BoletimInspecaoQuenvar]: async codigo =>
    (await getAplicVistoriaUcSolicitacao().ler(codigo))?.isExecucao,
  [Tipo.PedidoLigacaoAprovacao]: de(getAplicPedidoLigacaoConclusaoSolicitacao),
  [Tipo.PedidoLigacaoReprovacao]: de(getAplicPedidoLigacaoConclusaoSolicitacao),
  // A removal alone is no swap.
  [Tipo.TrocaMedidor]: async codigo =>
    dataInformada((await getAplicBoletimAfericaoResultSolicitacao().ler(codigo))?.dataColocado),
};

/** Whether the crew's records, of which the receipt was made, have gone since or are of a later visit. */
async function perdeuOsRegistros(tipo: number, ordem: Encaminhamento): Promise<boolean> {
  const lerRegistro = REGISTROS[tipo];
  // Types without an entry, such as Corte or FaturasDefault, never lose anything: they pass
  // without a look at later visits.
  if (!lerRegistro) return false;
  // The record is found by the request, which may be visited more than once, so finding one
  // doesn't prove that it belongs to this order. That is why a later visit alone is enough to
  // refuse, and the record is read only if there was none.
  return (await foiVisitadaDepois(ordem)) || !(await lerRegistro(ordem.codigoZTSolicitacao));
}

/** Why the receipts of an order can't be printed anew: they would tell of another visit to the customer. */
export async function recusaDaReimpressao(
  tipo: number,
  codigoEncaminhamento: number,
): Promise<string | undefined> {
  // Eager relations stay unloaded, so code added here can't count on them; the record is looked up
  // with the order's own codigoZTSolicitacao.
  const ordem = await getAplicEncaminhamentos().recuperarPorId(codigoEncaminhamento, {
    loadEagerRelations: false,
  });
  // A missing order needs a text of its own, since undefined would tell the caller that printing
  // is allowed.
  if (!ordem) return 'Solicitação não encontrada';
  if (!(await perdeuOsRegistros(tipo, ordem))) return undefined;
  return 'Não é possível reimprimir, a solicitação já teve outro atendimento.';
}

/** Prints a logged receipt anew, of what is stored now: it may tell another outcome than the first. */
export async function reimprimir(tipo: number, codigoEncaminhamento: number): Promise<void> {
  // The type comes in as a plain number that may not be in the table. The cast makes the compiler
  // treat the entry as possibly undefined, and such a type ends without printing or throwing.
  const montar = (RECIBOS as Partial<Record<number, MontarRecibo>>)[tipo];
  if (montar) await getAplicParametrosImpressao().imprimir(montar, codigoEncaminhamento);
}
