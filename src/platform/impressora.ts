import RNBluetoothClassic, { type BluetoothDevice } from 'react-native-bluetooth-classic';

import { emFila } from './emFila';

export interface Aparelho {
  nome: string;
  endereco: string;
  pareado: boolean;
}

/** The printer takes its time over the last bytes, and loses them with the connection. */
const ATE_RECEBER_MS = 1000;

const naVez = emFila();

const aparelho = ({ name, address, bonded }: BluetoothDevice): Aparelho => ({
  nome: name ?? '',
  endereco: address,
  pareado: Boolean(bonded),
});

/** One connection at a time: a second print would be cut off by the end of the first. */
const conectado = <T>(endereco: string, fazer: () => Promise<T>): Promise<T> =>
  naVez(async () => {
    await RNBluetoothClassic.connectToDevice(endereco);
    try {
      return await fazer();
    } finally {
      await RNBluetoothClassic.disconnectFromDevice(endereco).catch(() => undefined);
    }
  });

/** The receipt printer, over Bluetooth. */
export const ZebraModule = {
  isEnabled: (): Promise<boolean> => RNBluetoothClassic.isBluetoothEnabled(),

  pareados: async (): Promise<Aparelho[]> =>
    (await RNBluetoothClassic.getBondedDevices()).map(achado => ({ ...aparelho(achado), pareado: true })),

  procurar: async (): Promise<Aparelho[]> => (await RNBluetoothClassic.startDiscovery()).map(aparelho),

  /** Whether the printer answers; the system pairs it on the way. */
  conectar: (endereco: string): Promise<void> => conectado(endereco, async () => undefined),

  /** Every character of the program is one byte. Completes once the printer has them all. */
  async imprimir(endereco: string, programa: string): Promise<void> {
    if (!endereco) throw new Error('Impressora sem endereço.');
    await conectado(endereco, async () => {
      await RNBluetoothClassic.writeToDevice(endereco, programa, 'latin1');
      await new Promise(seguir => setTimeout(seguir, ATE_RECEBER_MS));
    });
  },
};
