/*
 * Checks when an event of the periodic task starts a run, and how soon the next one is asked for.
 * The platform's scheduler is replaced by mockAgenda: start() hands it the real handler, the tests
 * fire events through disparar, and terminadas collects each finish with its delay. The tests
 * share that handler and the module's state, so the first must run before the others: it sets the
 * store and calls start().
 */
import { esperar } from '@/base/espera';
import { falhaDePedido } from '@/base/falhaDePedido';
import { getEstado, gravarEstado } from '@/estado/estado';
import { autenticacaoCarregada, concluirSincronizacao } from '@/estado/fatias';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import * as relatorio from '@/platform/relatorioErros';
import type { Agenda } from '@/platform/tarefaPeriodica';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { BackgroundFetchService, TAREFA_SINCRONISMO } from './tarefaSincronismo';

/**
 * The prefix "mock" is what lets the hoisted jest.mock factory refer to this variable. Its
 * functions read it only when they are called, by which time it has been set.
 */
const mockAgenda = {
  disparar: async (_: string) => undefined as void,
  terminadas: [] as (string | number)[][],
};
jest.mock('@/platform/tarefaPeriodica', () => ({
  configurarTarefas: async (disparar: typeof mockAgenda.disparar) => void (mockAgenda.disparar = disparar),
  // Rounded to seconds, because the real clock moves on a little during a run: 59,998 ms still
  // counts as 60.
  terminarTarefa: (id: string, { taskId, delay }: Agenda) =>
    void mockAgenda.terminadas.push([id, taskId, Math.round(delay / 1000)]),
}));

afterAll(gravarEstado);

test('where the clocks stand still, or go back, the next event carries a run on instead of beginning another', async () => {
  // A run looks at these marks first: while the app is loading it would start the whole core, and
  // with nobody signed in it would ask for a valid token.
  getEstado().dispatch(autenticacaoCarregada(true, true));
  getEstado().dispatch(concluirSincronizacao(true));
  // Timers never fire here, so the wait of 60 s below can end only through
  // encerrarEsperasVencidas, which each event calls first.
  jest.spyOn(globalThis, 'setTimeout').mockReturnValue(0 as never);
  const receive = jest
    .spyOn(getAplicEncaminhamentos(), 'sincronizarEncaminhamentos')
    .mockImplementation(() => esperar(60_000));
  const send = jest.spyOn(getAplicComunicacaoApi(), 'iniciarSincronismo').mockResolvedValue();
  await BackgroundFetchService.start();

  await mockAgenda.disparar('another task');
  expect(receive).not.toHaveBeenCalled();
  // Not awaited: the run must still be fetching when the second event comes. That one returns
  // early and so finishes first, with 10 s.
  const run = mockAgenda.disparar(TAREFA_SINCRONISMO);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 3_600_000);
  await mockAgenda.disparar(TAREFA_SINCRONISMO);
  await run;
  clock.mockRestore();

  expect(receive).toHaveBeenCalledTimes(1);
  expect(send).toHaveBeenCalledTimes(1);
  // Each of them sees to the next run, which comes soon until one has ended.
  expect(mockAgenda.terminadas).toEqual([
    ['another task', TAREFA_SINCRONISMO, 10],
    [TAREFA_SINCRONISMO, TAREFA_SINCRONISMO, 10],
    [TAREFA_SINCRONISMO, TAREFA_SINCRONISMO, 60],
  ]);
});

const SEM_SERVIDOR = falhaDePedido('Endereço não encontrado', { falta: 'servidor' });

// A passing failure leaves the usual rest of 60 s, counted from the end of the fetch, and isn't
// recorded. Any other failure is recorded and keeps the 10 s that a run starts out with. In the
// last row both halves fail, and the import's failure decides.
test.each<[string, number, Error | undefined, Error | undefined]>([
  ['has no server for its reports', 60, undefined, SEM_SERVIDOR],
  [
    'has no session',
    60,
    falhaDePedido('Sessão expirada!', { falta: 'sessao', disableRetry: true }),
    undefined,
  ],
  ['meets an application in trouble', 60, falhaDePedido('Erro interno', { status: 500 }), undefined],
  ['meets an application that is too busy', 60, falhaDePedido('Tente depois', { status: 429 }), undefined],
  ['is stopped by an order', 10, new Error('Resposta sem o campo "uc".'), SEM_SERVIDOR],
])('a run that %s is followed by the next after %d s', async (_, seconds, importFails, sendFails) => {
  const fail = (falha?: Error) => async () => {
    if (falha) throw falha;
  };
  jest.spyOn(getAplicFormacoesEquipe(), 'existeFormacaoAberta').mockResolvedValue(false);
  jest.spyOn(getAplicEncaminhamentos(), 'sincronizarEncaminhamentos').mockImplementation(fail(importFails));
  jest.spyOn(getAplicComunicacaoApi(), 'iniciarSincronismo').mockImplementation(fail(sendFails));
  // Spying again on a method already spied on gives the same mock, earlier calls included, hence
  // the clearing.
  const recorded = jest.spyOn(relatorio, 'registrarErro').mockClear();
  await mockAgenda.disparar(TAREFA_SINCRONISMO);
  expect(mockAgenda.terminadas.at(-1)).toEqual([TAREFA_SINCRONISMO, TAREFA_SINCRONISMO, seconds]);
  expect(recorded.mock.calls).toEqual(seconds === 10 ? [[importFails]] : []);
});

// The minute counts from the end of the second fetch: 60 - 20 leaves 40 s, while 60 - 90 is below
// zero and is raised to the least delay, 10 s.
test.each([
  [20, 40],
  [90, 10],
])('new orders come while a photo takes %s s to leave, and %s s after it', async (seconds, rest) => {
  const receive = jest.spyOn(getAplicEncaminhamentos(), 'sincronizarEncaminhamentos').mockResolvedValue();
  let photoLeaves = () => {};
  const photo = new Promise<void>(resolve => (photoLeaves = resolve));
  const send = jest.spyOn(getAplicComunicacaoApi(), 'iniciarSincronismo').mockReturnValue(photo);
  receive.mockClear();
  send.mockClear();
  const run = mockAgenda.disparar(TAREFA_SINCRONISMO);
  // Once the sending has begun, the fetch is over and the next event may fetch again. The loop
  // yields only to promises, so a timer or real input and output before the sending would hang it.
  while (!send.mock.calls.length) await Promise.resolve();
  const next = mockAgenda.disparar(TAREFA_SINCRONISMO);
  while (send.mock.calls.length < 2) await Promise.resolve();
  expect(receive).toHaveBeenCalledTimes(2);
  // The argument is worked out while the spy still passes calls on to the real clock.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + seconds * 1000);
  photoLeaves();
  await Promise.all([run, next]);
  clock.mockRestore();
  expect(mockAgenda.terminadas.at(-1)).toEqual([TAREFA_SINCRONISMO, TAREFA_SINCRONISMO, rest]);
});

test('a run says that the unit is at work, once a minute while a crew is formed, and does not wait for it', async () => {
  jest.spyOn(getAplicComunicacaoApi(), 'iniciarSincronismo').mockResolvedValue();
  const formed = jest.spyOn(getAplicFormacoesEquipe(), 'existeFormacaoAberta');
  // This promise never settles, so a run that waited for the report would hang the test.
  const report = jest
    .spyOn(getAplicUnidadesMoveis(), 'atualizarUMOnline')
    .mockReturnValue(new Promise(() => {}));
  const start = Date.now();
  const clock = jest.spyOn(Date, 'now');
  const reports = [];
  for (const [seconds, crew] of [
    [0, true],
    [50, true],
    [60, true],
    [120, false],
  ] as const) {
    clock.mockReturnValue(start + seconds * 1000);
    formed.mockResolvedValue(crew);
    await mockAgenda.disparar(TAREFA_SINCRONISMO);
    reports.push(report.mock.calls.length);
  }
  // Running totals: the first report at 0 s, none at 50 s, the second at 60 s, and none at 120 s,
  // as no crew is formed by then.
  expect(reports).toEqual([1, 1, 2, 2]);
});
