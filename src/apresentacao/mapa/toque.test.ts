/*
 * Checks which point a press means, running each case through the wide reach of a finger and
 * through the picture alone.
 */
import type { Camera, Ponto } from '@/platform/mapaDeRede';

import { noDedo, sobODedo } from './toque';

const dedo: Camera = { latitude: -27.1, longitude: -52.62, zoom: 18 };
/**
 * The inverse of the scale in `toque.ts` at zoom 18; `em` also multiplies by the cosine that is
 * divided out there, so its offsets are true pixels.
 */
const GRAUS_POR_PIXEL = 360 / 256 / 2 ** 18;

/** So many pixels to the right of the finger and below it. */
const em = (figura: Ponto['figura'], direita: number, abaixo = 0, chave: string = figura): Ponto => ({
  chave,
  figura,
  latitude: dedo.latitude - abaixo * GRAUS_POR_PIXEL * Math.cos((dedo.latitude * Math.PI) / 180),
  longitude: dedo.longitude + direita * GRAUS_POR_PIXEL,
});

// The reach is 24: (-17, -16) is 23.3 away and counts, (18, 18) is 25.5 away and doesn't. 9 and
// 9.2 differ by less than one pixel, so the last wins.
test.each([
  ['the nearest, not the uppermost', [em('poste', 5), em('transformador', 15)], 'poste', 'poste'],
  [
    'the uppermost in one place',
    [em('poste', 9), em('transformador', 9.2)],
    'transformador',
    'transformador',
  ],
  ['one at the edge of its reach', [em('poste', 0, 23)], 'poste', undefined],
  ['the same beside the finger', [em('poste', -17, -16)], 'poste', undefined],
  ['nothing further away', [em('poste', 18, 18)], undefined, undefined],
  ['a large picture where it covers the place', [em('servico', 19)], 'servico', 'servico'],
])('a finger means %s', (_, things, nearby, covered) => {
  expect(noDedo(things, dedo)?.chave).toBe(nearby);
  expect(sobODedo(things, dedo)?.chave).toBe(covered);
  // From further up the same things are closer together on the screen.
  expect(noDedo(things, { ...dedo, zoom: 16 })).toBeDefined();
});
