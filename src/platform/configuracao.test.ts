const configurar =
  jest.requireActual<(projeto: { config: object }) => { android: { versionCode: number } }>(
    '../../app.config.js',
  );
const numero = (version: string) => configurar({ config: { version } }).android.versionCode;

test('a newer version always has the higher number, and one that has none is refused', () => {
  const versoes = ['1.0.0', '1.9.9', '1.10.0', '1.10.10', '2.0.0', '10.0.1'];
  const numeros = versoes.map(numero);
  expect(numeros).toEqual([...new Set(numeros)].sort((a, b) => a - b));
  for (const versao of ['1.1', '1.0.1000', '1.0.0-beta']) expect(() => numero(versao)).toThrow(versao);
});
