/*
 * Runs SQL against a test database to check how RepCadBase saves a record whose fields include
 * lists of child records. One helper builds and saves a single entity, the other reads a column
 * back in ID order, and the test chains its saves so that later records point at earlier ones:
 * formation 10 is used by the arrivals, and work order 70 by the log and the execution.
 */
import type { Registro } from '@/base/entidadeBase';
import { RepCadBase } from '@/base/repositorios';
import { abrirBanco, consultar } from '@/testes/banco';

import { ExecucaoAtendimentoEncaminhamento } from './atendimento';
import { Encaminhamento, LogSituacaoEncaminhamento } from './encaminhamento';
import { FormacaoEquipe } from './formacaoEquipe';

const gravar = <T extends Registro>(entidade: new () => T, campos: object) =>
  new RepCadBase(entidade).salvarBloco([Object.assign(new entidade(), campos)], 10);

const coluna = async (nome: string, tabela: string) =>
  (await consultar(`SELECT ${nome} FROM ${tabela} ORDER BY ID`)).map(linha => linha[nome]);

test('a block save writes the lists that go with a record, and leaves the others alone', async () => {
  await abrirBanco();
  await consultar('INSERT INTO SOLICITACOES (ID, IDREGIAO) VALUES (5, 1)');
  await consultar('INSERT INTO EQUIPES (ID) VALUES (3)');
  await consultar('INSERT INTO MOTIVOS_FORMACAO_EQUIPES (ID) VALUES (2)');
  await consultar('INSERT INTO FUNCIONARIOS (ID) VALUES (7), (8)');
  await consultar('INSERT INTO SERV_EFETUADOS_CLAS (ID) VALUES (1)');
  await consultar('INSERT INTO SERVICOS_EFETUADOS (ID, IDCLASSIFICACAO) VALUES (21, 1), (22, 1)');

  // The children carry no formation number, so the two 10s read back below have to come from the
  // parent's id.
  const funcionarioFormacao = [{ codigoFuncionario: 7 }, { codigoFuncionario: 8 }];
  await gravar(FormacaoEquipe, { id: 10, codigoEquipe: 3, codigoMotivoFormacao: 2, funcionarioFormacao });
  expect(await coluna('IDFORMCACAO', 'FORMACAO_EQUIPE_FUNCIONARIOS')).toEqual([10, 10]);

  const ordem = { id: 70, codigoZTSolicitacao: 5 };
  await gravar(Encaminhamento, ordem);
  await gravar(LogSituacaoEncaminhamento, { codigoEncaminhamento: 70 });
  // The second pass saves order 70 again with another arrival. Reading back 100 and 200 shows that
  // the first row survives, and the empty log list must not remove the log saved above.
  for (const kmChegada of [100, 200]) {
    const chegadaLocalAtendimento = [{ codigoFormacaoEquipe: 10, kmChegada }];
    await gravar(Encaminhamento, { ...ordem, chegadaLocalAtendimento, logsSituacaoEncaminhamento: [] });
  }
  expect(await coluna('KM_CHEGADA', 'CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO')).toEqual([100, 200]);
  expect(await coluna('IDENCAMINHAMENTO', 'LOGS_SITUACAO_ENCAMINHAMENTO')).toEqual([70]);

  const servicosEfetuadosExecucao = [{ codigoServicoEfetuado: 21 }, { codigoServicoEfetuado: 22 }];
  await gravar(ExecucaoAtendimentoEncaminhamento, { codigoEncaminhamento: 70, servicosEfetuadosExecucao });
  expect(await coluna('ID_SERVICO_EFETUADO', 'SERVICOS_EFETUADOS_EXECUCAO')).toEqual([21, 22]);
});
