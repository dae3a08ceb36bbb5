/*
 * Checks that `caminhosDe` sorts ways by duration and joins the steps of each into one line of
 * points.
 */
import { caminhosDe } from './caminhos';

const VIAGEM = '_p~iF~ps|U_ulLnnqC_mqNvxq`@';

const rota = (segundos: number, ...linhas: string[]) => ({
  legs: [
    {
      distance: { value: 0, text: '' },
      duration: { value: segundos, text: '' },
      steps: linhas.map(points => ({ polyline: { points } })),
    },
  ],
});

test('the fastest way comes first, each as one line; of equals the order stays', () => {
  const caminhos = caminhosDe({ routes: [rota(900, '??'), rota(600, VIAGEM, '@A'), rota(600, 'A@')] });
  expect(caminhos).toEqual([
    [
      [38.5, -120.2],
      [40.7, -120.95],
      [43.252, -126.453],
      [-0.00001, 0.00001],
    ],
    [[0.00001, -0.00001]],
    [[0, 0]],
  ]);
  expect(caminhosDe({ routes: [] })).toEqual([]);
});
