import { fireEvent, render, screen } from '@testing-library/react-native';

import { MapaDoAparelho, MapaVivoDoAparelho } from '@/platform/mapa';
import type { Linha } from '@/platform/mapaDeRede';

jest.mock('@/platform/configuracao', () => ({ configuracao: { temMapas: true } }));

const Parado = MapaDoAparelho!;
const Mapa = MapaVivoDoAparelho!;
const LUGAR = { latitude: -28, longitude: -49 };

const trecho = (latitude: number): Linha => ({
  pontos: [
    [latitude, -49],
    [-28, -49],
  ],
  cor: 'red',
  largura: 1,
});

const mostrar = (linhas: Linha[], lugar = LUGAR) => (
  <Mapa
    camera={{ ...lugar, zoom: 18 }}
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

test('a map goes where it was sent before it was ready', () => {
  const destino = { latitude: -27, longitude: -52 };
  const regiao = { ...destino, latitudeDelta: 0.1, longitudeDelta: 0.1 };
  const alto = { latitude: 0, longitude: 0, latitudeDelta: 0.1, longitudeDelta: 0.1 };
  render(mostrar([]));
  screen.rerender(mostrar([], destino));
  fireEvent(screen.root, 'mapReady');
  expect(screen.root.props.lugar).toMatchObject({ center: destino, zoom: 18 });

  render(<Parado regiaoInicial={alto} regiao={regiao} marcadores={[]} />);
  fireEvent(screen.root, 'mapReady');
  expect(screen.root.props.lugar).toEqual(regiao);
});
