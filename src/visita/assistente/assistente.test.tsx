/*
 * Checks the order wizard against a real local database and the app's own store, mostly by
 * pressing what the crew would press. The tests cover where the steps resume, what happens to
 * unsaved corrections, when a reversal is refused or confirmed, and when the expired deadline is
 * asked about. Records are written through the services before the wizard opens, since it derives
 * its state from them on opening. The store outlives a single drawing of the screen, which several
 * tests use to imitate a new session.
 */
import { act, screen, waitFor } from '@testing-library/react';

import { concluir, setActiveTypeStep, setLastStep, setNextStep } from '@/atendimento/acoesEtapas';
import { getAplicTrocaMedidorSolicitacao } from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicExecucaoSuspensaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { getAplicTermoNotificacaoSolicitacoes } from '@/atendimento/termoNotificacao/termoNotificacao';
import { ModalOptions } from '@/componentes/ModalOptions';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumEtapaEncaminhamento,
  EnumEtapas,
  EnumFluxoEtapas,
  EnumSituacaoEncaminhamento,
  EnumSolicitacoesOrigem,
  EnumStatusChegadaLocal,
  EnumTipoEquipeServico,
  EnumTipoEtapa,
  EnumTipoLogImpressao,
} from '@/enums';
import { getEstado } from '@/estado/estado';
import { etapasMontadas } from '@/estado/fatias';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';
import { getRepEncaminhamentos } from '@/services/encaminhamentos/repEncaminhamentos';
import {
  abrirAssistente,
  concluirAtendimento,
  formarEquipe,
  importar,
  receberOrdem,
  SERVICO,
} from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar } from '@/testes/tela';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';
import { getAplicEstorno } from '@/visita/estorno';

// One connection serves all the tests. Emptying it and forming the crew again before each one
// keeps records from leaking into the next.
beforeAll(abrirBanco);
beforeEach(async () => {
  await esvaziarBanco();
  await formarEquipe();
});

describe('the steps of an order under way', () => {
  const CHAMADO = { origem: EnumSolicitacoesOrigem.Outros };
  // Replaces the steps that the device keeps and says which order they belong to. Unless others
  // are given, the steps stay as they are and just change owner.
  const manter = (codigo: number | undefined, RequestSteps = getEstado().getState().etapas.RequestSteps) =>
    getEstado().dispatch(etapasMontadas(codigo as number, RequestSteps));
  // Asks for the conclusion, so a test that ends at another step proves that the wizard has worked
  // out its own place.
  const abrir = (ordem: Encaminhamento) =>
    abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);

  test('where the device has those of another order, they go on after the last one that is recorded', async () => {
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
    const { id: codigoEncaminhamento, solicitacao } = ordem;
    const marco = { codigoEncaminhamento, codigoFormacaoEquipe: 8, dataHora: new Date() };
    const chegadas = getAplicChegadaLocalAtendimentoEncaminhamento();
    // A reversed arrival is on record from the start. It mustn't count: after the departure is
    // saved, the first row still expects ChegadaInicio.
    await chegadas.salvar({ ...marco, status: EnumStatusChegadaLocal.Estornado });
    const execucoes = getAplicExecucaoAtendimentoEncaminhamento();
    // The rows build on each other and their order matters: each adds a record to those before and
    // names the step that must follow. In the last row the conclusion is written again without
    // services, and the wizard returns to Conclusao although the final departure is already
    // stored.
    const registros: [() => Promise<unknown>, EnumEtapas][] = [
      [() => getAplicInicioAtendimentoEncaminhamento().salvar(marco), EnumEtapas.ChegadaInicio],
      [() => chegadas.salvar(marco), EnumEtapas.Apr],
      [() => getAplicPdfSolicitacao().gravar(solicitacao.id, {}), EnumEtapas.Manobras],
      // So another decision leaves a conclusion.
      [() => execucoes.salvar({ codigoEncaminhamento }), EnumEtapas.Manobras],
      [
        () => execucoes.execucaoAtendimentoEncaminhamento(codigoEncaminhamento, {}, [SERVICO]),
        EnumEtapas.PartidaFinal,
      ],
      [() => getAplicSaidaLocalAtendimentoEncaminhamento().salvar(marco), EnumEtapas.ChegadaFinal],
      [() => execucoes.execucaoAtendimentoEncaminhamento(codigoEncaminhamento, {}, []), EnumEtapas.Conclusao],
    ];
    for (const [gravar, seguinte] of registros) {
      await gravar();
      // Gives the kept steps to another order again in each round. Otherwise the steps restored in
      // the round before would be taken up, and the records wouldn't be consulted.
      manter(2999);
      const tela = await abrir(ordem);
      await screen.findByText('Deslocamento');
      expect(getEstado().getState().etapas.ActiveStep).toBe(seguinte);
      // Without this the next round would find two wizards on the page, and findByText accepts
      // just one match.
      tela.unmount();
    }
  });

  test('where the device has none, they show once it can be read', async () => {
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
    const inicios = getAplicInicioAtendimentoEncaminhamento();
    // Fails a single time, so the press on "Tentar novamente" reaches the real method and
    // succeeds.
    jest.spyOn(inicios, 'recuperarAtivo').mockRejectedValueOnce(new Error('ocupado'));
    // The steps belong to this very order but the list is empty, so there is nothing to go on with
    // except the records.
    manter(ordem.id, []);
    await abrir(ordem);
    await screen.findByText('ocupado');
    await apertar('Tentar novamente');
    await screen.findByText('Deslocamento');
  });

  test.each<[string, (ordem: Encaminhamento) => Promise<unknown>]>([
    ['is reversed', ({ id }) => getAplicEstorno().estornoAtendimentoEncaminhamento(id)],
    [
      'ends with an order that the back office takes back and sends anew',
      async ({ id }) => {
        // The first import brings order 3002 and names this one as taken back; the second sends
        // this one anew under its old code.
        await importar(CHAMADO, [{ codigoEncaminhamento: 3002, codigoEncaminhamentoResgate: id }]);
        await importar(CHAMADO, [{ codigoEncaminhamento: id }]);
      },
    ],
  ])('begin anew once the visit %s, also if the device keeps none of the next one', async (_, terminar) => {
    const ordem = await receberOrdem(CHAMADO);
    await getAplicInicioAtendimentoEncaminhamento().salvar({
      codigoEncaminhamento: ordem.id,
      codigoFormacaoEquipe: 8,
      dataHora: new Date(),
    });
    // The departure is recorded and two groups are marked as done, so a wizard that kept anything
    // of this visit wouldn't start at PartidaInicio.
    for (const feito of [EnumTipoEtapa.Deslocamento, EnumTipoEtapa.AprNumeroVinculado]) await concluir(feito);
    await terminar(ordem);
    await abrir(ordem);
    await screen.findByText('Deslocamento');
    expect(getEstado().getState().etapas.ActiveStep).toBe(EnumEtapas.PartidaInicio);
  });

  test('go on where they were if an earlier version has kept them', async () => {
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
    // The steps are kept without an order's code. Opening at the conclusion must then still show
    // its field, "Observação".
    manter(undefined);
    await abrir(ordem);
    await screen.findByLabelText('Observação');
  });
});

// Two kinds of card are tried, one with a text and one with a number. The columns are the card,
// its field, and the step and group at which the wizard opens.
test.each([
  ['Conclusão', 'Observação', EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao],
  ['Partida', 'Quilometragem inicial', EnumEtapas.PartidaInicio, EnumTipoEtapa.Deslocamento],
])(
  'a correction in a finished card outlives the session, until the crew closes the card: %s',
  async (cartao, campo, etapa, tipo) => {
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
    await concluirAtendimento(ordem.id);
    for (const feito of [EnumTipoEtapa.Deslocamento, EnumTipoEtapa.Conclusao]) await concluir(feito);
    const valor = async () => (await screen.findByLabelText<HTMLInputElement>(campo)).value;
    // Presses the card just when its field isn't there, since a press on an open card would close
    // it.
    const abrirSecao = async () => screen.queryByLabelText(campo) ?? apertar(cartao);

    const antes = await abrirAssistente(ordem, etapa, tipo);
    await abrirSecao();
    // The stored value, read before the correction, is what must come back at the end.
    const gravado = await valor();
    await digitar(campo, '1234');
    // The screen goes away without the card being closed, as when the session ends.
    antes.unmount();

    await abrirAssistente(ordem, etapa, tipo);
    expect(await valor()).toBe('1234');
    // Moving to the step whose turn it is closes the finished card, and this is what discards the
    // correction. Opening the card again must show the stored value and not 1234.
    await act(async () => getEstado().dispatch(setLastStep()));
    expect(screen.queryByLabelText(campo)).toBeNull();
    await act(async () => getEstado().dispatch(setActiveTypeStep(etapa, tipo)));
    await abrirSecao();
    expect(await valor()).toBe(gravado);
  },
);

// The same correction is dropped in two ways: by closing the section that holds the field, or by
// closing the whole card around it.
test.each(['Retirada do medidor', 'Detalhamento'])(
  'a correction in a finished section goes with the card that the crew closes: %s',
  async cartao => {
    await getAplicParametrosComerciais().salvar({ lancarResultadoBoletim: true });
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.AfericaoTrocaMedicaoEmLaboratorio });
    await getAplicTrocaMedidorSolicitacao().decidir(ordem.solicitacao.id, { isExecucao: true });
    await abrirAssistente(ordem, EnumEtapas.RetiradaMedidor, EnumTipoEtapa.Detalhamento);
    // Moves past the removal of the meter, which makes its section a finished one that the crew
    // can reopen.
    await act(async () => getEstado().dispatch(setNextStep(EnumFluxoEtapas.SeguirEtapa)));

    await apertar('Retirada do medidor');
    await digitar('Leitura, Consumo', '1234');
    await apertar(cartao);
    expect(screen.queryByLabelText('Leitura, Consumo')).toBeNull();
    await apertar(cartao);
    // After the whole card was closed, opening it may leave the section shut, so it is pressed
    // just when the field is still missing.
    if (!screen.queryByLabelText('Leitura, Consumo')) await apertar('Retirada do medidor');
    // The field is back at 0, the value it has without the correction.
    expect((await screen.findByLabelText<HTMLInputElement>('Leitura, Consumo')).value).toBe('0');
  },
);

const { Pendente, Execucao } = EnumEtapaEncaminhamento;

/**
 * Stops at the question, so that the test gives the answer itself.
 */
const peloMenu = async () => {
  // The wizard just calls the shared ModalOptions instance. Without this separate drawing there
  // would be no menu to press.
  abrirTela(<ModalOptions ref={ModalOptions.getInstance()} />);
  await apertar('Mais opções');
  await apertar('Estornar', 'menuitem');
  await screen.findByText(/Deseja estornar/);
};
/**
 * "Não" refuses to continue with the cut, which leads to the question about the reversal. That one
 * is left open for the test to answer.
 */
const peloPrazo = async () => {
  await screen.findByText(/prazo de execução do corte está expirado/);
  await apertar('Não');
  await screen.findByText(/Será realizado o estorno/);
};

// The first row has to take the menu: its deadline has expired too, but a concluded order isn't
// asked about it. The second has an open manoeuvre and no cut, so the deadline question does
// appear.
test.each<[string, RegExp, () => Promise<void>, (ordem: Encaminhamento) => Promise<unknown>]>([
  ['was carried out', /Estorno só permitido/, peloMenu, ({ id }) => concluirAtendimento(id)],
  [
    'has left a switch open',
    /Encerre ou exclua as manobras/,
    peloPrazo,
    ({ solicitacao: { id } }) =>
      getAplicManobrasSolicitacaoConclusao().salvar({ codigoZtSolicitacao: id, dataInicial: new Date() }),
  ],
])('a service that %s is not reversed, whichever way leads there', async (_, recusa, pedir, trabalhar) => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao, prazo: -30 });
  await trabalhar(ordem);
  // Counts the orders that are beyond the first stage. A reversal would take this one back, so 1
  // after the refusal means that nothing was undone.
  const abertas = async () => (await consultar('SELECT 1 FROM ENCAMINHAMENTOS WHERE ETAPA > 0')).length;

  await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
  await pedir();
  await apertar('Sim');
  await screen.findByText(recusa);
  expect(await abertas()).toBe(1);
});

// The two rows differ in the way in and in the last answer: "Não" must leave the order in
// Execucao, "Sim" must bring it back to Pendente.
test.each([
  ['the menu', undefined, peloMenu, 'Não', Execucao],
  ['an expired cut', -30, peloPrazo, 'Sim', Pendente],
])(
  'a reversal from %s that takes a printed term along is asked for once more',
  async (_, prazo, pedir, resposta, etapa) => {
    const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao, prazo });
    await getAplicTermoNotificacaoSolicitacoes().gravar(ordem.solicitacao.id, {});
    // The term alone isn't enough for this case: the log entry marks it as printed.
    await getAplicLogsImpressao().adicionarNovo('', ordem.id, EnumTipoLogImpressao.TermoNotificacao);
    await abrirAssistente(ordem, EnumEtapas.Conclusao, EnumTipoEtapa.Conclusao);
    await pedir();
    await apertar('Sim');
    await screen.findByText(/o estorno apaga o termo/);
    await apertar(resposta);
    await waitFor(() => expect(screen.queryByText(/o estorno apaga o termo/)).toBeNull());
    // The reversal goes on after the question has closed, so the stored stage is read repeatedly
    // until it matches.
    await waitFor(async () =>
      expect(await getRepEncaminhamentos().recuperarPorId(ordem.id)).toMatchObject({ etapa }),
    );
  },
);

// The number is how often the question must show, followed by the stage of the order and what is
// recorded beforehand. The same cut gives 1 in Pendente, where it belongs to an earlier visit, and
// 0 in Execucao.
test.each<
  [string, number, EnumEtapaEncaminhamento, { cortada?: boolean; concluida?: boolean; auxilio?: boolean }]
>([
  ['is asked about a cut still to be made', 1, Execucao, {}],
  ['is asked whatever an earlier visit has cut', 1, Pendente, { cortada: true }],
  ['is not asked about a cut that it has made', 0, Execucao, { cortada: true }],
  ['is not asked once it has concluded without a cut', 0, Execucao, { concluida: true }],
  ['is not asked about a cut that another crew makes', 0, Execucao, { auxilio: true }],
])('after the deadline a crew %s', async (_, perguntas, etapa, { cortada, concluida, auxilio }) => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao, prazo: -30, auxilio });
  await getRepEncaminhamentos().atualizar(ordem.id, { etapa });
  const cortes = getAplicSuspensaoFornecimentoSolicitacao();
  if (cortada) await cortes.gravar(ordem.solicitacao.id, {});
  if (concluida) await concluirAtendimento(ordem.id);
  await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
  await screen.findByText('Deslocamento');
  // Repeats the read that the deadline check makes, giving that check time to finish. Counting at
  // once could find 0 questions merely because none had appeared yet.
  await act(() => cortes.ler(ordem.solicitacao.id));
  expect(screen.queryAllByText(/prazo de execução do corte está expirado/)).toHaveLength(perguntas);
});

test('over a finished card the menu opens the step whose turn it is, and names it where a later one is asked for', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros, quedaEnergia: true });
  abrirTela(<ModalOptions ref={ModalOptions.getInstance()} />);
  // Marks the given groups as finished, then opens the wizard on the travel card, which is
  // finished by then, and asks for the manoeuvres from the menu.
  const pedirManobras = async (...feitas: EnumTipoEtapa[]) => {
    for (const feita of feitas) await concluir(feita);
    const tela = await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
    await apertar('Mais opções');
    await apertar('Lançar Manobras', 'menuitem');
    tela.unmount();
  };
  // Travel and APR are done but the PDF isn't, so the request is answered with the name of the
  // missing step. With the PDF confirmed as well, the same request opens the manoeuvres.
  await pedirManobras(EnumTipoEtapa.Deslocamento, EnumTipoEtapa.AprNumeroVinculado);
  await screen.findByText('Conclua antes a etapa "Confirmar PDF".');
  await pedirManobras(EnumTipoEtapa.ConfirmarPDF);
  expect(getEstado().getState().etapas.ActiveTypeStep).toBe(EnumTipoEtapa.LancarManobras);
});

test('an outsourced crew is not asked but refused like any other, and its second press reverses nothing more', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Suspensao });
  const { id } = ordem.solicitacao;
  // A stored cut is what the first attempt is refused for, whatever the type of crew.
  await getAplicSuspensaoFornecimentoSolicitacao().gravar(id, {});
  // Changed by plain SQL, and without a condition, so it applies to all the crews in the table.
  await consultar(`UPDATE EQUIPES SET TIPO = ${EnumTipoEquipeServico.Tercerizado}`);
  const dispatch = jest.fn();
  abrirTela(<ModalOptions ref={ModalOptions.getInstance()} />);
  await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento, { dispatch });
  await apertar('Mais opções');
  await apertar('Estornar', 'menuitem');
  await screen.findByText(/^O corte ou a religação já foi informado/);
  await apertar('Ok');
  // Replaces the cut with a decision not to execute, after which the reversal is allowed.
  await getAplicExecucaoSuspensaoSolicitacao().decidir(id, { isExecucao: false });
  // Both presses start together, before the first reversal can end, so the second meets one that
  // is already under way.
  await Promise.all([apertar('Estornar', 'menuitem'), apertar('Estornar', 'menuitem')]);
  await waitFor(() => expect(dispatch).toHaveBeenCalled());
  // The comparison covers the whole table: a second reversal would leave a second row and fail
  // here.
  expect(await consultar('SELECT OPERACAO FROM LOG_COMUNICACAO_ENVIO_API')).toEqual([{ OPERACAO: 4 }]);
});

test('an order that the back office takes back closes its wizard, and the menu above it', async () => {
  const ordem = await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  // Stands in for the navigator, so that leaving the wizard shows as a call.
  const dispatch = jest.fn();
  abrirTela(<ModalOptions ref={ModalOptions.getInstance()} />);
  await abrirAssistente(ordem, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento, { dispatch });
  await apertar('Mais opções');
  // Makes sure that the menu is open first; otherwise its absence at the end would prove nothing.
  await screen.findByRole('menuitem', { name: 'Estornar' });
  // The change is written straight to the repository while the wizard is open, which must notice
  // it without a press.
  await act(() =>
    getRepEncaminhamentos().atualizar(ordem.id, { situacao: EnumSituacaoEncaminhamento.Resgatada }),
  );
  await waitFor(() => expect(dispatch).toHaveBeenCalled());
  await waitFor(() => expect(screen.queryByRole('menuitem', { name: 'Estornar' })).toBeNull());
});
