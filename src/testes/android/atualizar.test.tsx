import { setTimeout as pausa } from 'node:timers/promises';
import { AppState, type AppStateStatus } from 'react-native';

import { atualizar } from '@/app/atualizar';
import { emTransacao } from '@/base/baseDados';
import { EnumOperacaoEnvio, EnumSituacaoEnvio } from '@/enums';
import { emAtividadeDoApp } from '@/platform/atividade';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirSessao } from '@/testes/servidor';
import { iniciarServidor, type Servidor } from '@dev/servidor';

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

let servidor: Servidor;

beforeAll(async () => {
  await abrirBanco();
  servidor = await iniciarServidor();
  await abrirSessao(servidor, 7);
  Object.assign(globalThis, { __DEV__: false });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, ouvinte) => {
    ouvintes.add(ouvinte as (estado: AppStateStatus) => void);
    return { remove: () => ouvintes.delete(ouvinte as (estado: AppStateStatus) => void) };
  });
  mudar('active');
});
afterAll(() => servidor.parar());

test('an update restarts the app between two reports and two writes, in front of the crew', async () => {
  const reiniciado = new Promise(seguir => mockReiniciar.mockImplementation(async () => seguir(true)));
  await emTransacao(async () => {
    void atualizar();
    await pausa(50);
    mudar('background');
  });
  await pausa(50);
  expect(mockReiniciar).not.toHaveBeenCalled();

  // While it waits for the crew, others write, and a receipt is printed.
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (1, 'Tampa')");
  let imprimiu = () => {};
  const impressao = emAtividadeDoApp(() => new Promise<void>(seguir => (imprimiu = seguir)));
  mudar('active');
  await pausa(50);
  expect(mockReiniciar).not.toHaveBeenCalled();

  let assentou = false;
  servidor.falhas.push({ caminho: '/v1/Solicitacoes/EnfileirarSincronismo', demora: 500 });
  const trabalhar = async () => {
    await impressao;
    await pausa(50);
    await getAplicComunicacaoApi().adicionarNovo(1, EnumOperacaoEnvio.InformarChegadaLocal, 4711);
    void getAplicComunicacaoApi().iniciarSincronismo();
    await pausa(50);
    await emTransacao(() => pausa(700));
    await pausa(50);
    assentou = true;
  };
  void trabalhar();
  imprimiu();
  await reiniciado;
  expect(assentou).toBe(true);
  expect(await consultar('SELECT SITUACAO FROM LOG_COMUNICACAO_ENVIO_API')).toEqual([
    { SITUACAO: EnumSituacaoEnvio.Enviado },
  ]);
  const tarde = consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (2, 'Caixa')");
  expect(await Promise.race([tarde, pausa(50, 'waits')])).toBe('waits');
});
