import { reciboTrocaMedidor } from '@/atendimento/aferirMedidor/recibo';
import { getAplicApr } from '@/atendimento/apr/apr';
import { reciboApr } from '@/atendimento/apr/recibo';
import { getAplicReligacaoSolicitacao } from '@/atendimento/corte/corte';
import { reciboReligacao, reciboSuspensao } from '@/atendimento/corte/recibo';
import { reciboFaturas, reciboReaviso } from '@/atendimento/faturas/recibo';
import { foiVisitadaDepois } from '@/atendimento/marcos';
import { reciboPedidoLigacao } from '@/atendimento/pedidoLigacao/recibo';
import { reciboVistoriaLigacao } from '@/atendimento/pedidoLigacao/reciboVistoria';
import { reciboTermoNotificacao } from '@/atendimento/termoNotificacao/recibo';
import { reciboVistoriaPadrao } from '@/atendimento/vistoriaPadrao/recibo';
import { reciboVistoriaUc } from '@/atendimento/vistoriaUc/recibo';
import { getAplicVistoriaUcSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoLogImpressao as Tipo } from '@/enums';
import { getAplicParametrosImpressao, type MontarRecibo } from '@/printing/parametrosImpressao';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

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

/** These say what the back office has sent, whoever is there with them. */
const DE_FATURAS: number[] = [Tipo.Corte, Tipo.FaturasDefault, Tipo.FaturasQuenvar, Tipo.FaturasVostrel];

/** Whether the crew's records, of which the receipt was made, have gone since or are of a later visit. */
async function perdeuOsRegistros(tipo: number, ordem: Encaminhamento): Promise<boolean> {
  if (DE_FATURAS.includes(tipo)) return false;
  if (await foiVisitadaDepois(ordem)) return true;
  const codigo = ordem.codigoZTSolicitacao;
  if (tipo === Tipo.APR) return !(await getAplicApr().ler(codigo))?.codigoUsuarioApr;
  if (tipo === Tipo.Religacao) return !(await getAplicReligacaoSolicitacao().ler(codigo));
  if (tipo === Tipo.BoletimInspecaoQuenvar) {
    return !(await getAplicVistoriaUcSolicitacao().ler(codigo))?.isExecucao;
  }
  return false;
}

/** Why the receipts of an order can't be printed anew: they would tell of another visit to the customer. */
export async function recusaDaReimpressao(
  tipo: number,
  codigoEncaminhamento: number,
): Promise<string | undefined> {
  const ordem = await getAplicEncaminhamentos().recuperarPorId(codigoEncaminhamento, {
    loadEagerRelations: false,
  });
  if (!ordem) return 'Solicitação não encontrada';
  if (!(await perdeuOsRegistros(tipo, ordem))) return undefined;
  return 'Não é possível reimprimir, a solicitação já teve outro atendimento.';
}

/** Prints a logged receipt anew, of what is stored now: it may tell another outcome than the first. */
export async function reimprimir(tipo: number, codigoEncaminhamento: number): Promise<void> {
  const montar = (RECIBOS as Partial<Record<number, MontarRecibo>>)[tipo];
  if (montar) await getAplicParametrosImpressao().imprimir(montar, codigoEncaminhamento);
}
