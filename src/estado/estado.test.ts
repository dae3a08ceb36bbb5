/*
 * Plays an app restart within one test: it loads the state modules twice over the same key-value
 * store and compares what the second load restores with what the first one held. Slices kept on
 * the device must come back equal, the others with their initial values.
 */
import type { Encaminhamento } from '@/domain/encaminhamento';

/** Each process has its own state; the device's key-value store outlives it. */
const { armazenamento } =
  jest.requireActual<typeof import('@/platform/armazenamento')>('@/platform/armazenamento');

const SEM_PARAMETROS = { parametros: null, parametrosComerciais: null };

/**
 * Loads everything anew, so that the store and persistor, created once per module load, are fresh
 * ones.
 */
async function iniciarProcesso() {
  // Must come before the requires below; otherwise they would return the modules of the previous
  // process with its state still in memory.
  jest.resetModules();
  // Hands the fresh modules the one store created above. Without it each process would load a
  // storage module of its own.
  jest.doMock('@/platform/armazenamento', () => ({ armazenamento }));
  const { getEstado, getPersistor, reiniciarState } =
    jest.requireActual<typeof import('./estado')>('./estado');
  const fatias = jest.requireActual<typeof import('./fatias')>('./fatias');
  const etapas = jest.requireActual<typeof import('@/atendimento/acoesEtapas')>('@/atendimento/acoesEtapas');
  const persistor = getPersistor();
  // The persistor announces only later changes, so this subscribes right after its creation,
  // before the asynchronous read can finish.
  await new Promise<void>(pronto => {
    persistor.subscribe(() => persistor.getState().bootstrapped && pronto());
  });
  await persistor.flush();
  const { assembleSteps } = jest.requireActual<typeof import('@/atendimento/etapas')>('@/atendimento/etapas');
  return { ...getEstado(), ...fatias, ...etapas, assembleSteps, persistor, reiniciarState };
}

/**
 * `dataLimite` is a Date, 3 May since months count from 0, while `descricao` is plain text in the
 * form of a date. Saving as text must not confuse the two.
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

// The flush before the second start matters, as changes are written with a delay. `LoadingStep` is
// checked as false first because its initial value is true: only a restored slice can match.
test('work in progress survives a restart as it was; the marks of a running process do not', async () => {
  const antes = await iniciarProcesso();
  antes.dispatch(antes.etapasMontadas(7, antes.assembleSteps(ordem(true), SEM_PARAMETROS)));
  antes.dispatch(antes.setNextStep());
  antes.dispatch(antes.carregarGeolocalizacao({ latitude: -28, longitude: -49 }));
  antes.dispatch(antes.anotarOdometro({ id: 5, kmAtual: 18400 }, 18420));
  antes.dispatch(antes.anotarOdometro({ id: 6, kmAtual: 900 }, 950));
  antes.dispatch(antes.setIsSync(true));
  antes.dispatch(antes.concluirSincronizacao(true));
  antes.dispatch(antes.autenticacaoCarregada(true, true));
  antes.reiniciarState();
  const { etapas } = antes.getState();
  expect(etapas.LoadingStep).toBe(false);
  await antes.persistor.flush();

  const depois = (await iniciarProcesso()).getState();

  expect(depois.etapas).toEqual(etapas);
  expect(depois.usuario.localizacao).toEqual({ latitude: -28, longitude: -49 });
  expect(depois.odometro).toEqual({
    5: { kmGravado: 18400, kmAtual: 18420 },
    6: { kmGravado: 900, kmAtual: 950 },
  });
  expect(depois.sincronismo.isSync).toBe(false);
  expect(depois.sistema).toEqual({
    isLoading: true,
    isAutenticado: false,
    isCreatedTables: false,
    isSincronizado: false,
  });
});
