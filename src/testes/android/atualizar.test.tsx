import { setTimeout as pausa } from 'node:timers/promises';
import { AppState, type AppStateStatus } from 'react-native';

import { atualizar } from '@/app/atualizar';
import { emTransacao } from '@/base/baseDados';
import { emAtividadeDoApp } from '@/platform/atividade';
import { abrirBanco, consultar } from '@/testes/banco';

const mockReiniciar = jest.fn();
jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true }),
  fetchUpdateAsync: async () => undefined,
  reloadAsync: async () => mockReiniciar(),
}));

const ouvintes = new Set<(estado: AppStateStatus) => void>();
function mudar(estado: AppStateStatus): void {
  AppState.currentState = estado;
  ouvintes.forEach(ouvinte => ouvinte(estado));
}

beforeAll(async () => {
  await abrirBanco();
  Object.assign(globalThis, { __DEV__: false });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, ouvinte) => {
    ouvintes.add(ouvinte as (estado: AppStateStatus) => void);
    return { remove: () => ouvintes.delete(ouvinte as (estado: AppStateStatus) => void) };
  });
  mudar('active');
});

test('an update restarts the app between two writes, in front of the crew', async () => {
  const reiniciado = new Promise(seguir => mockReiniciar.mockImplementation(async () => seguir(true)));
  await emTransacao(async () => {
    void atualizar();
    await pausa(50);
    mudar('background');
  });
  await pausa(50);
  expect(mockReiniciar).not.toHaveBeenCalled();

  // While it waits for the crew, others write.
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (1, 'Tampa')");
  let guardarFoto = () => {};
  void emAtividadeDoApp(() => new Promise<void>(seguir => (guardarFoto = seguir)));
  mudar('active');
  await pausa(50);
  expect(mockReiniciar).not.toHaveBeenCalled();

  let assentou = false;
  void emTransacao(async () => guardarFoto())
    .then(() => pausa(50))
    .then(() => (assentou = true));
  await reiniciado;
  expect(assentou).toBe(true);
  const tarde = consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (2, 'Caixa')");
  expect(await Promise.race([tarde, pausa(50, 'waits')])).toBe('waits');
});
