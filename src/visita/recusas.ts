import { montarEtapas } from '@/atendimento/acoesEtapas';
import {
  getAplicBoletimAfericaoResultSolicitacao,
  getAplicTrocaMedidor,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import {
  getAplicExecucaoPedidoLigacaoSolicitacao,
  getAplicPedidoLigacaoConclusaoSolicitacao,
} from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { getAplicVistoriaPedidoLigacaoConclusaoSolicitacao } from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { getAplicTermoNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  trocouMedidor,
} from '@/atendimento/vistoriaUc/resultados';
import { suspendeuNaVistoria } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSolicitacoesOrigem, EnumTipoEtapa, EnumTipoLogImpressao } from '@/enums';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';
import { ehTerceirizada, getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

const MANOBRA_ABERTA = 'Encerre ou exclua as manobras em aberto antes do estorno.';
const TERMO_IMPRESSO =
  'O termo de notificação já foi impresso. Conclua o serviço. Se o cliente não o recebeu, estorne o serviço.';

/** What the crew has done on site. */
interface Feito {
  fato: string;
  /** In case it hasn't. */
  engano: string;
  /** How this crew takes it back then, if it can. */
  saida?: string;
}

const CORTE: Feito = { fato: 'O corte ou a religação já foi informado.', engano: 'Se não foi feito,' };
const LIGACAO: Feito = { fato: 'A ligação já foi informada.', engano: 'Se não foi feita,' };
const TROCA: Feito = { fato: 'A troca do medidor já foi informada.', engano: 'Se não foi feita,' };

const PELO_BOLETIM = 'cancele antes o boletim.';
/** Its bulletin could only be cancelled with the whole installation rejected. */
const PELA_VISTORIA = 'salve antes "Detalhamento" com "Ligação efetuada na vistoria" desligado.';
const PELO_MENU = 'salve antes "Lançar Troca de Medidor" com "Trocar medidor" desligado.';

async function cortouOuReligou(codigo: number): Promise<boolean> {
  const corte =
    (await getAplicSuspensaoFornecimentoSolicitacao().ler(codigo)) ??
    (await getAplicReligacaoSolicitacao().ler(codigo));
  return corte !== null || suspendeuNaVistoria(codigo);
}

/** A rejection has a record, too. */
async function ligou(codigo: number): Promise<boolean> {
  const decisao = await getAplicExecucaoPedidoLigacaoSolicitacao().ler(codigo);
  if (!decisao?.isExecucao) return false;
  const ligacao = await getAplicPedidoLigacaoConclusaoSolicitacao().ler(codigo);
  return ligacao !== null || getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().efetuouLigacao(codigo);
}

/** Whether the crew's menu offers it. */
async function podeLancarTroca({ auxilio, solicitacao }: Encaminhamento): Promise<boolean> {
  if (auxilio || !solicitacao.codigoUc) return false;
  const formacao = await getAplicFormacoesEquipe().recuperarFormacaoAberta();
  return !(formacao && ehTerceirizada(formacao));
}

async function saidaDaTroca(ordem: Encaminhamento, doBoletim?: string): Promise<string | undefined> {
  const { id } = ordem.solicitacao;
  if (await getAplicTrocaMedidor().ehDoBoletim(id)) return PELO_BOLETIM;
  if (await podeLancarTroca(ordem)) return PELO_MENU;
  return trocouMedidor(await getAplicVistoriaAlteracaoCargaSolicitacao().ler(id)) ? doBoletim : undefined;
}

async function lerFeitos(ordem: Encaminhamento): Promise<Feito[]> {
  const { id, origem } = ordem.solicitacao;
  const etapas = await montarEtapas(ordem);
  const temBoletim = etapas.some(({ StepType }) => StepType === EnumTipoEtapa.ConfirmarBoletim);
  const doBoletim = temBoletim ? PELO_BOLETIM : undefined;
  const feitos: Feito[] = [];
  if (await cortouOuReligou(id)) feitos.push({ ...CORTE, saida: doBoletim });
  if (await ligou(id)) {
    const naVistoria = origem === EnumSolicitacoesOrigem.VistoriaLigacaoNova;
    feitos.push({ ...LIGACAO, saida: naVistoria && doBoletim ? PELA_VISTORIA : doBoletim });
  }
  if (await getAplicBoletimAfericaoResultSolicitacao().ler(id)) {
    feitos.push({ ...TROCA, saida: await saidaDaTroca(ordem, doBoletim) });
  }
  return feitos;
}

/** The customer may have signed the notification term. Only the crew knows. */
export const imprimiuTermo = async ({ id, solicitacao }: Encaminhamento): Promise<boolean> =>
  (await getAplicTermoNotificacaoSolicitacoes().ler(solicitacao.id)) !== null &&
  getAplicLogsImpressao().foiImpresso(id, EnumTipoLogImpressao.TermoNotificacao);

const recusaDe = ({ fato, engano, saida }: Feito) =>
  `${fato} Conclua o serviço.${saida ? ` ${engano} ${saida}` : ''}`;

/**
 * Why the order can't be reversed yet. The reversal removes the crew's records: what it has done on site would stay done,
 * and nobody would know. So it takes that back first, where it can, or concludes.
 */
export async function recusaDoEstorno(ordem: Encaminhamento): Promise<string | undefined> {
  const manobras = getAplicManobrasSolicitacaoConclusao();
  if (await manobras.existeManobraPendente(ordem.solicitacao.id)) return MANOBRA_ABERTA;
  const feito = (await lerFeitos(ordem)).find(({ saida }) => saida);
  return feito && recusaDe(feito);
}

/**
 * Why the office can't take the order back yet. The control centre knows of open switchings, and the crew can always
 * conclude.
 */
export async function recusaDoResgate(ordem: Encaminhamento): Promise<string | undefined> {
  const [feito] = await lerFeitos(ordem);
  if (feito) return recusaDe(feito);
  return (await imprimiuTermo(ordem)) ? TERMO_IMPRESSO : undefined;
}

/** Why the crew can't say that it hasn't executed the service: what its bulletin tells would be reported as done. */
export async function recusaSemExecucao(ordem: Encaminhamento): Promise<string | undefined> {
  const feito = (await lerFeitos(ordem)).find(({ saida }) => saida && saida !== PELO_MENU);
  return feito && `${feito.fato} ${feito.engano} ${feito.saida}`;
}

/** The window of an exchange may have been left before its meters were stored, or with the removal alone. */
export const faltaMedidorNovo = async (ordem: Encaminhamento): Promise<boolean> =>
  (await podeLancarTroca(ordem)) && getAplicTrocaMedidor().faltaMedidorNovo(ordem.solicitacao.id);
