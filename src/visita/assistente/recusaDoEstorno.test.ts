/*
 * Records work of the crew through the atendimento services and checks when recusaDoEstorno holds
 * back the reversal of an order. Each row of the table pairs an origin with a way to record work,
 * the message expected and the way to take the work back, and one shared body runs them all. The
 * second test narrows the exits open to the crew and expects a refusal only while one of them
 * leads back. The database is opened once and emptied before each test, so no row sees the records
 * of another.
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
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from '@/atendimento/vistoriaUc/resultados';
import {
  getAplicVistoriaUcSolicitacao,
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
} from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import {
  EnumMedidoresRetirados,
  EnumSimNaoString,
  EnumSituacaoReligacao,
  EnumSituacaoSuspensao,
  EnumSolicitacoesOrigem as Origem,
} from '@/enums';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco, esvaziarBanco } from '@/testes/banco';

import { recusaDoEstorno } from './recusaDoEstorno';

const { sim, nao } = EnumSimNaoString;
/**
 * cortouOuReligou looks for the record of a cut and not at this decision, so the rows for cuts
 * also prove that cancelling makes that record go.
 */
const CANCELADO = { isExecucao: false };
/**
 * Both ends are anchored: the start tells what was done, the end tells the exit that the crew is
 * sent to.
 */
const CORTE = /^O corte ou a religação.* o boletim\.$/;
/**
 * With both exits open, a missing refusal can't be put down to a crew without a way back.
 */
const TODAS = { boletim: true, menu: true };

async function receber(origem: Origem) {
  const { solicitacao } = await receberOrdem({ origem });
  // A function and not a call, so that the exchange is recorded only when a test asks for it. It
  // keeps the whole order, which retirar takes instead of the id.
  const trocar = () =>
    getAplicTrocaMedidor().retirar(solicitacao, {
      medidorRetirado: sim,
      novoMedidorInstaladoRetirada: nao,
      medidoresRetirados: EnumMedidoresRetirados.MedidorConsumo,
    });
  return { solicitacao, id: solicitacao.id, trocar };
}
type Recebida = Awaited<ReturnType<typeof receber>>;

beforeAll(abrirBanco);
beforeEach(esvaziarBanco);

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
    // An empty record is enough: the check compares it with null and reads none of its fields.
    fazer: ({ id }) => getAplicSuspensaoFornecimentoSolicitacao().gravar(id, {}),
    recusa: CORTE,
    desfazer: ({ id }) => getAplicExecucaoSuspensaoSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'a reconnection',
    origem: Origem.PedidoReligacao,
    // No cut is on record here, so the check has to go on to the reconnection.
    fazer: ({ id }) => getAplicReligacaoSolicitacao().gravar(id, {}),
    recusa: CORTE,
    desfazer: ({ id }) => getAplicReligacaoUnidadeConsumidoraSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'a cut where nobody gave access',
    origem: Origem.VistoriaUc,
    // Each of the four inspection rows marks the cut in a different result under its own field,
    // and the refusal has to find it in all of them.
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
    fazer: async ({ id }) => {
      // The decision is needed as well as the conclusion: ligou returns false at once unless
      // isExecucao is true.
      await getAplicExecucaoPedidoLigacaoSolicitacao().decidir(id, { isExecucao: true });
      await getAplicPedidoLigacaoConclusaoSolicitacao().gravar(id, {});
    },
    recusa: /^A ligação.* o boletim\.$/,
    // A rejection leaves a decision on file, so the refusal can lapse only because ligou looks at
    // isExecucao and not at the mere presence of a record.
    desfazer: ({ id }) => getAplicExecucaoPedidoLigacaoSolicitacao().reprovar(id, {}),
  },
  {
    feito: 'a connection made during its inspection',
    origem: Origem.VistoriaLigacaoNova,
    fazer: async ({ id }) => {
      // ligou reads the decision through the service of the connection request, so this row also
      // relies on the inspection's decision being found there.
      await getAplicExecucaoVistoriaPedidoLigacaoSolicitacao().decidir(id, { isExecucao: true });
      await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().aprovar(id, { ligacaoEfetuadaVistoria: sim });
    },
    recusa: /^A ligação.* o boletim\.$/,
    desfazer: ({ id }) => getAplicExecucaoVistoriaPedidoLigacaoSolicitacao().reprovar(id, {}),
  },
  {
    feito: 'the exchange of a meter that was ordered',
    origem: Origem.AfericaoTrocaMedicaoEmLaboratorio,
    // This origin means that the exchange was the order itself. The menu is then passed over,
    // although it is open, and the message names the boletim.
    fazer: ({ trocar }) => trocar(),
    recusa: /^A troca.* o boletim\.$/,
    desfazer: ({ id }) => getAplicTrocaMedidorSolicitacao().decidir(id, CANCELADO),
  },
  {
    feito: 'the exchange of a meter beside the service',
    origem: Origem.Outros,
    // With any other origin and the menu open, the message points to the menu entry instead, hence
    // the different pattern.
    fazer: ({ trocar }) => trocar(),
    recusa: /^A troca.* "Lançar Troca de Medidor" com/,
    desfazer: ({ id }) => getAplicTrocaMedidor().lancar(id, { medidorTrocado: nao }, false),
  },
])('no reversal hides $feito: the crew takes it back first', async caso => {
  const recebida = await receber(caso.origem);
  // Called anew for each check, so that it reads what is stored at that moment.
  const recusar = () => recusaDoEstorno(recebida.solicitacao, TODAS);
  // Without this first check, a row could pass on an order that was refused before the crew did
  // anything.
  expect(await recusar()).toBeUndefined();
  await caso.fazer(recebida);
  expect(await recusar()).toMatch(caso.recusa);
  await caso.desfazer(recebida);
  expect(await recusar()).toBeUndefined();
});

test('what the crew has no way to take back refuses no reversal', async () => {
  const pedida = await receber(Origem.AfericaoTrocaMedicaoEmLaboratorio);
  await pedida.trocar();
  // The exchange is on record, but an ordered one can be taken back only through the boletim, and
  // that exit is shut.
  expect(await recusaDoEstorno(pedida.solicitacao, { boletim: false, menu: true })).toBeUndefined();

  // An outsourced crew's menu doesn't offer the exchange, but its inspection may have brought one along.
  await esvaziarBanco();
  const vistoria = await receber(Origem.VistoriaUc);
  const recusar = () => recusaDoEstorno(vistoria.solicitacao, { boletim: true, menu: false });
  await vistoria.trocar();
  // The order didn't ask for the exchange and no load change result claims it, so cancelling the
  // boletim wouldn't take it back.
  expect(await recusar()).toBeUndefined();
  // Now the inspection accounts for the exchange. The same order with the same exits goes from no
  // refusal to one that names the boletim.
  await getAplicVistoriaAlteracaoCargaSolicitacao().gravar(vistoria.id, {
    gerarTrocaMedidor: sim,
    medidorTrocaNaVistoria: sim,
  });
  expect(await recusar()).toMatch(/^A troca.* o boletim\.$/);
});
