/*
 * Checks the build's configuration function: the version numbers that it derives for Android, and
 * whether the settings that the app reads from its result are all filled.
 */
import { readFileSync } from 'node:fs';

const configurar =
  jest.requireActual<(projeto: { config: object }) => { android: { versionCode: number } }>(
    '../../app.config.js',
  );
const numero = (version: string) => configurar({ config: { version } }).android.versionCode;

test('a newer version always has the higher number, and one that has none is refused', () => {
  const versoes = ['1.0.0', '1.9.9', '1.10.0', '1.10.10', '2.0.0', '10.0.1'];
  const numeros = versoes.map(numero);
  // Dropping duplicates and sorting by number must change nothing, which proves that the numbers
  // strictly rise. 1.9.9 before 1.10.0 is a pair that sorting as text would get wrong.
  expect(numeros).toEqual([...new Set(numeros)].sort((a, b) => a - b));
  for (const versao of ['1.1', '1.0.1000', '1.0.0-beta']) expect(() => numero(versao)).toThrow(versao);
});

test('a build that is given every variable of the README lacks no setting', () => {
  const variaveis = readFileSync('README.md', 'utf8').matchAll(/^\| `(ZELTO_\w+)`/gm);
  // Each variable gets its own name as value, so that none is empty.
  for (const [, nome] of variaveis) process.env[nome] = nome;
  const expoConfig = configurar({ config: { version: '1.0.0' } });
  // Has to come before `./configuracao` is loaded, which reads the constants as it loads.
  jest.doMock('expo-constants', () => ({ expoConfig }));

  const { configuracao } = jest.requireActual<typeof import('./configuracao')>('./configuracao');
  // The kind of build decides on this one.
  const { soHttps: _, timbre, ...outras } = configuracao;
  // `timbre` is spread because as an object it would pass even with empty fields.
  const vazias = Object.entries({ ...outras, ...timbre }).filter(([, valor]) => !valor);
  expect(vazias).toEqual([]);
});
