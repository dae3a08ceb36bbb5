/*
 * Checks that salvarUnico leaves one row per request when saves overlap, using a plain repository
 * and reading the table directly.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { VistoriaUcSolicitacao } from '@/domain/decisoesExecucao';
import { abrirBanco, consultar } from '@/testes/banco';

import { salvarUnico } from './salvarUnico';

test('a request keeps one record, also when two saves meet', async () => {
  await abrirBanco();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (1, 1), (2, 1)');
  const aplic = new AplicCadBase<VistoriaUcSolicitacao>(new RepCadBase(VistoriaUcSolicitacao));

  // Started together, so the two saves of request 1 compete for its first row.
  await Promise.all([
    salvarUnico(aplic, 1, { isExecucao: true, isCancelamentoDefinitivo: true }),
    salvarUnico(aplic, 2, { isExecucao: true }),
    salvarUnico(aplic, 1, { isExecucao: false }),
  ]);

  const sql =
    'SELECT IDZTSOLICITACAO, EXECUCAO, CANCELAMENTO_DEFINITIVO FROM VISTORIA_UC_ATENDIMENTO_ENCAMINHAMENTO';
  // The second save of request 1 sets EXECUCAO to 0 and leaves the cancellation at 1, since it
  // doesn't mention it.
  expect(await consultar(sql)).toEqual([
    { IDZTSOLICITACAO: 1, EXECUCAO: 0, CANCELAMENTO_DEFINITIVO: 1 },
    { IDZTSOLICITACAO: 2, EXECUCAO: 1, CANCELAMENTO_DEFINITIVO: 0 },
  ]);
});
