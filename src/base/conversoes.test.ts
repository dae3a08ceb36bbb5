import { casoSimTrueString, distinct } from './conversoes';

test('the server says yes with "S" in either case, and with nothing else', () => {
  expect(['S', 's', 'N', 'Sim', '', undefined].map(casoSimTrueString)).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});

test('a repeated record counts once, in its first form', () => {
  const primeiro = { id: 1, nome: 'a' };

  expect(distinct([primeiro, { id: 2 }, null, { id: 1, nome: 'b' }, undefined, { id: 3 }])).toEqual([
    primeiro,
    { id: 2 },
    { id: 3 },
  ]);
});
