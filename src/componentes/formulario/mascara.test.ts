/*
 * Checks by table that digits fall into the pattern, that separators wait for the next digit, and
 * that surplus digits are dropped.
 */
import { aplicarMascara } from './mascara';

test.each([
  ['12', '[00]/[00]/[0000]', '12'],
  ['123', '[00]/[00]/[0000]', '12/3'],
  ['12/', '[00]/[00]/[0000]', '12'],
  ['03/02/20245', '[00]/[00]/[0000]', '03/02/2024'],
  ['0705', '[00]:[00]', '07:05'],
])('%s typed into %s reads %s', (digitado, mascara, escrito) => {
  expect(aplicarMascara(digitado, mascara)).toBe(escrito);
});
