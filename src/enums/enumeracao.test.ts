/*
 * Checks the tables that `enumeracao` builds, including the order of `valores`, and the search for
 * a member's name. An unknown letter and an unknown number must both give undefined instead of
 * throwing.
 */
import { EnumItemVistoriaSituacao as Situacao, EnumOperacaoEnvio, nomeDoMembro } from '.';

test('a member leads to its label and its letter, and the letter back to it', () => {
  expect(Situacao.valores).toEqual([Situacao.Adequado, Situacao.Inadequado, Situacao.NaoInformado]);
  expect(Situacao.descricao[Situacao.NaoInformado]).toBe('Não Informado');
  expect(Situacao.daLetra[Situacao.letra[Situacao.NaoInformado]]).toBe(Situacao.NaoInformado);
  expect(Situacao.daLetra.Z).toBeUndefined();
  expect([nomeDoMembro(EnumOperacaoEnvio, 2), nomeDoMembro(EnumOperacaoEnvio, 99)]).toEqual([
    'InclusaoManobras',
    undefined,
  ]);
});
