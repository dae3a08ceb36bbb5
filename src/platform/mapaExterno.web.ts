/*
 * Opens a map search for the coordinates in a new tab, and rejects when `window.open` returns
 * nothing.
 */
import type { Posicao } from './posicao';

export async function abrirNoMapaExterno({ latitude, longitude }: Posicao): Promise<void> {
  const aba = window.open(`https://www.google.com/maps/search/?api=1&query=${latitude},${longitude}`);
  if (!aba) throw new Error('O navegador não abriu a aba.');
}
