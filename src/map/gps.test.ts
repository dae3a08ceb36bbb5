/*
 * Converts known places to the grid and back, on one instance per row.
 */
import { Gps } from './gps';

test.each([
  ['on its central meridian, north', 0, 3, 31, 500_000, 0],
  ['a step south of the equator', -0.0000001, 3, 31, 500_000, 10_000_000],
  ['west of the border of two zones', -27.1, -42.01, 23, 796_470, 6_998_963],
  ['on the border, which belongs to the east', -27.1, -42, 24, 202_538, 6_998_939],
  ['a town in the south', -27.1, -52.62, 22, 339_401, 7_001_454],
  ['a town in the north', 2.82, -60.67, 20, 759_030, 311_956],
])('%s: %d, %d', (_, latitude, longitude, zone, x, y) => {
  const gps = new Gps();
  gps.ToUTM(latitude, longitude);
  expect([gps.Zone, gps.X, gps.Y]).toEqual([zone, x, y]);

  // The grid adds 10,000,000 to southern northings, so in these rows a large y means south.
  const south = y > 5_000_000 ? Gps.Hemisphere.Southern : Gps.Hemisphere.Northern;
  gps.ToLatLon(x, y, zone, south);
  // Whole metres lose up to half a metre, about 0.000005 degrees, well within four decimals.
  expect(gps.Latitude).toBeCloseTo(latitude, 4);
  expect(gps.Longitude).toBeCloseTo(longitude, 4);
});
