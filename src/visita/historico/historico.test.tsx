/*
 * Checks the history of a work order at two levels: the flags that lerHistorico computes, and what
 * the page shows once its cards are opened. The tests store records through the application's own
 * services, or by SQL where a row is merely needed as a background, and then compare both levels.
 * They share one order number and start from an emptied database with a crew formed. Flags are
 * compared by position, so the expected arrays follow the order of the assembled steps.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react';

import {
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicReligacaoUnidadeConsumidoraSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { getAplicInicioAtendimentoEncaminhamento } from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { EnumOperacaoEnvio as Operacao, EnumSolicitacoesOrigem as Origem, EnumTipoEquipto } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { concluirAtendimento, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { getAplicEstorno } from '@/visita/estorno';

import { DetalhesHistoricoSolicitacoes } from './DetalhesHistoricoSolicitacoes';
import { lerHistorico } from './historico';

const ORDEM = 3001;

/**
 * Unmounts the page before opening it again, because a test may call this twice and two pages
 * would give the queries double matches. The heading it waits for lies inside Leitura, next to the
 * steps.
 */
async function abrir() {
  cleanup();
  const route = { key: '', name: '', params: { codigoEncaminhamento: ORDEM } };
  abrirTela(<DetalhesHistoricoSolicitacoes route={route} />);
  await screen.findByText('Etapas executadas');
}

/**
 * Waits for the field to exist, not for its value to be loaded. That is why the first look into a
 * freshly opened card is wrapped in waitFor, while later ones in the same card can read directly.
 */
const valor = async (rotulo: string, qual = 0) =>
  (await screen.findAllByLabelText<HTMLInputElement>(rotulo))[qual].value;
/**
 * Reads the history anew from the database, so it reflects a change at once, without the page
 * being opened again.
 */
const feitas = async () => (await lerHistorico(ORDEM)).etapas.map(({ feita }) => feita);

beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
});

test('an ordinary order shows the way, the outcome, and what the server has got of it', async () => {
  await receberOrdem({ origem: Origem.Consumidor });
  // Kept to show at the end that looking at the history leaves the wizard's steps untouched.
  const { etapas } = getEstado().getState();
  await concluirAtendimento(ORDEM, { observacao: 'Poste trocado', cobrarVisitaTecnica: true });
  await consultar(`INSERT INTO SERV_EFETUADOS_CLAS (ID) VALUES (1)`);
  await consultar(
    `INSERT INTO SERVICOS_EFETUADOS (ID, NOME, IDCLASSIFICACAO) VALUES (4, 'Troca de poste', 1)`,
  );
  await consultar(`INSERT INTO SERVICOS_EFETUADOS_EXECUCAO (ID_SERVICO_EFETUADO, ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO)
    SELECT 4, ID FROM EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO`);
  // A crew's formation may have the order's number: it is none of its steps.
  const queue = getAplicComunicacaoApi();
  // Both rows carry the order's number. FormacaoEquipes is not among the operations lerHistorico
  // asks for, so just the conclusion may appear in the list.
  for (const operacao of [Operacao.FormacaoEquipes, Operacao.ConclusaoSolicitacao]) {
    await queue.adicionarNovo(ORDEM, operacao);
  }
  await consultar('UPDATE LOG_COMUNICACAO_ENVIO_API SET SITUACAO = 2');
  // Queued after the update, so this row keeps the state it was entered with. Its operation is one
  // that lerHistorico accepts; its state alone keeps it out of the list.
  await queue.adicionarNovo(ORDEM, Operacao.EstornoDeAtendimento);

  await abrir();
  // Here the steps are the journey, the conclusion and the departure. "Recebimento" below has no
  // row in the queue: lerHistorico puts it in front itself.
  expect(await feitas()).toEqual([true, true, true]);
  expect((await lerHistorico(ORDEM)).executadas.map(({ status }) => status)).toEqual([
    'Recebimento',
    'Conclusão solicitação',
  ]);

  await apertar('Deslocamento');
  await apertar('Partida');
  await apertar('Chegada ao local');
  await waitFor(async () => expect(await valor('Quilometragem final')).toBe('1010'));
  expect([await valor('Data da saída'), await valor('Hora da saída')]).toEqual(['02/03/2026', '09:00']);
  // Closes the card, so that the press after the reversal opens it again.
  await apertar('Deslocamento');

  await apertar('Conclusão');
  await waitFor(async () => expect(await valor('Observação')).toBe('Poste trocado'));
  expect(screen.getByRole<HTMLInputElement>('switch', { name: 'Cobrar visita técnica ?' })).toMatchObject({
    checked: true,
    disabled: true,
  });
  await apertar('Serviços efetuados');
  await screen.findByText('Troca de poste');
  // Compares by identity: the page must not replace the steps in the shared state, even with equal
  // ones.
  expect(getEstado().getState().etapas).toBe(etapas);

  // With the start taken back, the reopened card must read its records again and show an empty
  // field, not the value it had before.
  await act(() => getAplicInicioAtendimentoEncaminhamento().estornar(ORDEM));
  await apertar('Deslocamento');
  await apertar('Partida');
  expect(await valor('Quilometragem inicial')).toBe('');
});

test('an outage shows where it began, once the crew has confirmed it', async () => {
  const { codigoZTSolicitacao: request } = await receberOrdem({
    origem: Origem.Consumidor,
    quedaEnergia: true,
  });
  await abrir();
  expect(await feitas()).toEqual([false, false, false, false, false]);
  await apertar('Confirmar PDF');
  // Makes sure the form has been filled before the absence of a field is checked, as queryBy does
  // not wait and would pass on a card still loading.
  await waitFor(async () => expect(await valor('Data')).not.toBe(''));
  expect(screen.queryByLabelText('Tensão fato gerador')).toBeNull();

  await getAplicPdfSolicitacao().gravar(request, {
    tipoEquipto: EnumTipoEquipto.Alimentador,
    codigoAlimentador: 1,
    codigoSubestacao: '',
    tensaoNominalPdf: 13800,
    horaConfirmacaoPdf: new Date(2026, 2, 3, 7, 5),
    quedaEnergia: 'S',
  });
  await abrir();
  // One record turns two flags: confirming the PDF and entering the operations are both judged by
  // lerPdf. The operations step therefore counts as done before the first operation is saved
  // below.
  expect(await feitas()).toEqual([false, true, true, false, false]);
  await apertar('Confirmar PDF');
  await waitFor(async () => expect(await valor('Tensão fato gerador')).toBe('13800'));
  // Months count from 0 in the Date above, so its 2 is shown as 03.
  expect([await valor('Data'), await valor('Hora')]).toEqual(['03/03/2026', '07:05']);

  const switched = {
    codigoZtSolicitacao: request,
    tipoEquipto: EnumTipoEquipto.Transformador,
    codigoRegiaoIt: 12,
  };
  const operations = getAplicManobrasSolicitacaoConclusao();
  await operations.salvar({ ...switched, codigoItransfor: 3456, dataInicial: new Date(2026, 2, 3, 8) });
  // Marked as excluded, so it must be missing from the card. Its text would end in 99, which is
  // what the last query looks for.
  await operations.salvar({ ...switched, codigoItransfor: 99, excluir: 'S' });
  await apertar('Lançar manobras');
  await screen.findByText('Transformador - 12-3456');
  expect(screen.queryByText(/99$/)).toBeNull();
});

/**
 * Both services follow the same pattern: a decision, then a record with the details. The functions
 * are kept uncalled, so the services are fetched inside the test, after the database has been
 * opened.
 */
const cortes = [
  {
    kind: 'a suspension',
    order: { origem: Origem.Suspensao },
    decision: getAplicExecucaoSuspensaoSolicitacao,
    record: getAplicSuspensaoFornecimentoSolicitacao,
    cancelled: 'Suspensão de fornecimento cancelado.',
  },
  {
    kind: 'a reconnection',
    order: { origem: Origem.PedidoReligacao },
    decision: getAplicReligacaoUnidadeConsumidoraSolicitacao,
    record: getAplicReligacaoSolicitacao,
    cancelled: 'Religação de unidade consumidora cancelada.',
  },
];

test.each(cortes)('$kind shows its details, or that it was cancelled', async cut => {
  const { codigoZTSolicitacao: request } = await receberOrdem(cut.order);
  // Takes positions 1 and 2, the decision and the details, and leaves out the journey before them
  // and what follows.
  const detalhamento = async () => (await feitas()).slice(1, 3);
  expect(await detalhamento()).toEqual([false, false]);
  await cut.decision().gravar(request, { isExecucao: true });
  // A decision to carry out the service is not enough for the second flag: the details have no
  // record yet.
  expect(await detalhamento()).toEqual([true, false]);
  await cut
    .record()
    .gravar(request, { localCorte: 2, leituraMedidor: 1234.5, lacreDeixado: 77, faseCorte: 'AB' });
  expect(await detalhamento()).toEqual([true, true]);

  await abrir();
  await apertar('Detalhamento');
  await waitFor(async () => expect(await valor('Leitura do medidor')).toBe('1234.5'));
  expect(await valor('Lacre deixado')).toBe('77');
  await screen.findByText('Disjuntor');

  await cut.decision().decidir(request, { isExecucao: false, isCancelamentoDefinitivo: true });
  // Now the decision itself answers for the details. As it is a definitive cancellation,
  // lerHistorico returns it without looking for a record.
  expect(await detalhamento()).toEqual([true, true]);
  await abrir();
  await apertar('Detalhamento');
  await screen.findByText(cut.cancelled);
  await apertar('Confirmar boletim');
  const definitive = { name: 'Cancelamento Definitivo' };
  expect((await screen.findByRole<HTMLInputElement>('switch', definitive)).checked).toBe(true);
});

test('what hangs on a request shows with the order that set off last, and with no other', async () => {
  const { codigoZTSolicitacao: request } = await receberOrdem({ origem: Origem.Suspensao });
  await concluirAtendimento(ORDEM);
  await getAplicExecucaoSuspensaoSolicitacao().gravar(request, { isExecucao: true });
  await getAplicSuspensaoFornecimentoSolicitacao().gravar(request, { lacreDeixado: 77 });
  expect(await feitas()).toEqual([true, true, true, true, true]);

  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO) VALUES (3002, ${request})`);
  // A second order for the same request changes nothing as long as it has not set off.
  expect(await feitas()).toEqual([true, true, true, true, true]);
  await getAplicInicioAtendimentoEncaminhamento().salvar({
    codigoEncaminhamento: 3002,
    codigoFormacaoEquipe: 8,
  });
  // Once 3002 has started, the decision and the details no longer count for 3001. The journey, the
  // conclusion and the departure stay true because their records are looked up by the order's own
  // id.
  expect(await feitas()).toEqual([true, false, false, true, true]);
  await abrir();
  await apertar('Detalhamento');
  // The card opens but has no content, so neither the details nor the notice of a cancellation may
  // be found.
  expect(screen.queryByLabelText('Lacre deixado')).toBeNull();
  expect(screen.queryByText('Suspensão de fornecimento cancelado.')).toBeNull();
});

test('a conclusion that another decision has emptied counts as none', async () => {
  const ordem = await receberOrdem({ origem: Origem.Suspensao });
  await concluirAtendimento(ORDEM, { observacao: 'Portão' });
  // Changes the decision after the order was concluded, which is what empties the conclusion.
  await getAplicExecucaoAtendimentoEncaminhamento().trocarDecisao(
    ordem,
    getAplicExecucaoSuspensaoSolicitacao,
    decisao => decisao.decidir(ordem.codigoZTSolicitacao, { isExecucao: false }),
  );
  // Goes through recuperarConclusao, just as the history does for its conclusion step, so the two
  // must agree.
  expect(await getAplicEstorno().foiExecutado(ORDEM)).toBe(false);
  await abrir();
  await apertar('Conclusão');
  expect(await valor('Observação')).toBe('');
  // The decision is stored, hence the second true. It is no definitive cancellation and there is
  // no record of a cut, so the details are false, and the emptied conclusion is false as well.
  expect(await feitas()).toEqual([true, true, false, false, true]);
});

test('what cannot be read is said, and can be read again', async () => {
  await receberOrdem({ origem: Origem.Consumidor });
  await abrir();
  // Fails the first read and no more, so the retry below reaches the real method.
  jest
    .spyOn(getAplicExecucaoAtendimentoEncaminhamento(), 'recuperarUltimaExecucaoAtendimentoPorEncaminhamento')
    .mockRejectedValueOnce(new Error('ocupado'));
  await apertar('Conclusão');
  await screen.findByText('ocupado');
  await apertar('Ok');
  await apertar('Tentar novamente');
  await screen.findByText('Continuidade de obra');
});
