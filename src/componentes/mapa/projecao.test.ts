/*
 * Checks the projection against geodesic distances, and the rounding of the scale against fixed
 * values. Each place is projected, its pixel distance from the centre is turned into kilometres,
 * and the two lengths are compared.
 */
import { distanciaGeodesica } from '@/platform/posicao';

import { distanciaRedonda, projetar } from './projecao';

test('the map is true to scale in every direction, and its scale reads well', () => {
  const crew = { latitude: -28.68, longitude: -49.37 };
  // The height limits the scale here: 330 / 0.16 would allow about 2060 pixels per degree, the
  // height only about 1610.
  const map = projetar({ ...crew, latitudeDelta: 0.09, longitudeDelta: 0.16 }, { width: 330, height: 165 });
  expect(map.naTela(crew)).toEqual({ left: 165, top: 82.5 });

  const around = [
    { latitude: -28.65, longitude: -49.37 },
    { latitude: -28.68, longitude: -49.31 },
    { latitude: -28.71, longitude: -49.42 },
  ];
  for (const place of around) {
    const { left, top } = map.naTela(place);
    const drawn = Math.hypot(left - 165, top - 82.5) / map.pixelsPorKm;
    const km = distanciaGeodesica(crew, place) / 1000;
    expect(Math.abs(drawn / km - 1)).toBeLessThan(0.01);
  }
  expect(map.naTela(around[0]).top).toBeLessThan(82.5);
  // 7 exceeds 1, 2 and 5, so it goes on to 10, while 0.1 already reads well and stays.
  expect([0.03, 0.1, 1.2, 3, 7].map(distanciaRedonda)).toEqual([0.05, 0.1, 2, 5, 10]);
});
