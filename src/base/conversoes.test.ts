/*
 * Checks which server values count as yes and how repeated records are dropped.
 */
import { casoSimTrueString, distinct } from './conversoes';

test('the server says yes with "S" in either case, true or 1, and with nothing else', () => {
  expect(['S', 's', true, 1].map(casoSimTrueString)).toEqual(Array(4).fill(true));
  expect(['N', 'Sim', '', undefined, null, false, 0, 2].map(casoSimTrueString)).toEqual(Array(8).fill(false));
});

test('a repeated record counts once, in its first form', () => {
  const primeiro = { id: 1, nome: 'a' };

  // The second record with id 1 loses although its name differs; null and undefined are left out.
  expect(distinct([primeiro, { id: 2 }, null, { id: 1, nome: 'b' }, undefined, { id: 3 }])).toEqual([
    primeiro,
    { id: 2 },
    { id: 3 },
  ]);
});
