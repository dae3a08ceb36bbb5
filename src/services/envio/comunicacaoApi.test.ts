/*
 * Runs the send queue against a test database and a local server, and compares what the server was
 * asked with what the table then holds. A test adds operations, plants faults in the server's
 * list, starts a run, and reads the recorded requests and the stored states. Queue and server are
 * shared by the tests, so rows, faults, requests and the network switch are reset before each one.
 * Row ids start at 1 again after that, which is why the expectations can name them.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { QueryFailedError } from 'typeorm';

import { usarAvisos, type Aviso } from '@/base/avisos';
import { emTransacao } from '@/base/baseDados';
import { AuthHelper } from '@/base/sessao';
import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import { rede } from '@/platform/rede.node';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirSessao, semEsperas, semResposta } from '@/testes/servidor';
import type { Falha } from '@dev/falhas';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { getCliApiEncaminhamentos, type EnfileirarSincronismoDTO as Lote } from './clienteEncaminhamentos';
import { getAplicComunicacaoApi } from './comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from './fotosAtendimento';

const { IniciarAtendimentoSolicitacao, InformarChegadaLocal, ConclusaoSolicitacao, FormacaoEquipes } =
  EnumOperacaoEnvio;
const { Pendente, Enviado, Erro } = EnumSituacaoEnvio;
const FILA = '/v1/Solicitacoes/EnfileirarSincronismo';

const fila = getAplicComunicacaoApi();
let servidor: Servidor;

/**
 * Process 0 stands for operations without a process; leaving the third argument of adicionarNovo
 * out has the same effect.
 */
const acrescentar = (processo: number, operacao: EnumOperacaoEnvio = IniciarAtendimentoSolicitacao) =>
  fila.adicionarNovo(1, operacao, processo, '{}');

/** What the server was asked to queue: the process and the ids, request by request. */
const recebidos = () =>
  servidor.estado.pedidos
    .filter(({ caminho }) => caminho === FILA)
    .map(({ corpo }) => corpo as Lote)
    .map(({ processo, dados }) => [processo, dados.map(({ id }) => id)]);

/**
 * Sorted by id, so the position in the result is the order in which a test added its rows.
 */
const situacoes = async () => {
  const linhas = await consultar<{ SITUACAO: number }>(
    'SELECT SITUACAO FROM LOG_COMUNICACAO_ENVIO_API ORDER BY ID',
  );
  return linhas.map(({ SITUACAO }) => SITUACAO);
};

/**
 * The fault stays in force until it is taken off the list, unless it brings its own limit in
 * vezes. An empty fault changes nothing in the answer.
 */
const falhar = (processo: number, falha: Falha) =>
  servidor.falhas.push({
    caminho: FILA,
    quando: ({ corpo }) => (corpo as Lote).processo === processo,
    ...falha,
  });

const recusar = (processo: number, recusa: string) => falhar(processo, { recusa });

/**
 * Without the Success key the answer doesn't count as the application's own verdict. A 500 that
 * has the key marks a report as Erro, while a 500 without it leaves the report Pendente.
 */
const FORA_DO_AR: Falha = { recusa: '', status: 502, semChave: 'Success' };

beforeAll(async () => {
  await abrirBanco();
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 7);
});
beforeEach(async () => {
  await esvaziarBanco();
  // Setting the length empties the very arrays that the server works with; a new array would have
  // to be handed to it.
  servidor.falhas.length = 0;
  servidor.estado.pedidos.length = 0;
  rede.ligada = true;
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => servidor.parar());

// Rows 1 and 3 belong to process 4711 and travel together, ahead of row 2, because their process
// entered the queue first.
test('each process goes in one request, in the order of entry', async () => {
  await acrescentar(4711, IniciarAtendimentoSolicitacao);
  await acrescentar(0, EnumOperacaoEnvio.FormacaoEquipes);
  await acrescentar(4711, InformarChegadaLocal);
  await fila.iniciarSincronismo();

  expect(recebidos()).toEqual([
    [4711, [1, 3]],
    [0, [2]],
  ]);
  expect(servidor.estado.pedidos[0].corpo).toEqual({
    processo: 4711,
    dados: [
      { id: 1, operacao: IniciarAtendimentoSolicitacao, dados: '{}' },
      { id: 3, operacao: InformarChegadaLocal, dados: '{}' },
    ],
  });
  expect(await situacoes()).toEqual([Enviado, Enviado, Enviado]);
});

test('an operation that replaces another gets a number of its own, even while that one is sent', async () => {
  servidor.falhas.push({ caminho: FILA, demora: 50 });
  await acrescentar(1);
  const sending = fila.iniciarSincronismo();
  // Goes on only once the request has reached the server, whose delay of 50 ms then keeps the
  // answer open for the next steps.
  while (!recebidos().length) await new Promise(setImmediate);
  // Row 1 still counts as Pendente while its request is under way, so this removes it. Its
  // replacement must not inherit id 1, or the late answer could mark an operation as sent that
  // never left.
  await fila.remover({ processo: 1, situacao: Pendente });
  await acrescentar(1);
  await sending;
  await fila.iniciarSincronismo();
  expect(recebidos()).toEqual([
    [1, [1]],
    [1, [2]],
  ]);
  expect(await fila.recuperarPorProcesso(1)).toMatchObject([{ id: 2, situacao: Enviado }]);
});

test('a refused process waits for the crew, and none of its operations overtakes another', async () => {
  await acrescentar(1);
  await acrescentar(2);
  await acrescentar(2, InformarChegadaLocal);
  await acrescentar(3);
  falhar(2, { recusa: 'Processo encerrado.', status: 500 });
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Processo encerrado.');
  // Both rows of process 2 are marked, as they went in one request. The refusal ends this run, so
  // process 3 isn't tried.
  expect(await situacoes()).toEqual([Enviado, Erro, Erro, Pendente]);

  await acrescentar(2, ConclusaoSolicitacao);
  await fila.iniciarSincronismo();
  // Row 5 is new but belongs to the refused process 2, so it stays behind while process 3 gets
  // through.
  expect(await situacoes()).toEqual([Enviado, Erro, Erro, Enviado, Pendente]);

  servidor.falhas.length = 0;
  servidor.estado.pedidos.length = 0;
  const [first] = await fila.recuperarPorProcesso(2);
  await fila.reenfileirarItem(first);
  // Putting one row back posts nothing while process 2 still has others that were refused.
  expect(recebidos()).toEqual([]);
  await fila.sincronismoErro();
  // This row has been sent by now, and asking for it once more must not post it a second time: id
  // 2 appears in just one request below.
  await fila.reenfileirarItem(first);
  expect(recebidos()).toEqual([
    [2, [2, 3]],
    [2, [5]],
  ]);
  expect(await situacoes()).toEqual([Enviado, Enviado, Enviado, Enviado, Enviado]);
});

// None of these answers is a verdict on the report itself, so it has to stay Pendente with the
// reason stored, and not wait for the crew as a refused one does.
test.each<[string, Falha, string]>([
  ['a proxy without its server', FORA_DO_AR, 'O servidor respondeu com o erro 502.'],
  [
    'a web server without its application',
    { ...FORA_DO_AR, status: 500 },
    'O servidor respondeu com o erro 500.',
  ],
  ['one that finds nothing there', { ...FORA_DO_AR, status: 404 }, 'Endereço não encontrado'],
  ['a proxy that is busy', { ...FORA_DO_AR, status: 429 }, 'O servidor respondeu com o erro 429.'],
  ['a connection that breaks', { corte: true }, 'Endereço não encontrado'],
  ['a network that wants a sign-in', { pagina: true }, 'Endereço não encontrado'],
  ['a network that says so', { ...FORA_DO_AR, status: 511 }, 'O servidor respondeu com o erro 511.'],
  ['a refused token', { recusa: 'Entre novamente.', status: 401 }, 'Entre novamente.'],
])('a report that meets %s goes out by itself, as it was', async (_, falha, motivo) => {
  semEsperas();
  const shown = jest.fn();
  // One mock takes both kinds of message, so the counts below cover whatever the crew would see.
  usarAvisos(shown, shown);
  for (const processo of [1, 2, 3]) await acrescentar(processo);
  falhar(2, falha);
  await expect(fila.iniciarSincronismo({ automatico: true })).rejects.toThrow(motivo);
  // The failure of process 2 doesn't keep process 3 from being sent, though the run still rejects
  // with the reason at its end.
  expect(await situacoes()).toEqual([Enviado, Pendente, Enviado]);
  expect(await fila.recuperarPendentes()).toMatchObject([{ processo: 2, motivo }]);
  expect(shown).not.toHaveBeenCalled();

  servidor.estado.pedidos.length = 0;
  await acrescentar(4);
  await expect(fila.iniciarSincronismo()).rejects.toThrow(motivo);
  // The first failure in an automatic run stayed silent; the run that was asked for brings exactly
  // one message.
  expect(shown).toHaveBeenCalledTimes(1);
  servidor.falhas.length = 0;
  await acrescentar(2, InformarChegadaLocal);
  await fila.iniciarSincronismo();
  expect(recebidos()).toEqual([
    [2, [2]],
    [4, [4]],
    [2, [2, 5]],
  ]);
});

// Posting works here but storing the result doesn't. The queue has to remember the outcome in
// memory, or the next run would post the same report again.
test.each<[string, string, Falha, number]>([
  ['has arrived', 'database or disk is full', {}, Enviado],
  ['was refused', 'database is locked', { recusa: 'Processo encerrado.' }, Erro],
])('while the device can not store that a report %s, nothing goes twice', async (_, motivo, falha, fim) => {
  const [shown, told] = [jest.fn(), jest.fn()];
  usarAvisos(shown, told);
  const enviar = () => fila.iniciarSincronismo({ automatico: true }).catch(() => undefined);
  for (const processo of [1, 2]) await acrescentar(processo);
  falhar(1, falha);
  // The trigger aborts each UPDATE of the table while inserts and reads still work, so a state
  // can't be changed after the answer has come.
  await consultar(`CREATE TRIGGER CHEIO BEFORE UPDATE ON LOG_COMUNICACAO_ENVIO_API
    BEGIN SELECT RAISE(ABORT, '${motivo}'); END`);
  for (let run = 0; run < 3; run++) await enviar();
  await consultar('DROP TRIGGER CHEIO');
  // Three runs, one request: process 1 isn't repeated, and process 2 isn't started as long as
  // results can't be stored.
  expect(recebidos()).toEqual([[1, [1]]]);
  expect(told).toHaveBeenCalledTimes(1);
  expect(shown.mock.calls.map(([{ message }]) => message)).toEqual(falha.recusa ? [falha.recusa] : []);
  // A restart would forget it.
  await fila.semEnvios(async () => expect(await situacoes()).toEqual([fim, Pendente]));
  await enviar();
  expect(recebidos()).toHaveLength(2);
  expect(await situacoes()).toEqual([fim, Enviado]);
  // The first notice was about the device. Only a refusal adds a second one, once its state could
  // be stored.
  const later = told.mock.calls.slice(1).map(([{ mensagem }]) => mensagem);
  expect(later).toEqual(falha.recusa ? [expect.stringMatching(/^Processo 1: Processo encerrado/)] : []);
});

test('a server that is gone costs one report its attempts, and the others none', async () => {
  semEsperas();
  for (const processo of [1, 2, 3]) await acrescentar(processo);
  servidor.falhas.push(FORA_DO_AR);
  await expect(fila.iniciarSincronismo()).rejects.toThrow('502');
  // A set, because the number of attempts doesn't matter here, only that processes 2 and 3 had
  // none.
  expect(new Set(recebidos().map(([processo]) => processo))).toEqual(new Set([1]));
  expect(await situacoes()).toEqual([Pendente, Pendente, Pendente]);
});

test.each<[string, Falha, number, number]>([
  ['always fails', { ...FORA_DO_AR, status: 500 }, 11, Pendente],
  ['is refused', { recusa: 'Configuração inválida.' }, 1, Erro],
])('of the reports without a process one that %s keeps no other back', async (_, falha, vezes, fim) => {
  semEsperas();
  const { EncerrarFormacaoEquipes, SalvarConfiguracoes, CadastroSolicitacao } = EnumOperacaoEnvio;
  await fila.adicionarNovo(5, FormacaoEquipes);
  await fila.adicionarNovo(5, SalvarConfiguracoes);
  await fila.adicionarNovo(5, EncerrarFormacaoEquipes);
  for (let vez = 0; vez < 2; vez++) await fila.adicionarNovo(0, CadastroSolicitacao);
  // Matches whatever batch contains row 2, so the full batch fails and, after it is split, only
  // the request with row 2 alone.
  const quando = ({ corpo }: { corpo: unknown }) => (corpo as Lote).dados.some(({ id }) => id === 2);
  servidor.falhas.push({ caminho: FILA, quando, ...falha });

  await expect(fila.iniciarSincronismo()).rejects.toThrow();
  // Leaves out the attempts before the last one at the full batch: with 11 of them, slice(10)
  // begins at the eleventh. Rows 1 and 3 start and end the same crew and stay together, while the
  // others go singly.
  expect(recebidos().slice(vezes - 1)).toEqual([
    [0, [1, 2, 3, 4, 5]],
    // The end of a crew never overtakes its start.
    [0, [1, 3]],
    [0, [2]],
    [0, [4]],
    [0, [5]],
  ]);
  expect(await situacoes()).toEqual([Enviado, fim, Enviado, Enviado, Enviado]);
});

test('all that was refused is told in one message, and holds up nothing that the crew has not asked for', async () => {
  const told: Aviso[] = [];
  const shown = jest.fn();
  usarAvisos(shown, aviso => told.push(aviso));
  await fila.adicionarNovo(1, EnumOperacaoEnvio.SalvarConfiguracoes);
  for (const processo of [4711, 4711, 4712, 4713]) await acrescentar(processo);
  for (const processo of [0, 4711, 4712]) recusar(processo, 'Processo inválido');
  // Resolves in spite of three refusals: in an automatic run they reach the crew through the
  // notice alone.
  await fila.iniciarSincronismo({ automatico: true });
  expect(await situacoes()).toEqual([Erro, Erro, Erro, Erro, Enviado]);
  const lines = ['Operações sem processo: Processo inválido', 'Processo 4711: Processo inválido'];
  const whatToDo = 'Reenvie em "Logs Comunicação", aba "Erro".';
  const all = [...lines, 'Processo 4712: Processo inválido', whatToDo].join('\n');
  // Each refusal issues the whole notice anew, with one more line: one reason and the closing
  // advice make 2, then 3, then 4. The two rows of process 4711 have the same text and share a
  // line.
  expect(told.map(({ mensagem }) => mensagem.split('\n').length)).toEqual([2, 3, 4]);
  expect(told.at(-1)).toMatchObject({ titulo: 'Envio com problema', mensagem: all });

  // It is repeated until the crew has known of it for a week.
  const remember = async () => {
    told.length = 0;
    await fila.lembrarRecusas();
    return told.map(({ mensagem }) => mensagem);
  };
  // Nothing has been confirmed as read yet, so even refusals that are 8 days old are told.
  await consultar("UPDATE LOG_COMUNICACAO_ENVIO_API SET DATA_ULTIMA_TENTATIVA = datetime('now', '-8 days')");
  expect(await remember()).toEqual([all]);
  // Confirming stores the present time. Only refusals from the week before it or later are told
  // from then on, and 8 days is outside that.
  await told[0].acaoPrincipal?.acao();
  expect(await remember()).toEqual([]);
  await acrescentar(4714);
  recusar(4714, 'Processo encerrado');
  await expect(fila.iniciarSincronismo()).rejects.toThrow('encerrado');
  // The older refusals are still marked Erro but don't come back along with the new one.
  expect(told[0].mensagem).toBe(`Processo 4714: Processo encerrado\n${whatToDo}`);
  expect(shown).not.toHaveBeenCalled();
  // Where the clock was set back, nobody knows for how long.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 86_400_000);
  expect(await remember()).toHaveLength(1);
  expect(told[0].mensagem).toContain(all.split('\n')[0]);
});

test('the end of a crew waits for its refused start, and keeps no other report waiting', async () => {
  const { EncerrarFormacaoEquipes, SalvarConfiguracoes } = EnumOperacaoEnvio;
  await fila.adicionarNovo(5, FormacaoEquipes);
  // Limited to one use, so the start of the crew is refused once and would be accepted when sent
  // again.
  servidor.falhas.push({ caminho: FILA, vezes: 1, recusa: 'Tente mais tarde.' });
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Tente mais tarde.');
  await fila.adicionarNovo(5, EncerrarFormacaoEquipes);
  await fila.adicionarNovo(5, SalvarConfiguracoes);
  await fila.iniciarSincronismo();
  // Row 2 ends the crew that row 1 was to start, so it waits. Row 3 has no part in that and goes
  // out.
  expect(await situacoes()).toEqual([Erro, Pendente, Enviado]);

  await fila.sincronismoErro();
  await fila.iniciarSincronismo();
  // The slice drops the request that was refused. Once the start is sent again, the end follows in
  // a later request.
  expect(recebidos().slice(1)).toEqual([
    [0, [3]],
    [0, [1]],
    [0, [2]],
  ]);
});

test('what waits out its time limit ends the run, and the next one begins with those who came meanwhile', async () => {
  const tried: (number | number[])[] = [];
  const enviar = jest.spyOn(getCliApiEncaminhamentos(), 'enfileirarSincronismo');
  enviar.mockImplementation(async ({ processo, dados }) => {
    const ids = dados.map(({ id }) => id);
    // Notes the process number, or the row ids where the process is 0.
    tried.push(processo || ids);
    // Process 9 enters during the very first attempt, which then fails without an answer. It gets
    // row 6 and yet is tried before process 2.
    if (tried.length === 1) await acrescentar(9);
    if (processo === 1 || ids.includes(4)) throw semResposta();
  });
  await acrescentar(1);
  await acrescentar(2);
  for (const identificacao of [1, 2, 3]) await fila.adicionarNovo(identificacao, FormacaoEquipes);
  await fila.iniciarSincronismo({ automatico: true });
  // Reports without a process are only tied together by the request: each of them gets its turn.
  expect(tried).toEqual([1, 9, 2, [3, 4, 5], [3], [4], [4, 5], [5], [4]]);
  // The unanswered batch of rows 3, 4 and 5 doesn't tell which of them is at fault. Tried singly,
  // 3 and 5 arrive and only 4 is left, next to process 1.
  expect(await situacoes()).toEqual([Pendente, Enviado, Enviado, Pendente, Enviado, Enviado]);
});

test('reports without a process take turns, also where the clock was set back', async () => {
  const tried: number[][] = [];
  jest.spyOn(getCliApiEncaminhamentos(), 'enfileirarSincronismo').mockImplementation(async ({ dados }) => {
    tried.push(dados.map(({ id }) => id));
    // The first two requests fail whatever they hold; after that only those with row 2 do.
    if (tried.length < 3 || dados.some(({ id }) => id === 2)) throw semResposta();
  });
  for (const identificacao of [1, 2]) await fila.adicionarNovo(identificacao, FormacaoEquipes);
  const enviar = () => expect(fila.iniciarSincronismo()).rejects.toThrow('Sem resposta');
  await enviar();
  // The last attempts now lie an hour in the future. Row 2 must get its turn all the same, and not
  // wait until the clock has caught up.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 3_600_000);
  await enviar();
  expect(tried).toEqual([[1, 2], [1], [1, 2], [1], [2]]);
});

test.each<[string, number, Falha, string[]]>([
  ['no answer', 31, { corte: true }, []],
  ['an error', 41, FORA_DO_AR, ['Processo 41: O servidor respondeu com o erro 502.']],
])(
  'reports that always get %s are tried less and less while the server answers others',
  async (_, primeiro, falha, avisos) => {
    semEsperas();
    const told: string[] = [];
    usarAvisos(jest.fn(), ({ mensagem }) => told.push(mensagem));
    for (const processo of [primeiro, primeiro + 1]) await acrescentar(processo);
    servidor.falhas.push({ caminho: FILA, ...falha });
    await AuthHelper.setValidadeToken(86_400);
    const start = Date.now();
    const clock = jest.spyOn(Date, 'now');
    const tried: number[] = [];
    // One automatic run for each simulated minute. Only the clock is moved, and the requests are
    // cleared each time to see whether this run posted at all.
    for (let minute = 0; minute <= 100; minute++) {
      clock.mockReturnValue(start + minute * 60_000);
      servidor.estado.pedidos.length = 0;
      await fila.iniciarSincronismo({ automatico: true }).catch(() => undefined);
      if (recebidos().length) tried.push(minute);
    }
    // The pauses double from 1 minute to 2, 4, 8 and 16, then stay at 30: 31, 61, 91. The next
    // attempt would fall on minute 121, after the loop.
    expect(tried).toEqual([0, 1, 3, 7, 15, 31, 61, 91]);
    // Eight rounds of errors give a single notice, for the first process only; missing answers
    // give none.
    expect(told).toEqual(avisos);
  },
);

test('a new report, or one that gets through after all, ends the waiting of the others', async () => {
  semEsperas();
  for (const processo of [21, 22]) await acrescentar(processo);
  for (const processo of [21, 22]) falhar(processo, FORA_DO_AR);
  const send = () => fila.iniciarSincronismo({ automatico: true });
  await expect(send()).rejects.toThrow('502');
  // Resolves because both reports are still waiting out their pause and nothing is tried, although
  // the faults are in place.
  await send();
  expect(await situacoes()).toEqual([Pendente, Pendente]);

  // Takes away the fault of process 22, the last one added; process 21 keeps failing.
  servidor.falhas.pop();
  await acrescentar(22, InformarChegadaLocal);
  await send();
  expect(await situacoes()).toEqual([Pendente, Enviado, Enviado]);
  servidor.falhas.pop();
  // The clock hasn't been moved in this test, so process 21 goes out only because the success of
  // 22 ended its pause.
  await send();
  expect(await situacoes()).toEqual([Enviado, Enviado, Enviado]);
});

test('sending failures again goes on past a process that stays refused, also when asked during another send', async () => {
  for (const processo of [1, 2, 3]) await acrescentar(processo);
  recusar(1, 'Processo encerrado.');
  recusar(2, 'Tente mais tarde.');
  // A refusal ends a run of this kind, so it takes two: the first marks process 1 and the second
  // process 2. Process 3 is never reached and is set to Erro by hand.
  for (let i = 0; i < 2; i++) await expect(fila.iniciarSincronismo()).rejects.toThrow();
  await consultar(`UPDATE LOG_COMUNICACAO_ENVIO_API SET SITUACAO = ${Erro} WHERE PROCESSO = 3`);
  // Process 2 would be accepted from here on, while 1 stays refused.
  servidor.falhas.pop();
  recusar(4, 'Processo encerrado.');
  await acrescentar(4);

  const sending = fila.iniciarSincronismo();
  const again = fila.sincronismoErro();
  await expect(sending).rejects.toThrow('Processo encerrado.');
  await expect(again).rejects.toThrow('Processo encerrado.');
  // Process 1 is refused again, and 2 and 3 still get through after it. Row 4 was refused in the
  // run that was already under way.
  expect(await situacoes()).toEqual([Erro, Enviado, Enviado, Erro]);
});

test('what is undone or taken back while another process is sent never leaves the device', async () => {
  servidor.falhas.push({ caminho: FILA, demora: 50 });
  await acrescentar(1);
  await acrescentar(2);
  const sending = fila.iniciarSincronismo();
  while (!recebidos().length) await new Promise(setImmediate);
  // The run has to read the queue again before each process. With a list made at its start it
  // would post row 2, which no longer exists.
  await fila.remover({ processo: 2 });
  await acrescentar(2, InformarChegadaLocal);
  await sending;

  const undone = emTransacao(async t => {
    await fila.em(t).adicionarNovo(1, ConclusaoSolicitacao, 3, 'undone');
    // Not awaited, so that the run overlaps with the open transaction, whose row must not be seen
    // before it is committed.
    void fila.iniciarSincronismo();
    await wait(100);
    throw new Error('disk full');
  });
  await expect(undone).rejects.toThrow('disk full');
  await acrescentar(3);
  await fila.iniciarSincronismo();
  expect(recebidos()).toEqual([
    [1, [1]],
    [2, [3]],
    [3, [4]],
  ]);
  // The rollback frees id 4 and the next row takes it, so the ids alone can't tell the two apart.
  // The content shows that the undone one wasn't sent.
  expect(servidor.estado.pedidos.at(-1)?.corpo).toMatchObject({ dados: [{ dados: '{}' }] });
});

test('senders that overlap post once, and what is queued meanwhile goes along', async () => {
  recusar(2, 'Processo encerrado.');
  servidor.falhas.push({ caminho: FILA, demora: 50 });
  await acrescentar(1);
  const first = fila.iniciarSincronismo();
  const second = fila.iniciarSincronismo();
  while (!recebidos().length) await new Promise(setImmediate);
  await acrescentar(1);
  await acrescentar(2);
  // The crew's own press takes the place of an automatic run, and hears of what went wrong.
  const automatic = fila.iniciarSincronismo({ automatico: true });
  await expect(fila.iniciarSincronismo()).rejects.toThrow('Processo encerrado.');
  // None of these rejects: the refusal of process 2 is reported only to the last caller, whose run
  // posted it.
  await Promise.all([first, second, automatic]);
  expect(recebidos()).toEqual([
    [1, [1]],
    [1, [2]],
    [2, [3]],
  ]);
});

test('the order of entry holds when the clock of the device is set back', async () => {
  await acrescentar(1);
  await fila.iniciarSincronismo();
  const antes = Date.now() - 3_600_000;
  // Row 2 is entered with a time an hour before row 1, so sorting by date would turn them round
  // when both are sent again.
  const relogio = jest.spyOn(Date, 'now').mockReturnValue(antes);
  await acrescentar(1);
  relogio.mockRestore();
  await fila.iniciarSincronismo();
  await fila.reprocessar(await fila.recuperarPorProcesso(1));
  expect(recebidos()).toEqual([
    [1, [1]],
    [1, [2]],
    [1, [1, 2]],
  ]);
});

test.each<[string, () => void]>([
  ['a connection', () => (rede.ligada = false)],
  [
    "the phone's own database",
    () => {
      const locked = new QueryFailedError('', [], new Error('database is locked'));
      // The photos of a process come before its operations, so a lock met there has to stop the
      // post as well.
      jest.spyOn(getAplicFotoAtendimentoEncaminhamento(), 'uploadDoProcesso').mockRejectedValue(locked);
    },
  ],
])('nothing is tried, and nothing lost, without %s', async (_, tirar) => {
  tirar();
  await acrescentar(1);
  // Whether the run rejects is of no concern here, only that it posts nothing and changes no
  // state.
  await fila.iniciarSincronismo().catch(() => undefined);
  expect([recebidos(), await situacoes()]).toEqual([[], [Pendente]]);
});

test('the log pages, searches and sums up by process', async () => {
  for (let i = 0; i < 30; i++) await acrescentar(12);
  await acrescentar(120);
  await acrescentar(7);
  await fila.adicionarNovo(57, EnumOperacaoEnvio.SalvarConfiguracoes);
  await consultar(`UPDATE LOG_COMUNICACAO_ENVIO_API SET SITUACAO = ${Erro} WHERE PROCESSO = 120`);

  const resumir = (lista: { processo: number; qtdeOperacoes: number; erro: boolean }[]) =>
    lista.map(({ processo, qtdeOperacoes, erro }) => [processo, qtdeOperacoes, erro]);
  // A page holds 25 operations, not processes: one of process 7 and the first 24 of the 30 of
  // process 12. Operations without a process aren't in this list.
  expect(resumir(await fila.recuperarTodosProcessos(1, ''))).toEqual([
    [7, 1, false],
    [12, 24, false],
  ]);
  // The text may stand anywhere in the number, so 12 and 120 match. Of these 31 operations page 1
  // takes 25, which leaves 5 and 1.
  expect(resumir(await fila.recuperarTodosProcessos(2, '12'))).toEqual([
    [12, 5, false],
    [120, 1, true],
  ]);
  // Here process 0 counts too: page 1 has 1 + 1 + 23 operations, and 7 of process 12 remain.
  expect(resumir(await fila.recuperarPendentes(2, ''))).toEqual([[12, 7, false]]);
  expect(resumir(await fila.recuperarPendentes(1, '0'))).toEqual([[0, 1, false]]);
  expect(await fila.recuperarOperacoesEmErro(1, '2')).toMatchObject([{ processo: 120 }]);
  // Operations without a process are found by their whole identification, compared as a number: a
  // leading zero or blanks around it don't matter, but a part of it finds nothing.
  for (const typed of ['57', '057', ' 57 ']) {
    expect(await fila.recuperarOperacoesSemProcesso(1, typed)).toMatchObject([{ identificacao: 57 }]);
  }
  for (const typed of ['5', '57x', 'x', '0', ' ']) {
    expect(await fila.recuperarOperacoesSemProcesso(1, typed)).toEqual([]);
  }
  // Conditions in a list are alternatives, so a row needs to meet just one of them.
  const alternatives = [{ processo: 7 }, { operacao: EnumOperacaoEnvio.SalvarConfiguracoes }];
  expect(resumir(await fila.recuperarPendentes(1, alternatives))).toEqual([
    [0, 1, false],
    [7, 1, false],
  ]);
});
