/*
 * Checks which parts of the state outlive a restart, and that the history keeps its steps apart
 * from those in progress. A restart is played by loading the state modules anew over the same
 * key-value store: one process changes the state and flushes it, and a second one reads it back.
 */
import type { Apr } from '@/domain/entities/apr';
import type { Encaminhamento } from '@/domain/entities/encaminhamento';

/** Each process has its own state; the device's key-value store outlives it. */
const { armazenamento } =
  jest.requireActual<typeof import('@/platform/armazenamento')>('@/platform/armazenamento');

async function iniciarProcesso() {
  // Emptying the module registry makes the requires below build a new store. It would also bring a
  // new storage, so doMock, which isn't hoisted, puts back the one loaded above.
  jest.resetModules();
  jest.doMock('@/platform/armazenamento', () => ({ armazenamento }));
  const { getEstado, getPersistor, reiniciarState } =
    jest.requireActual<typeof import('./estado')>('./estado');
  const fatias = jest.requireActual<typeof import('./fatias')>('./fatias');
  const etapas = jest.requireActual<typeof import('./acoesEtapas')>('./acoesEtapas');
  const persistor = getPersistor();
  // The state may be read only once it is restored; before that it would show the initial values.
  await new Promise<void>(pronto => {
    persistor.subscribe(() => persistor.getState().bootstrapped && pronto());
  });
  await persistor.flush();
  return { ...getEstado(), ...fatias, ...etapas, persistor, reiniciarState };
}

/**
 * The description is text that looks like a date, beside a real Date. Restoring must bring back
 * each as its own type, which toEqual tells apart.
 */
const ordem = (quedaEnergia: boolean) =>
  ({
    id: 7,
    solicitacao: {
      dataLimite: new Date(2026, 4, 3, 10),
      descricao: '2026-05-03T10:00:00.000Z',
      quedaEnergia,
    },
  }) as Encaminhamento;

test('work in progress survives a restart as it was; the marks of a running process do not', async () => {
  const antes = await iniciarProcesso();
  antes.dispatch(antes.onAssembleStep(ordem(true)));
  antes.dispatch(antes.setNextStep());
  antes.dispatch(antes.setAprDigital({ numeroApr: 12 } as Apr));
  antes.dispatch(antes.setEncaminhamentosPendentes([ordem(true)]));
  antes.dispatch(antes.setIsSync(true));
  antes.dispatch(antes.concluirSincronizacao(true));
  antes.dispatch(antes.autenticacaoCarregada(true, true));
  antes.reiniciarState();
  // Read after reiniciarState, since this is the state that the second process must find.
  const { etapas } = antes.getState();
  expect(etapas.LoadingStep).toBe(false);
  // Without this, writes still pending in the persistor could be missing when the second process
  // reads the store.
  await antes.persistor.flush();

  const depois = (await iniciarProcesso()).getState();

  expect(depois.etapas).toEqual(etapas);
  expect(depois.apr).toEqual({ hasApr: false, apr: { numeroApr: 12 }, aprNumber: '' });
  expect(depois.encaminhamentosPendentes.encaminhamentosPendentes).toEqual([ordem(true)]);
  expect(depois.sincronismo.isSync).toBe(false);
  expect(depois.sistema).toEqual({
    isLoading: true,
    isAutenticado: false,
    isCreatedTables: false,
    isSincronizado: false,
  });
});

test('opening the history leaves the steps of the work order in progress alone', async () => {
  const { dispatch, getState, ...app } = await iniciarProcesso();
  dispatch(app.onAssembleStep(ordem(true)));
  dispatch(app.setNextStep());
  const { etapas } = getState();

  dispatch(app.onAssembleStepHistorico(ordem(false)));

  // toBe asks for the same object: assembling the history must not even replace the steps by equal
  // ones.
  expect(getState().etapas).toBe(etapas);
  expect(getState().etapaHistorico.RequestSteps).toHaveLength(3);
});
