import { AppState, PermissionsAndroid, type AppStateStatus } from 'react-native';

import { usarImpressora } from '@/atendimento/impressao';
import { Dialogo } from '@/componentes/Dialogo';
import { atividadeDoAppAberta } from '@/platform/atividade';

const aparelho = { name: 'XXRA02', address: '00:02', bonded: false };
const semNome = { name: '00:03', address: '00:03', bonded: false };
const nunca = () => new Promise<never>(() => undefined);

/** Android's side: a search ends when it is told to, unless the app has left the front meanwhile. */
let terminar: (() => void) | undefined;
const mockAndroid = {
  startDiscovery: jest.fn(async () => {
    if (terminar) throw new Error('BLUETOOTH_IN_DISCOVERY');
    return new Promise(achar => {
      terminar = () => achar([aparelho, semNome]);
    });
  }),
  cancelDiscovery: jest.fn(async () => {
    terminar?.();
    terminar = undefined;
  }),
  connectToDevice: jest.fn(async () => undefined),
  writeToDevice: jest.fn(async (_endereco: string, _programa: string) => undefined),
  disconnectFromDevice: jest.fn(async () => undefined),
};
jest.mock('react-native-bluetooth-classic', () => ({ __esModule: true, default: mockAndroid }));

const { ZebraModule } =
  jest.requireActual<typeof import('@/platform/impressora')>('@/platform/impressora.ts');

const achados = [{ nome: 'XXRA02', endereco: '00:02', pareado: false }];

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test('whoever asks shares the search that runs, and a print ends it without losing what it found', async () => {
  const buscas = [ZebraModule.procurar(), ZebraModule.procurar()];
  const impressao = ZebraModule.imprimir('00:01', 'PRINT');
  expect(await Promise.all(buscas)).toEqual([achados, achados]);
  await jest.advanceTimersByTimeAsync(2000);
  await impressao;
  expect(mockAndroid.startDiscovery).toHaveBeenCalledTimes(1);
});

test('a search that Android drops as the app leaves the front ends, and the next one finds again', async () => {
  const mudar = jest.spyOn(AppState, 'addEventListener');
  const busca = ZebraModule.procurar();
  const [, avisar] = mudar.mock.calls[0] as [string, (estado: AppStateStatus) => void];
  terminar = undefined;
  avisar('background');
  await jest.advanceTimersByTimeAsync(2000);
  expect(await busca).toEqual([]);

  const outra = ZebraModule.procurar();
  await mockAndroid.cancelDiscovery();
  expect(await outra).toEqual(achados);
});

test('a printer that takes nothing more fails its print after a minute, and the next one works', async () => {
  mockAndroid.writeToDevice.mockImplementationOnce(nunca);
  mockAndroid.disconnectFromDevice.mockImplementationOnce(nunca);
  const parada = expect(ZebraModule.imprimir('00:01', 'A')).rejects.toThrow(
    'A impressora não responde. Verifique o papel, desligue-a e ligue-a novamente.',
  );
  const seguinte = ZebraModule.imprimir('00:01', 'B');
  await jest.advanceTimersByTimeAsync(59_000);
  expect(mockAndroid.writeToDevice).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(3000);
  await parada;
  await seguinte;
  expect(mockAndroid.writeToDevice).toHaveBeenLastCalledWith('00:01', 'B', 'latin1');
});

test('the app is busy from the pairing of a printer until the paper is out, also while a print waits', async () => {
  mockAndroid.connectToDevice.mockImplementationOnce(() => new Promise(seguir => setTimeout(seguir, 1000)));
  const impressoes = [ZebraModule.imprimir('00:01', 'A'), ZebraModule.imprimir('00:01', 'B')];
  const ocupado: boolean[] = [];
  for (let i = 0; i < 4; i++) {
    await jest.advanceTimersByTimeAsync(i ? 1000 : 500);
    ocupado.push(atividadeDoAppAberta());
  }
  await Promise.all(impressoes);
  expect(ocupado).toEqual([true, true, true, false]);
});

test('the printer is left alone until the crew has given the right to it', async () => {
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  const pedir = jest.spyOn(PermissionsAndroid, 'requestMultiple');
  const avisar = jest.spyOn(Dialogo, 'abrir');
  const usar = jest.fn();
  const { BLUETOOTH_SCAN } = PermissionsAndroid.PERMISSIONS;
  const responder = (resposta: string) =>
    pedir.mockResolvedValueOnce({ [BLUETOOTH_SCAN]: resposta } as never);

  responder('never_ask_again');
  expect(await usarImpressora(usar)).toBe(false);
  expect(usar).not.toHaveBeenCalled();
  expect(avisar).toHaveBeenCalledWith({ mensagem: 'Sem permissão para acessar os dispositivos por perto' });

  responder('granted');
  expect(await usarImpressora(usar)).toBe(true);
});
