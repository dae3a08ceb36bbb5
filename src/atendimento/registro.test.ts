/*
 * Runs the two kinds of request record against a database opened for the tests, reading single
 * records back with plain SQL and lists through ler. One test shows that overlapping saves end in
 * one merged row per request, the other that a failed replacement leaves the earlier list in
 * place.
 */
import { ExecucaoSuspensaoSolicitacao } from '@/domain/decisoesExecucao';
import { LacresSolicitacao } from '@/domain/lacresSolicitacao';
import { abrirBanco, consultar } from '@/testes/banco';

import { listaDaSolicitacao, registroUnico } from './registro';

beforeAll(async () => {
  await abrirBanco();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1), (2, 1)');
  // The seals below have no codigoLocalLacre, which these records store as 0, so a place with that
  // key has to exist.
  await consultar("INSERT INTO LOCAL_LACRES (ID, NOME) VALUES (0, 'Caixa')");
});

test('a request keeps one record, also when two saves meet', async () => {
  const decisoes = registroUnico(ExecucaoSuspensaoSolicitacao)();

  // None of the saves waits for another. Both saves of request 1 start while it has no row, so
  // each could insert one if looking up and saving were not a single unit.
  await Promise.all([
    decisoes.gravar(1, { isExecucao: true, isCancelamentoDefinitivo: true }),
    decisoes.gravar(2, { isExecucao: true }),
    decisoes.gravar(1, { isExecucao: false }),
  ]);

  const sql =
    'SELECT IDZTSOLICITACAO, EXECUCAO, CANCELAMENTO_DEFINITIVO FROM EXECUCAO_SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO';
  // Request 1 takes EXECUCAO 0 from its later save, but keeps CANCELAMENTO_DEFINITIVO 1 from the
  // first, because the later one leaves that field out.
  expect(await consultar(sql)).toEqual([
    { IDZTSOLICITACAO: 1, EXECUCAO: 0, CANCELAMENTO_DEFINITIVO: 1 },
    { IDZTSOLICITACAO: 2, EXECUCAO: 1, CANCELAMENTO_DEFINITIVO: 0 },
  ]);
});

test('a list is replaced as a whole, or stays as it was', async () => {
  const lacres = listaDaSolicitacao(LacresSolicitacao)();
  const lacre = (numero: string) => ({ lacre: numero, codigoLocalLacre: null as never });
  const gravados = async (codigo: number) => (await lacres.ler(codigo)).map(({ lacre: numero }) => numero);

  await lacres.substituir(2, [lacre('9')]);
  await lacres.substituir(1, [lacre('1'), lacre('2')]);
  await lacres.substituir(1, [lacre('3'), lacre('2')]);
  expect(await gravados(1)).toEqual(['3', '2']);

  // FAIL stops the insert without undoing what was done before it, so only a rollback by
  // substituir can bring back the deleted 3 and 2.
  await consultar(`CREATE TRIGGER CHEIO BEFORE INSERT ON SOLICITACOES_LACRES WHEN NEW.LACRE = '5'
    BEGIN SELECT RAISE(FAIL, 'disco cheio'); END`);
  await expect(lacres.substituir(1, [lacre('4'), lacre('5')])).rejects.toThrow('disco cheio');
  expect([await gravados(1), await gravados(2)]).toEqual([['3', '2'], ['9']]);
});
