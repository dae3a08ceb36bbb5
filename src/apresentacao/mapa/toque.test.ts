import type { Camera, Ponto } from '@/platform/mapaDeRede';

import { noDedo, sobODedo } from './toque';

const finger: Camera = { latitude: -27.1, longitude: -52.62, zoom: 18 };
const DEGREES_PER_PIXEL = 360 / 256 / 2 ** 18;

/** So many pixels to the right of the finger and below it. */
const at = (figura: Ponto['figura'], right: number, down = 0, chave: string = figura): Ponto => ({
  chave,
  figura,
  latitude: finger.latitude - down * DEGREES_PER_PIXEL * Math.cos((finger.latitude * Math.PI) / 180),
  longitude: finger.longitude + right * DEGREES_PER_PIXEL,
});

test.each([
  ['the nearest, not the uppermost', [at('poste', 5), at('transformador', 15)], 'poste', 'poste'],
  [
    'the uppermost in one place',
    [at('poste', 9), at('transformador', 9.2)],
    'transformador',
    'transformador',
  ],
  ['one at the edge of its reach', [at('poste', 0, 23)], 'poste', undefined],
  ['the same beside the finger', [at('poste', -17, -16)], 'poste', undefined],
  ['nothing further away', [at('poste', 18, 18)], undefined, undefined],
  ['a large picture where it covers the place', [at('servico', 19)], 'servico', 'servico'],
])('a finger means %s', (_, things, nearby, covered) => {
  expect(noDedo(things, finger)?.chave).toBe(nearby);
  expect(sobODedo(things, finger)?.chave).toBe(covered);
  // From further up the same things are closer together on the screen.
  expect(noDedo(things, { ...finger, zoom: 16 })).toBeDefined();
});
