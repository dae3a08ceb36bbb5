import { render, screen } from '@testing-library/react-native';

import { MapaVivoDoAparelho } from '@/platform/mapa';
import type { Linha } from '@/platform/mapaDeRede';

jest.mock('@/platform/configuracao', () => ({ configuracao: { temMapas: true } }));

const Mapa = MapaVivoDoAparelho!;

const trecho = (latitude: number): Linha => ({
  pontos: [
    [latitude, -49],
    [-28, -49],
  ],
  cor: 'red',
  largura: 1,
});

const mostrar = (linhas: Linha[]) => (
  <Mapa
    camera={{ latitude: -28, longitude: -49, zoom: 18 }}
    pontos={[]}
    linhas={linhas}
    tipo={0}
    fundo="black"
    aoMover={async () => undefined}
    aoTocar={async () => undefined}
  />
);

test('two circuits between the same poles are one line on the map, and leave it together', () => {
  const linhas = () => (screen.toJSON() as { children: { props: object }[] | null }).children ?? [];
  render(mostrar([trecho(-28.1), trecho(-28.1), trecho(-28.2)]));
  expect(linhas()).toHaveLength(2);
  screen.rerender(mostrar([trecho(-28.2)]));
  expect(linhas()).toMatchObject([{ props: { coordinates: [{ latitude: -28.2 }, { latitude: -28 }] } }]);
});
