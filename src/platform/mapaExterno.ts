import { Linking } from 'react-native';

import type { Posicao } from './posicao';

/** Hands the place to the device's maps application. Fails without one. */
export async function abrirNoMapaExterno({ latitude, longitude }: Posicao): Promise<void> {
  await Linking.openURL(`geo:0,0?q=${latitude},${longitude}`);
}
