/*
 * Drives the two modals and the wizard's step against a test database and a test server, and
 * checks both the rows that are stored and the messages queued for the control centre. The
 * database, server, session and map are set up once, while the data is emptied and the crew formed
 * again before each test. Within a test the order is fixed: an order is received, the outage is
 * confirmed, and then screens are opened and unmounted one after another. The navigation mock is
 * shared, so its counts grow from screen to screen until the next test clears them.
 */
import { screen, waitFor } from '@testing-library/react';
import { isFuture, subMinutes } from 'date-fns';

import { IniciarEncaminhamentoProvider } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumEtapas,
  EnumInserirManobraEvento as Evento,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoEquipto,
  EnumTipoEtapa,
} from '@/enums';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { getAplicManobraSolicitacao } from '@/services/encaminhamentos/manobrasProgramadas';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { abrirAssistente, formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';
import { abrirTela, apertar, digitar, escolher } from '@/testes/tela';
import { getAplicEstorno } from '@/visita/estorno';
import type { Servidor } from '@dev/servidor';

import type { Pedido } from './formularioManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';
import { ModalInserirManobra } from './ModalInserirManobra';
import { ModalManobrasProgramadas } from './ModalManobrasProgramadas';

const navegacao = {
  goBack: jest.fn(),
  navigate: jest.fn(),
  dispatch: jest.fn(),
};

/** What the control centre is told: the operation, the action, the number, whether it has ended. */
async function avisos() {
  // Sorted by ID so that the list shows the order in which the messages were queued, which the
  // expectations compare as well.
  const linhas = await consultar<{ OPERACAO: number; DADOS: string }>(
    'SELECT OPERACAO, DADOS FROM LOG_COMUNICACAO_ENVIO_API WHERE OPERACAO IN (2, 16, 17, 18) ORDER BY ID',
  );
  return linhas.map(({ OPERACAO, DADOS }) => {
    const { acao, codigoManobra, encerrado } = JSON.parse(DADOS);
    return [OPERACAO, acao, codigoManobra, encerrado];
  });
}

/**
 * Opens the form for order 3001, whose request is read as 7001 below; the order must have been
 * received before.
 */
const abrir = (params: Pedido) =>
  abrirTela(
    <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
      <ModalInserirManobra route={{ params }} />
    </IniciarEncaminhamentoProvider>,
    navegacao,
  );

const abrirEtapa = (ordem: Encaminhamento) =>
  abrirAssistente(ordem, EnumEtapas.Manobras, EnumTipoEtapa.LancarManobras, navegacao);

/** At the transformer of the request, at half past two. */
const confirmarQueda = ({ solicitacao }: Encaminhamento) =>
  getAplicPdfSolicitacao().confirmar(solicitacao, {
    tipoEquipto: EnumTipoEquipto.Transformador,
    horaConfirmacaoPdf: new Date(),
    quedaEnergia: 'S',
  });

let servidor: Servidor;
// The order matters: the session is opened on the server that was just started, and the map is
// synchronised last, once for all the tests.
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  await getAplicMapa().sincronizar(() => undefined);
});
beforeEach(async () => {
  // Clears the recorded calls, so that goBack counts from zero in each test.
  jest.clearAllMocks();
  await esvaziarBanco();
  await formarEquipe();
});
// Takes away spies such as the one on adicionarNovo, which would otherwise reach into the next
// test.
afterEach(() => jest.restoreAllMocks());
afterAll(async () => {
  await getDatabaseMapa().fechar();
  await servidor.parar();
});

test('a free operation goes through all its states, and each is told once, under a number of its own', async () => {
  const order = await receberOrdem({ origem: Origem.Consumidor, quedaEnergia: true });
  const inTheWizard = await abrirEtapa(order);
  // The step tells that the outage isn't confirmed; once it is, the same screen, without being
  // opened again, lets an operation be added.
  await screen.findByText('PDF não confirmado.');
  await confirmarQueda(order);
  await apertar('Adicionar manobras');
  expect(navegacao.navigate).toHaveBeenCalledWith('ModalInserirManobra', { evento: Evento.Nova });
  inTheWizard.unmount();

  const launch = abrir({ evento: Evento.Nova });
  // The request brings no voltage regulator, so the required element is empty and the save must
  // stop at the form's rules.
  await escolher('Nível', 'Inst. reguladora');
  await apertar('Inserir manobra');
  await screen.findByText(/^Verifique: Reguladora,/);
  // Back at the transformer no element is picked: the one named by the request is expected to be
  // still in the form.
  await escolher('Nível', 'Transformador');
  await digitar('Descricao', 'Abrir');
  await apertar('Fase', 'combobox');
  await apertar('A', 'menuitem');
  // Fails once, while the message is being queued. Operation and message must stand or fall
  // together, so no row may remain afterwards.
  jest.spyOn(getAplicComunicacaoApi(), 'adicionarNovo').mockRejectedValueOnce(new Error('ocupado'));
  await apertar('Inserir manobra');
  await screen.findByText('ocupado');
  await apertar('Ok');
  expect(await consultar('SELECT ID FROM MANOBRAS_CONCLUSAO_SOLICITACAO')).toEqual([]);
  // Two presses at the same time must save once; a second operation would show up as an additional
  // message in the list checked below.
  await Promise.all([apertar('Inserir manobra'), apertar('Inserir manobra')]);
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(1));
  launch.unmount();

  const [{ id, ...launched }] =
    await getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(7001);
  const { equipamentos } = order.solicitacao;
  // The number is null because no schedule stands behind the operation, and the switch, which
  // belongs to another kind, is stored as 0. The states are the form's initial ones, as the test
  // chose neither.
  expect(launched).toMatchObject({
    codigoManobra: null,
    codigoItransfor: equipamentos?.codigoTransformador,
    codigoRegiaoIt: equipamentos?.codigoRegiaoTransformador,
    codigoSeccionador: 0,
    codigoSubestacao: equipamentos?.codigoSubestacao,
    fases: 'A',
    estadoOriginal: 'NF',
    estadoManobra: 'NA',
  });

  const close = abrir({ evento: Evento.Encerrar, manobraSelecionada: id });
  // Typed without separators, read as 01/01/2020. That lies before the start, so the dialog must
  // name both moments.
  await digitar('Data, Encerramento', '01012020');
  await apertar('Encerrar manobra');
  await screen.findByText(/^Data de finalização da manobra \(01\/01\/2020/);
  await apertar('Ok');
  await apertar('Voltar');
  close.unmount();
  // Ending must also succeed after the map's database has been closed, as it changes nothing about
  // the element.
  await getDatabaseMapa().fechar();
  abrir({ evento: Evento.Encerrar, manobraSelecionada: id });
  await apertar('Encerrar manobra');
  // Three in this test so far: the launch, the press on Voltar and the end.
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(3));

  await abrirEtapa(order);
  // Taking the end back makes the operation one that can be ended again, which the button shows.
  await apertar(/^Estornar Transformador/);
  await screen.findByRole('button', { name: /^Encerrar Transformador/ });
  // Pressed twice at once, as with the insertion: the removal may be told one time only.
  await Promise.all([apertar(/^Excluir Transformador/), apertar(/^Excluir Transformador/)]);
  await waitFor(() => expect(screen.queryByText(/^Transformador - /)).toBeNull());
  // Beginning, ending, taking back and removing, in that order. Without a scheduled number the key
  // of the row serves as the number, and it stays the same through all four.
  expect(await avisos()).toEqual([
    [2, 1, id, 'N'],
    [16, 3, id, 'S'],
    [17, 4, id, 'N'],
    [18, 2, id, 'N'],
  ]);

  // The next operation must get a fresh number, id + 1, although the first one has been removed;
  // otherwise the control centre would take the two for one.
  await getAplicEstorno().estornoAtendimentoEncaminhamento(order.id);
  await confirmarQueda(order);
  const manobras = getAplicManobrasSolicitacaoConclusao();
  await manobras.inserirManobra(order.solicitacao, {
    ...launched,
    tipoEquipto: EnumTipoEquipto.Transformador,
    equipamento: Number(launched.codigoItransfor),
  });
  expect((await avisos()).at(-1)).toEqual([2, 1, id + 1, 'N']);

  // The codes from 21 to 36 all differ, so two fields swapped on their way into the message would
  // be noticed.
  await manobras.salvar({
    id: id + 1,
    codigoAlimentador: 21,
    codigoBarramento: 22,
    codigoComentarioAbertura: 23,
    codigoComentarioEncerramento: 24,
    codigoCapacitora: 25,
    codigoIreguladora: 26,
    codigoItransfor: 27,
    codigoManobra: 28,
    codigoPontoSc: 29,
    codigoRegiaoIc: 30,
    codigoRegiaoIr: 31,
    codigoRegiaoIt: 32,
    codigoRegiaoSc: 33,
    codigoSeccionador: 34,
    codigoSubestacao: '35',
    tipoSeccionador: 'CF',
    codigoConsumidor: 36,
    dataFinal: new Date(2026, 2, 2, 15),
    dataInicial: new Date(2026, 2, 2, 14),
  });
  await manobras.excluirManobra(id + 1);
  const [{ DADOS }] = await consultar('SELECT DADOS FROM LOG_COMUNICACAO_ENVIO_API ORDER BY ID DESC LIMIT 1');
  // Compared as text, which also fixes the order of the keys and their names in the message:
  // codigoCapacitora leaves as codigoIcapacitora and codigoConsumidor, here 36, as codigoUc. The
  // dates are built in local time and expected with the same hour in UTC, so the tests have to run
  // in that zone.
  expect(DADOS).toBe(
    '{"acao":2,"codigoAlimentador":21,"codigoBarramento":22,"codigoComentarioAbertura":23,' +
      '"codigoComentarioEncerramento":24,"codigoIcapacitora":25,"codigoIreguladora":26,"codigoItransfor":27,' +
      '"codigoManobra":28,"codigoPontoSc":29,"codigoRegiaoIc":30,"codigoRegiaoIr":31,"codigoRegiaoIt":32,' +
      '"codigoRegiaoSc":33,"codigoSeccionadora":34,"codigoSequencial":null,"codigoSolicitacao":20001,' +
      '"codigoSolicitacaoZt":7001,"codigoSubestacao":"35","codigoTipoSeccionador":"CF","codigoUc":36,' +
      '"dataFinal":"2026-03-02T15:00:00.000Z","dataInicial":"2026-03-02T14:00:00.000Z","descricao":"Abrir",' +
      '"encerrado":"N","estadoManobra":"NA","estadoOriginal":"NF","fases":"A","tipoEquipto":"tr"}',
  );
});

test('what is switched for a request that is ahead of the device’s clock begins now: the crew can leave after it', async () => {
  // The negative age puts the request ahead of the clock. limiteDaSolicitacao then gives null, so
  // a start at the present time isn't refused for being earlier than the request.
  await confirmarQueda(await receberOrdem({ origem: Origem.Consumidor, quedaEnergia: true, abertoHa: -60 }));
  abrir({ evento: Evento.Nova });
  await escolher('Nível', 'Transformador');
  await digitar('Descricao', 'Abrir');
  await escolher('Fase', 'A');
  await apertar('Inserir manobra');
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalled());
  const [{ dataInicial }] = await getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(7001);
  // The start must be the present one, not the request's moment still to come.
  expect(isFuture(dataInicial)).toBe(false);
});

// The request and the schedule get different codes, 88888 and 99999, so the stored row shows which
// of them the form read. The region and the type of the switch must come along from the same
// source.
test.each([
  [
    'that the request names',
    Evento.Nova,
    { codigoSeccionador: 88888, codigoRegiaoSc: 3, tipoSeccionador: 'CF' },
  ],
  [
    'of the schedule',
    Evento.NovaProgramada,
    { codigoSeccionador: 99999, codigoRegiaoSc: 4, tipoSeccionador: 'F' },
  ],
])('a switch %s is switched, known to the map or not', async (_, evento, esperada) => {
  const order = await receberOrdem({ origem: Origem.DesligamentoProgramado, quedaEnergia: true });
  // A new operation gets this key too, but its reader doesn't look at it.
  const [{ id }] = await getAplicManobraSolicitacao().recuperarManobrasSolicitacao(7001);
  await consultar('UPDATE SOLICITACOES_EQUIPAMENTOS SET IDSECCIONADOR = 88888, IDREGIAO_SECCIONADOR = 3');
  await consultar(
    "UPDATE SOLICITACOES_MANOBRAS SET IDSECCIOANDOR = 99999, IDREGIAO_SC = 4, TIPO_SECCIONADOR = 'F'",
  );
  await confirmarQueda(order);
  abrir({ evento, manobraSelecionada: id });
  // A new operation opens at the transformer, the kind of the confirmed outage, so the switch has
  // to be chosen; its element is already filled in.
  await escolher('Nível', 'Seccionador');
  await digitar('Descricao', 'Abrir');
  await escolher('Fase', 'ABC');
  await apertar('Inserir manobra');
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalled());
  // An array in toMatchObject must have the same length, so this also proves that a single
  // operation was stored. What the map would have added stays at 0 or empty.
  expect(await getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(7001)).toMatchObject([
    { ...esperada, codigoBarramento: 0, codigoPontoSc: 0, nomeRegiao: '', fases: 'ABC' },
  ]);
});

test('a scheduled operation keeps its number and its times, is offered until it has begun, and can begin and end early', async () => {
  const order = await receberOrdem({ origem: Origem.DesligamentoProgramado, quedaEnergia: true });
  const [late, early] = await getAplicManobraSolicitacao().recuperarManobrasSolicitacao(7001);
  // One operation is moved to ten minutes ago and the other stays ahead, to have one of either
  // sort. The moment comes from the clock with its seconds, which matters for the comparison of
  // the start further down.
  await getAplicManobraSolicitacao().salvar({ id: late.id, dataInicial: subMinutes(new Date(), 10) });
  await confirmarQueda(order);
  const inTheWizard = await abrirEtapa(order);
  await apertar('Adicionar manobras');
  // With a schedule the button leads to the list, where the free operation of the first test went
  // straight to the form.
  expect(navegacao.navigate).toHaveBeenCalledWith('ModalManobrasProgramadas', undefined);
  inTheWizard.unmount();

  const abrirProgramadas = () =>
    abrirTela(
      <IniciarEncaminhamentoProvider codigoEncaminhamento={3001}>
        <ModalManobrasProgramadas />
      </IniciarEncaminhamentoProvider>,
      navegacao,
    );
  const before = abrirProgramadas();
  await waitFor(() => expect(screen.getAllByText(/^Seccionador - /)).toHaveLength(2));
  await apertar(/^Seccionador - /);
  // The list navigates by dispatch, so the target is read from the action. Its params then open
  // the form, which ties the two screens together as the crew would.
  const { name, params } = navegacao.dispatch.mock.calls[0][0].payload;
  expect([name, params.evento]).toEqual(['ModalInserirManobra', Evento.NovaProgramada]);
  before.unmount();

  const launch = abrir(params);
  // Nothing is typed: the schedule alone has to fill in all that the form requires.
  await apertar('Inserir manobra');
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(1));
  launch.unmount();
  const [scheduled] = await consultar('SELECT * FROM SOLICITACOES_MANOBRAS ORDER BY ID');
  const { IDMANOBRA, DATA_INICIAL, DATA_FINAL, DESCRICAO, FASE, IDREGIAO_SC } = scheduled;
  // The raw columns are compared, so a start cut to the minute would fail here. This covers the
  // step in gravarManobra that keeps the scheduled start with its seconds.
  expect(await consultar('SELECT * FROM MANOBRAS_CONCLUSAO_SOLICITACAO')).toMatchObject([
    {
      IDMANOBRA,
      DATA_INICIAL,
      DATA_FINAL,
      DESCRICAO,
      FASES: FASE,
      CODIGO_REGIAO_SC: IDREGIAO_SC,
      ENCERRADO: 'N',
    },
  ]);
  // A scheduled operation is told under its scheduled number, not under the key of its row.
  expect(await avisos()).toEqual([[2, 1, IDMANOBRA, 'N']]);

  const after = abrirProgramadas();
  // The operation that has begun leaves the list and the other remains.
  await waitFor(() => expect(screen.getAllByText(/^Seccionador - /)).toHaveLength(1));
  after.unmount();

  // This one is scheduled for later, so lerProgramada fills in no start and the form offers the
  // present time.
  const begin = abrir({ evento: Evento.NovaProgramada, manobraSelecionada: early.id });
  await apertar('Inserir manobra');
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(2));
  begin.unmount();
  const manobras = getAplicManobrasSolicitacaoConclusao();
  const [, { id }] = await manobras.recuperarManobrasSolicitacao(7001);
  // Its planned end is still ahead, so fimOferecido offers none and the operation ends now.
  abrir({ evento: Evento.Encerrar, manobraSelecionada: id });
  await apertar('Encerrar manobra');
  await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(3));
  const [, ended] = await manobras.recuperarManobrasSolicitacao(7001);
  expect(ended).toMatchObject({ codigoManobra: early.codigoManobra, encerrado: 'S' });
  // Neither moment may be the planned one, as both of those were still to come.
  expect(isFuture(ended.dataInicial)).toBe(false);
  expect(isFuture(ended.dataFinal!)).toBe(false);
});

// The last two columns are the start that is typed and the end that must be offered, with the
// clock at 12:30 and a planned end of 12:10. Started at 12:00, the planned end is valid; started
// at 12:20, it lies before the start and the clock counts.
test.each([
  ['its scheduled end', 'as scheduled', '12:00', '12:10'],
  ['the present time', 'after its scheduled end', '12:20', '12:30'],
])('%s is offered for an operation that began %s, also once an end is taken back', async (...caso) => {
  const [, , started, offered] = caso;
  const order = await receberOrdem({ origem: Origem.DesligamentoProgramado, quedaEnergia: true });
  const [{ id: scheduled }] = await getAplicManobraSolicitacao().recuperarManobrasSolicitacao(7001);
  const at = (time: string) => new Date(`2026-03-02T${time}:00`);
  // Puts the request before the fixed times, so that its moment doesn't refuse a start at 12:00.
  await consultar("UPDATE SOLICITACOES SET DATA_SOLICITACAO = '2026-03-01'");
  await getAplicManobraSolicitacao().salvar({
    id: scheduled,
    dataInicial: at('12:00'),
    dataFinal: at('12:10'),
  });
  await confirmarQueda(order);
  const manobras = getAplicManobrasSolicitacaoConclusao();
  // The clock stands still at 12:30, but setTimeout and setInterval stay real because waiting for
  // the screen depends on them.
  jest.useFakeTimers({ now: at('12:30'), doNotFake: ['setTimeout', 'setInterval'] });
  try {
    const launch = abrir({ evento: Evento.NovaProgramada, manobraSelecionada: scheduled });
    await digitar('Hora', started);
    await apertar('Inserir manobra');
    await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(1));
    launch.unmount();
    const [{ id }] = await manobras.recuperarManobrasSolicitacao(7001);

    const close = () => abrir({ evento: Evento.Encerrar, manobraSelecionada: id });
    const end = async () => (await screen.findByLabelText<HTMLInputElement>('Hora, Encerramento')).value;
    const first = close();
    expect(await end()).toBe(offered);
    // Neither 12:10 nor 12:30, so the recorded end can be told from both offers afterwards.
    await digitar('Hora, Encerramento', '12:25');
    await apertar('Encerrar manobra');
    await waitFor(() => expect(navegacao.goBack).toHaveBeenCalledTimes(2));
    first.unmount();
    const closed = close();
    // While the operation is ended, its own end is shown and not the offer.
    expect(await end()).toBe('12:25');
    closed.unmount();

    await manobras.estornarManobra(id);
    const again = close();
    // After the end has been taken back 12:25 must not return; the offer is worked out anew from
    // the schedule and the clock.
    expect(await end()).toBe(offered);
    await digitar('Descricao', 'Fechar');
    again.unmount();
    // Twenty minutes later the form opens from its draft: the typed description is back and the
    // end is the one offered before. In the second case that is 12:30, where a fresh reading would
    // give 12:50.
    jest.setSystemTime(at('12:50'));
    close();
    await screen.findByDisplayValue('Fechar');
    expect(await end()).toBe(offered);
  } finally {
    // In finally, so that a failed expectation doesn't leave the fixed clock to whatever runs
    // next.
    jest.useRealTimers();
  }
});
