import { censuraCpf, censuraNome, formatarValor, isEmptyOrSpaces, trocarAcentuados } from './textos';

test('receipts carry plain letters and masked customers', () => {
  expect(trocarAcentuados('São João, AÇÃO: Ÿ ẽ')).toBe('Sao Joao, ACAO: Ÿ ẽ');
  expect(censuraCpf('12345678901')).toBe('123********');
  expect(censuraCpf('1234567')).toBe('');
  expect(censuraCpf(undefined)).toBe('');
  expect(censuraNome("José  D'Ávila 2")).toBe("José  *'***** 2");
  expect(formatarValor(1234567.5)).toBe('R$\u00a01.234.567,50');
});

test.each([
  [undefined, true],
  ['', true],
  ['   ', true],
  ['\t', false],
  ['\n', false],
  [' a ', false],
])('%j is blank: %s', (texto, vazio) => {
  expect(isEmptyOrSpaces(texto)).toBe(vazio);
});
