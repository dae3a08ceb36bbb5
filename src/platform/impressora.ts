import { AppState } from 'react-native';
import RNBluetoothClassic, { type BluetoothDevice } from 'react-native-bluetooth-classic';

import { emAtividadeDoApp } from './atividade';
import { emFila } from './emFila';
import { ImpressoraParada } from './impressoraParada';

export interface Aparelho {
  nome: string;
  endereco: string;
  pareado: boolean;
}

/** The printer takes its time over the last bytes, and loses them with the connection. */
const ATE_RECEBER_MS = 1000;
/** Longer than any receipt or search takes. */
const PRAZO_MS = 60_000;
const ATE_ENCERRAR_MS = 1000;

const naVez = emFila();

const esperar = (ms: number) => new Promise<void>(seguir => setTimeout(seguir, ms));

/** Android runs one call after the other. While the printer blocks a write, all later calls wait, too. */
const noPrazo = <T>(passo: Promise<T>): Promise<T> =>
  Promise.race([passo, esperar(PRAZO_MS).then(() => Promise.reject(new ImpressoraParada()))]);

const aparelho = ({ name, address, bonded }: BluetoothDevice): Aparelho => ({
  nome: name ?? '',
  endereco: address,
  pareado: Boolean(bonded),
});

const ateSairDaFrente = () =>
  new Promise<void>(seguir => {
    const ouvinte = AppState.addEventListener('change', () => {
      ouvinte.remove();
      seguir();
    });
  });

let emCurso: Promise<Aparelho[]> | undefined;

const encerrarBusca = () => void RNBluetoothClassic.cancelDiscovery().catch(() => undefined);

/** A device that tells no name goes by its address. */
const temNome = ({ name, address }: BluetoothDevice) => name !== address;

/**
 * A search that the app ends still answers what it has found. One that Android ends, when the app leaves the screen,
 * never answers.
 */
async function buscar(): Promise<Aparelho[]> {
  const busca = RNBluetoothClassic.startDiscovery();
  await Promise.race([busca, ateSairDaFrente(), esperar(PRAZO_MS)]);
  encerrarBusca();
  const achados = await Promise.race([busca, esperar(ATE_ENCERRAR_MS).then(() => [])]);
  return achados.filter(temNome).map(aparelho);
}

/**
 * One connection at a time: a second print would be cut off by the end of the first. The app is busy with all of them,
 * since a restart would cut them off, too, and the system may ask the crew to pair the printer.
 */
const conectado = (endereco: string, fazer: () => Promise<void>): Promise<void> =>
  emAtividadeDoApp(() =>
    naVez(async () => {
      if (emCurso) encerrarBusca();
      try {
        await noPrazo(RNBluetoothClassic.connectToDevice(endereco));
        await noPrazo(fazer());
      } finally {
        // Nothing needs to wait for it: Android runs it after the writes and before the next connection.
        RNBluetoothClassic.disconnectFromDevice(endereco).catch(() => undefined);
      }
    }),
  );

/** The receipt printer, over Bluetooth. */
export const ZebraModule = {
  isEnabled: (): Promise<boolean> => noPrazo(RNBluetoothClassic.isBluetoothEnabled()),

  pareados: async (): Promise<Aparelho[]> =>
    (await noPrazo(RNBluetoothClassic.getBondedDevices())).map(achado => ({
      ...aparelho(achado),
      pareado: true,
    })),

  /** One search serves all who ask while it runs. */
  procurar: (): Promise<Aparelho[]> =>
    (emCurso ??= buscar().finally(() => {
      emCurso = undefined;
    })),

  /** Whether the printer answers; the system pairs it on the way. */
  conectar: (endereco: string): Promise<void> => conectado(endereco, async () => undefined),

  /** Every character of the program is one byte. Completes once the printer has them all. */
  async imprimir(endereco: string, programa: string): Promise<void> {
    if (!endereco) throw new Error('Impressora sem endereço.');
    await conectado(endereco, async () => {
      await RNBluetoothClassic.writeToDevice(endereco, programa, 'latin1');
      await esperar(ATE_RECEBER_MS);
    });
  },
};
