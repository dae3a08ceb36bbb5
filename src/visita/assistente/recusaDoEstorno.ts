import { getAplicBoletimAfericaoResultSolicitacao } from '@/atendimento/aferirMedidor/aferirMedidor';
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
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  trocouMedidor,
} from '@/atendimento/vistoriaUc/resultados';
import { suspendeuNaVistoria } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumSolicitacoesOrigem } from '@/enums';

const MANOBRA_ABERTA = 'Encerre ou exclua as manobras em aberto antes do estorno.';
const CORTE =
  'O corte ou a religação já foi informado. Conclua o serviço. Se não foi feito, cancele antes o boletim.';
const LIGACAO = 'A ligação já foi informada. Conclua o serviço. Se não foi feita, cancele antes o boletim.';
const TROCA =
  'A troca do medidor já foi informada. Conclua o serviço. Se não foi feita, cancele antes o boletim.';
const TROCA_AVULSA =
  'A troca do medidor já foi informada. Conclua o serviço. Se não foi feita, salve antes "Lançar Troca de Medidor" com "Trocar medidor" desligado.';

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

/** Where the crew can take back what it has recorded. */
interface Saidas {
  /** "CANCELAR" on the card "Confirmar boletim". */
  boletim: boolean;
  /** "Lançar Troca de Medidor" in the menu. */
  menu: boolean;
}

async function recusaDaTroca({ id, origem }: Solicitacao, saidas: Saidas): Promise<string | undefined> {
  if (!(await getAplicBoletimAfericaoResultSolicitacao().ler(id))) return undefined;
  const pedida = origem === EnumSolicitacoesOrigem.AfericaoTrocaMedicaoEmLaboratorio;
  if (saidas.menu && !pedida) return TROCA_AVULSA;
  const doBoletim = pedida || trocouMedidor(await getAplicVistoriaAlteracaoCargaSolicitacao().ler(id));
  return saidas.boletim && doBoletim ? TROCA : undefined;
}

async function recusaDoFeito(solicitacao: Solicitacao, saidas: Saidas): Promise<string | undefined> {
  const { id } = solicitacao;
  if (saidas.boletim && (await cortouOuReligou(id))) return CORTE;
  if (saidas.boletim && (await ligou(id))) return LIGACAO;
  return recusaDaTroca(solicitacao, saidas);
}

/**
 * Why the order can't be reversed yet. The reversal removes the crew's records: what it has done on site would stay done,
 * and nobody would know. So it takes that back first, or concludes.
 */
export async function recusaDoEstorno(solicitacao: Solicitacao, saidas: Saidas): Promise<string | undefined> {
  const manobras = getAplicManobrasSolicitacaoConclusao();
  if (await manobras.existeManobraPendente(solicitacao.id)) return MANOBRA_ABERTA;
  return recusaDoFeito(solicitacao, saidas);
}

/**
 * Why the office can't take the order back yet. The control centre knows of open switchings, and the crew can always
 * conclude.
 */
export const recusaDoResgate = (solicitacao: Solicitacao): Promise<string | undefined> =>
  recusaDoFeito(solicitacao, { boletim: true, menu: true });
