/*
 * Counts how often the map reports a move when it is rendered again with an equal camera.
 */
import { render } from '@testing-library/react';

import type { MapaDeRedeProps } from './mapaDeRede';

jest.mock('leaflet/dist/leaflet.css', () => ({}));
/**
 * The extension asks for this very file rather than its `.node` sibling.
 */
const { default: MapaDeRede } = jest.requireActual('./mapaDeRede.tsx');

// jsdom has no `ResizeObserver`, so an idle one must be there before the map mounts.
Object.assign(globalThis, { ResizeObserver: jest.fn(() => ({ observe: jest.fn(), disconnect: jest.fn() })) });

test('a map that gets its camera as a copy stays where it is, and goes to the same place when asked again', () => {
  const aoMover = jest.fn();
  const mapa = (camera: MapaDeRedeProps['camera']) => (
    <MapaDeRede {...{ camera, aoMover }} pontos={[]} linhas={[]} />
  );
  const camera = { latitude: -28, longitude: -49, zoom: 18, movimento: 1 };
  const { rerender } = render(mapa(camera));
  rerender(mapa({ ...camera }));
  expect(aoMover).toHaveBeenCalledTimes(1);
  // Only `movimento` differs from the first camera, and that alone brings the second report.
  rerender(mapa({ ...camera, movimento: 2 }));
  expect(aoMover).toHaveBeenCalledTimes(2);
});
