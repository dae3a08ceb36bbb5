/*
 * Checks when work already done stands against taking an order back, be it by the crew's reversal
 * or by the office. The main table runs one cycle for different kinds of work: nothing refused,
 * the work recorded, both sides refusing with the same words, the work undone, nothing refused
 * again. The later tests cover where the two sides part: an exchange this crew can't undo, and a
 * printed term. One more looks at exchanges announced without their meters.
 */
import {
  getAplicTrocaMedidor,
  getAplicTrocaMedidorSolicitacao,
} from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicReligacaoSolicitacao,
  getAplicReligacaoUnidadeConsumidoraSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import {
  getAplicExecucaoPedidoLigacaoSolicitacao,
  getAplicPedidoLigacaoConclusaoSolicitacao,
} from '@/atendimento/pedidoLigacao/pedidoLigacao';
import {
  getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
} from '@/atendimento/pedidoLigacao/vistoriaLigacao';
import { getAplicTermoNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from '@/atendimento/vistoriaUc/resultados';
import {
  getAplicVistoriaUcSolicitacao,
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
} from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumAcaoEncaminhamento,
  EnumMedidoresRetirados,
  EnumSimNaoString,
  EnumSituacaoReligacao,
  EnumSituacaoSuspensao,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoEquipeServico,
  EnumTipoLogImpressao,
} from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { getAplicEstorno } from './estorno';
import { faltaMedidorNovo, recusaDoEstorno, recusaDoResgate } from './recusas';

const { sim, nao } = EnumSimNaoString;
const CANCELADO = { isExecucao: false };
/**
 * Fixes the start, which names the work, and the end, which names the place to undo it, and leaves
 * the wording between them free.
 */
const CORTE = /^O corte ou a religação.* o boletim\.$/;

/**
 * Hands out the order, the request's id and a ready-made meter exchange, so the cases need not
 * know how one is recorded.
 */
async function receber(origem: Origem) {
  const ordem = await receberOrdem({ origem });
  const { solicitacao } = ordem;
  // Deferred, because receiving the order must leave it without an exchange; a test calls it when
  // it wants one.
  const trocar = () =>
    getAplicTrocaMedidor().retirar(solicitacao, {
      medidorRetirado: sim,
      novoMedidorInstaladoRetirada: nao,
      medidoresRetirados: EnumMedidoresRetirados.MedidorConsumo,
    });
  return { ordem, id: solicitacao.id, trocar };
}

/** As the office's taking back finds the order. */
async function recusarResgate() {
  // A taking back names the order it is aimed at. 3001 has to be the number under which
  // receberOrdem stores its order, or the search would not find it.
  const resgate = Object.assign(new Encaminhamento(), {
    acaoEncaminhamento: EnumAcaoEncaminhamento.ResgateSolicitacao,
    codigoEncaminhamentoResgate: 3001,
  });
  const [ordem] = await getRepEncaminhamentos().recuperarEncaminhamentoResgatar(resgate, 99);
  // The order goes in as the repository loads it, not as the test holds it, so the relations that
  // the query brings along are tested too.
  return recusaDoResgate(ordem);
}

type Recebida = Awaited<ReturnType<typeof receber>>;

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
  // Has to follow the emptying of the database, which would otherwise remove the setting again.
  await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
});

/**
 * Shared by the inspections below: cancelling the inspection takes back the cut, whichever of its
 * records told of it.
 */
const cancelarVistoria = ({ id }: Recebida) => getAplicVistoriaUcSolicitacao().decidir(id, CANCELADO);

test.each<{
  feito: string;
  origem: Origem;
  fazer: (recebida: Recebida) => Promise<unknown>;
  recusa: RegExp;
  desfazer: (recebida: Recebida) => Promise<unknown>;
}>([
  {
    feito: 'a cut',
    origem: Origem.Suspensao,
    // The record is stored without values, so its existence is what brings the refusal.
    fazer: ({ id }) => getAplicSuspensaoFornecimentoSolicitacao().gravar(id, {}),
    recusa: CORTE,
    desfazer: ({ id }) => getAplicExecucaoSuspensaoSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'a reconnection',
    origem: Origem.PedidoReligacao,
    fazer: ({ id }) => getAplicReligacaoSolicitacao().gravar(id, {}),
    recusa: CORTE,
    desfazer: ({ id }) => getAplicReligacaoUnidadeConsumidoraSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'a cut where nobody gave access',
    origem: Origem.VistoriaUc,
    // For an inspection the cut is a flag within one of its records. This case and the next three
    // set it in four different places, and the same refusal is expected from them all.
    fazer: ({ id }) => getAplicVistoriaImpedimentoAcessoSolicitacao().gravar(id, { suspensoVistoria: sim }),
    recusa: CORTE,
    desfazer: cancelarVistoria,
  },
  {
    feito: 'a cut for a technical fault',
    origem: Origem.VistoriaUc,
    fazer: ({ id }) =>
      getAplicVistoriaUnidadeConsumidoraSolicitacao().registrar(id, { suspensoNaVistoria: sim }),
    recusa: CORTE,
    desfazer: cancelarVistoria,
  },
  {
    feito: 'a cut for a load change',
    origem: Origem.VistoriaUc,
    fazer: ({ id }) =>
      getAplicVistoriaAlteracaoCargaSolicitacao().gravar(id, { desligamentoEfetuadoVistoria: sim }),
    recusa: CORTE,
    desfazer: cancelarVistoria,
  },
  {
    feito: 'a new cut of a unit that was found reconnected',
    origem: Origem.VistoriaUc,
    // This cut is told by two values together: a new suspension was called for, and it was carried
    // out.
    fazer: ({ id }) =>
      getAplicVistoriaSuspensaoSolicitacao().gravar(id, {
        situacaoReligacao: EnumSituacaoReligacao.NovaSuspensao,
        situacaoNovaSupensao: EnumSituacaoSuspensao.SuspensaoEfetuado,
      }),
    recusa: CORTE,
    desfazer: cancelarVistoria,
  },
  {
    feito: 'a new connection',
    origem: Origem.PedidoLigacao,
    // Two records make up the case: the decision to connect and a conclusion, here without values.
    fazer: async ({ id }) => {
      await getAplicExecucaoPedidoLigacaoSolicitacao().decidir(id, { isExecucao: true });
      await getAplicPedidoLigacaoConclusaoSolicitacao().gravar(id, {});
    },
    recusa: /^A ligação.* o boletim\.$/,
    // Undone by rejecting the connection, not by the cancelled decision that most other cases use.
    desfazer: ({ id }) => getAplicExecucaoPedidoLigacaoSolicitacao().reprovar(id, {}),
  },
  {
    feito: 'a connection made during its inspection',
    origem: Origem.VistoriaLigacaoNova,
    fazer: async ({ id }) => {
      await getAplicExecucaoVistoriaPedidoLigacaoSolicitacao().decidir(id, { isExecucao: true });
      await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().aprovar(id, { ligacaoEfetuadaVistoria: sim });
    },
    recusa: /^A ligação.* "Detalhamento" com "Ligação efetuada na vistoria" desligado\.$/,
    // The inspection stays approved and just the flag is switched off, which is why this refusal
    // points to "Detalhamento" and not to the bulletin.
    desfazer: ({ id }) =>
      getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().aprovar(id, { ligacaoEfetuadaVistoria: nao }),
  },
  {
    feito: 'the exchange of a meter that was ordered',
    origem: Origem.AfericaoTrocaMedicaoEmLaboratorio,
    // Here the exchange is the service itself, so cancelling its decision takes it back. The next
    // case has no such decision and is undone through its own menu entry.
    fazer: async ({ id, trocar }) => {
      await getAplicTrocaMedidorSolicitacao().decidir(id, { isExecucao: true });
      await trocar();
    },
    recusa: /^A troca.* o boletim\.$/,
    desfazer: ({ id }) => getAplicTrocaMedidorSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'the exchange of a meter beside the service',
    origem: Origem.Outros,
    fazer: ({ trocar }) => trocar(),
    recusa: /^A troca.* "Lançar Troca de Medidor" com/,
    desfazer: ({ id }) => getAplicTrocaMedidor().lancar(id, { medidorTrocado: nao }),
  },
])('neither a reversal nor the office hides $feito: the crew takes it back first', async caso => {
  const recebida = await receber(caso.origem);
  const recusar = async () => {
    // Asks both sides and demands the same answer, so the three calls below cover the reversal and
    // the office alike.
    const recusa = await recusaDoEstorno(recebida.ordem);
    expect(await recusarResgate()).toBe(recusa);
    return recusa;
  };
  // Shows that the order is not refused from the start, so a later refusal can come from nothing
  // but the work recorded in between.
  expect(await recusar()).toBeUndefined();
  await caso.fazer(recebida);
  expect(await recusar()).toMatch(caso.recusa);
  await caso.desfazer(recebida);
  // Following the advice must be enough: a refusal that stayed would leave the crew with no way to
  // go on.
  expect(await recusar()).toBeUndefined();
});

test('what this crew has no way to take back refuses no reversal, and the office hears only that it concludes', async () => {
  // The two sides differ here: the reversal goes ahead, while the office is told that the service
  // has to be concluded.
  const semSaida = async ({ ordem }: Recebida) => {
    expect(await recusaDoEstorno(ordem)).toBeUndefined();
    expect(await recusarResgate()).toBe('A troca do medidor já foi informada. Conclua o serviço.');
  };
  // An outsourced crew's menu doesn't offer the exchange, but its inspection may have brought one along.
  await consultar(`UPDATE EQUIPES SET TIPO = ${EnumTipoEquipeServico.Tercerizado}`);
  const vistoria = await receber(Origem.VistoriaUc);
  // Records the exchange alone, without a word of it in the inspection's results, so the crew has
  // no screen on which to undo it.
  await vistoria.trocar();
  await semSaida(vistoria);
  // Now the inspection's results tell of the exchange as well. That gives the crew a place to take
  // it back, so both sides refuse and point to the bulletin.
  await getAplicVistoriaAlteracaoCargaSolicitacao().gravar(vistoria.id, {
    gerarTrocaMedidor: sim,
    medidorTrocaNaVistoria: sim,
  });
  expect(await recusaDoEstorno(vistoria.ordem)).toMatch(/^A troca.* o boletim\.$/);
  expect(await recusarResgate()).toMatch(/^A troca.* o boletim\.$/);
});

test('an exchange that was announced needs its meters, unless a bulletin tells of them or the menu no longer offers it', async () => {
  const { ordem, id } = await receber(Origem.AfericaoTrocaMedicaoEmLaboratorio);
  // Announces the exchange without recording a meter, which is the gap that faltaMedidorNovo
  // reports.
  await getAplicTrocaMedidor().lancar(id, { medidorTrocado: sim });
  expect(await faltaMedidorNovo(ordem)).toBe(true);
  // Changed on the object in memory, which is what faltaMedidorNovo receives. Without a unit code
  // nothing is reported as missing.
  ordem.solicitacao.codigoUc = null;
  expect(await faltaMedidorNovo(ordem)).toBe(false);
  // Put back, so that the next false comes from the cancelled decision and not from the missing
  // code.
  ordem.solicitacao.codigoUc = 100007;
  await getAplicTrocaMedidorSolicitacao().decidir(id, CANCELADO);
  expect(await faltaMedidorNovo(ordem)).toBe(false);
});

test('the office takes no order back whose term the customer may have signed', async () => {
  const { ordem, id, trocar } = await receber(Origem.Outros);
  const imprimir = (codigo: number, tipo: EnumTipoLogImpressao) =>
    getAplicLogsImpressao().adicionarNovo('', codigo, tipo);
  const termos = getAplicTermoNotificacaoSolicitacoes();
  // A stored term is not enough to stop the office; it must have been printed for this order.
  await termos.gravar(id, {});
  await imprimir(ordem.id, EnumTipoLogImpressao.APR);
  // Neither print counts: the one before is of another kind, and this one belongs to another
  // order. The office is therefore still free to take the order back.
  await imprimir(2999, EnumTipoLogImpressao.TermoNotificacao);
  expect(await recusarResgate()).toBeUndefined();
  await imprimir(ordem.id, EnumTipoLogImpressao.TermoNotificacao);
  expect(await recusarResgate()).toMatch(/^O termo de notificação já foi impresso\./);
  // The printed term binds the office alone; the crew's own reversal is not refused.
  expect(await recusaDoEstorno(ordem)).toBeUndefined();
  await trocar();
  // With both present, the exchange is named before the term.
  expect(await recusarResgate()).toMatch(/^A troca do medidor/);
  await getAplicEstorno().estornoAtendimentoEncaminhamento(ordem.id);
  // After the reversal neither the exchange nor the printed term holds the office back.
  expect(await recusarResgate()).toBeUndefined();
});
