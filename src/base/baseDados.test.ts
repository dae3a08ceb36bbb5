/*
 * Runs the database layer against a working SQLite database that is opened once for the file and
 * emptied before each test. A small repository and service over one table serve most tests: the
 * service opens units of writes, the repository writes directly, and `consultar` looks at the
 * stored rows with plain SQL. The cases cover opening and migrating, units that are kept or undone
 * as a whole, writes taking turns, change notices, conditions and dates, and the wording of
 * failures. Spies and fake timers stand in where a failure or a long wait has to be forced.
 */
import * as expoSqlite from 'expo-sqlite';
import { QueryFailedError } from 'typeorm';

import { migracoes } from '@/database/migrations';
import { UsuarioConfigs, Usuarios } from '@/domain/usuarios';
import { LocalLacre } from '@/listas/localLacre';
import { MarcaMedidor } from '@/listas/marcasMedidor';
import * as bancoBaixado from '@/platform/bancoBaixado';
import * as sqlite from '@/platform/sqlite';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { AplicCadBase } from './aplicacoes';
import { checkMigrations, Database, emTransacao, getDatabase, QovAppLogger } from './baseDados';
import { mensagemDe } from './falhas';
import { ouvirMudancas } from './mudancas';
import { RepCadBase } from './repositorios';
import { unico } from './unico';

jest.mock('expo-file-system', () => ({ Directory: jest.fn(() => ({ exists: true, uri: '' })), Paths: {} }));
// Answers nothing by itself; the test of the damaged file hands it a connection for one call.
jest.mock('expo-sqlite', () => ({ openDatabaseAsync: jest.fn() }));

/**
 * Its table refuses a null `nome`, which the tests use throughout to make a write fail on purpose.
 */
class RepLacres extends RepCadBase<LocalLacre> {}
class AplicLacres extends AplicCadBase<LocalLacre, RepLacres> {
  /** Saves all or, with one that the table refuses, none. */
  gravarTodos(lacres: Partial<LocalLacre>[]) {
    // `eu` is this service bound to the running unit. Saving through `this` instead would be a
    // write outside the unit, which waits for a turn that the unit itself holds.
    return this.unidade(async eu => {
      for (const lacre of lacres) await eu.salvar(lacre);
    });
  }
}

const rep = new RepLacres(LocalLacre);
const aplic = new AplicLacres(rep);

/**
 * Ordered by id, so the names come in the order in which the migrations were recorded.
 */
const registradas = async () =>
  (await consultar<{ name: string }>('SELECT name FROM migrations ORDER BY id')).map(({ name }) => name);

beforeAll(abrirBanco);
beforeEach(esvaziarBanco);

test('records and tables hold the same columns', async () => {
  // Columns of the schema that nothing writes.
  const semCampo = [
    'DESLOCAMENTO_AVULSO.CODIGO_FUNCIONARIO',
    'SERVICOS_EFETUADOS.IDEXECUCAO_ATENDIMENTO_ENCAMINHAMENTO',
  ];
  // Collected over all tables before the one comparison, so a failing run names every column that
  // differs.
  const diferencas: string[] = [];
  for (const { tableName, columns } of getDatabase().getDataSource().entityMetadatas) {
    const naTabela = (await consultar<{ name: string }>(`PRAGMA table_info("${tableName}")`)).map(
      c => c.name,
    );
    const noRegistro = columns.map(c => c.databaseName);
    // A field without a column would fail in the first statement that names it.
    diferencas.push(
      ...noRegistro.filter(c => !naTabela.includes(c)).map(c => `${tableName}.${c} has no column`),
    );
    // The other direction: a column that no record knows is reported unless it is listed in
    // `semCampo`.
    diferencas.push(
      ...naTabela
        .filter(c => !noRegistro.includes(c) && !semCampo.includes(`${tableName}.${c}`))
        .map(c => `${tableName}.${c} has no field`),
    );
  }
  expect(diferencas).toEqual([]);
});

test('the open is shared, its migrations run once, and foreign keys hold afterwards', async () => {
  // Both calls get the same promise. `checkMigrations` then goes through the migrations once more
  // and must find none pending, or names would appear twice.
  await Promise.all([getDatabase().startConnection(), getDatabase().startConnection()]);
  await checkMigrations();
  expect(await registradas()).toEqual(migracoes.map(({ nome }) => nome));
  expect(await consultar('PRAGMA foreign_keys')).toEqual([{ foreign_keys: 1 }]);
});

test('a database that could not be opened is opened by the next start', async () => {
  // Nothing is registered on this instance, so it opens without entities and its migration step
  // only creates the record of migrations.
  const banco = new Database('cheio.db3');
  // Only the first opening fails. Had the second call opened the file on its own, it would have
  // succeeded and its expected rejection would be missing.
  jest.spyOn(sqlite, 'abrirSqlite').mockRejectedValueOnce(new Error('database or disk is full'));
  const inicios = [banco.startConnection(), banco.startConnection()];
  for (const inicio of inicios) await expect(inicio).rejects.toThrow('full');
  await banco.startConnection();
  expect(banco.isConnected()).toBe(true);
  await banco.getDataSource().destroy();
});

test('of a damaged file the crew reads in its own language', async () => {
  const recusar = () => Promise.reject(new Error('file is not a database'));
  const danificado = {
    prepareAsync: recusar,
    execAsync: recusar,
    runAsync: jest.fn(),
    closeAsync: jest.fn(),
  };
  jest.spyOn(expoSqlite, 'openDatabaseAsync').mockResolvedValueOnce(danificado as never);
  // The opener from `sqlite.ts` itself takes over for one call, so the opening goes through
  // `openDatabaseAsync` and meets the damaged connection.
  const { abrirSqlite } = jest.requireActual<typeof sqlite>('@/platform/sqlite.ts');
  jest.spyOn(sqlite, 'abrirSqlite').mockImplementationOnce(abrirSqlite);
  const falha = await new Database('danificado.db3').startConnection().catch(erro => erro);
  expect(mensagemDe(falha)).toBe('Falha no banco de dados do aparelho. Tente novamente.');
});

test('missing migrations run together or not at all', async () => {
  const faltam = ['CriaEmpresa1601646429352', 'CriaLogImpressao16016464293153'];
  const feitas = (await registradas()).filter(nome => !faltam.includes(nome));
  // Both count as not yet run. EMPRESA is dropped and can be created again, but LOGS_IMPRESSAO
  // still stands, so the second migration fails after the first has done its work.
  await consultar('DELETE FROM migrations WHERE name IN (?, ?)', faltam);
  await consultar('DROP TABLE EMPRESA');
  await expect(checkMigrations()).rejects.toThrow('LOGS_IMPRESSAO already exists');
  // Neither name is recorded: the failure of the second also took back the first.
  expect(await registradas()).toEqual(feitas);

  await consultar('DROP TABLE LOGS_IMPRESSAO');
  await checkMigrations();
  expect(await registradas()).toEqual([...feitas, ...faltam]);
  // An empty result still proves that the table is back, since a missing one would fail the query.
  expect(await consultar('SELECT * FROM EMPRESA')).toEqual([]);
});

test('salvar inserts or updates by key and leaves unset fields alone', async () => {
  expect(await rep.salvar({ nome: 'Tampa' })).toBe(1);
  expect(await rep.salvar({ id: 41, nome: 'Caixa' })).toBe(41);
  // A key that is no number counts as none, so the row gets the next free one: 42 after 41.
  expect(await rep.salvar({ id: 'abc' as never, nome: 'Borne' })).toBe(42);
  // Undefined means "not given": row 41 keeps 'Caixa'. Null, in contrast, would be written and
  // refused.
  await rep.salvar({ id: 41, nome: undefined });
  expect((await rep.recuperar({ order: { id: 'ASC' } })).map(l => [l.id, l.nome])).toEqual([
    [1, 'Tampa'],
    [41, 'Caixa'],
    [42, 'Borne'],
  ]);

  // Text keys are kept as they are, leading zero included, and the second save finds the first row
  // by it.
  const marcas = new RepCadBase(MarcaMedidor);
  for (const descricao of ['Antiga', 'Nova']) expect(await marcas.salvar({ id: '02', descricao })).toBe('02');
  expect(await marcas.recuperar()).toEqual([{ id: '02', descricao: 'Nova' }]);
});

test('saves that run side by side keep their own outcome', async () => {
  // Every third request is refused, 40 of 120. The other 80 store two rows each, which makes the
  // 160 ids expected below.
  const pedidos = Array.from({ length: 120 }, (_, i) => {
    const recusado = i % 3 === 0;
    // Each request has its own pair of ids, 11 and 12 for `i` = 5. The bad row comes second, so a
    // unit that is not undone leaves an odd id behind.
    const linhas = [
      { id: i * 2 + 1, nome: `L${i}` },
      { id: i * 2 + 2, nome: recusado ? (null as never) : `M${i}` },
    ];
    // Three ways of writing compete for the same connection: blocks, TypeORM's own `save`, and
    // units of the service.
    if (i % 4 === 1) return rep.salvarBloco(linhas, 10);
    if (i % 4 === 2) return getDatabase().getDataSource().getRepository(LocalLacre).save(linhas);
    return aplic.gravarTodos(linhas);
  });
  const desfechos = await Promise.allSettled(pedidos);
  const aceitos = desfechos.flatMap(({ status }, i) =>
    status === 'fulfilled' ? [i * 2 + 1, i * 2 + 2] : [],
  );
  expect(aceitos).toHaveLength(160);
  expect((await consultar<{ ID: number }>('SELECT ID FROM LOCAL_LACRES ORDER BY ID')).map(l => l.ID)).toEqual(
    aceitos,
  );
  expect(desfechos[0]).toMatchObject({
    reason: { message: expect.stringContaining('NOT NULL constraint failed') },
  });
});

test('changes are told once, after the commit, and not at all when they are undone', async () => {
  // Each notice adds one count of the rows at that moment, so the length of `contadas` is the
  // number of notices.
  const mudou = jest.fn(() => contadas.push(total()));
  const escritos: string[] = [];
  const contadas: Promise<number>[] = [];
  const total = async () => (await rep.recuperar()).length;
  const calar = ouvirMudancas([LocalLacre], mudou);
  const lacres = [{ nome: 'Tampa' }, { nome: 'Caixa' }];
  await aplic.gravarTodos(lacres);
  await expect(aplic.gravarTodos([...lacres, { nome: null as never }])).rejects.toThrow('NOT NULL');
  // The condition comes first. No row is called 'Borne', so neither this nor the removal changes
  // anything, and no notice follows.
  await rep.atualizar({ nome: 'Borne' }, { nome: 'Tampa' });
  await rep.remover({ nome: 'Borne' });
  expect(await Promise.all(contadas)).toEqual([2]);

  // Whoever has seen what is undone reads again.
  await emTransacao(async t => {
    await rep.em(t).salvar({ nome: 'Borne' });
    // Reads the row before it is undone: three names. That is why a second notice comes after the
    // rollback, and its count is back at 2.
    escritos.push(...(await rep.recuperar()).map(({ nome }) => nome));
    throw new Error('desfeito');
  }).catch(() => undefined);
  calar();
  expect([escritos.length, await Promise.all(contadas)]).toEqual([3, [2, 2]]);
});

test('inside a unit a service finds others, and itself, in the same unit', async () => {
  class AplicDuplo extends AplicCadBase<LocalLacre> {
    gravarPar(nomes: [string, string | null]) {
      return this.unidade(async eu => {
        await eu.salvar({ nome: nomes[0] });
        // `com` fetches a service for the running unit, here the same one again. With null as the
        // second name, 'Borne' has already been written and must go with it.
        await eu.com(getDuplo).salvar({ nome: nomes[1] as string });
      });
    }
  }
  const getDuplo = unico(() => new AplicDuplo(new RepCadBase(LocalLacre)));
  await getDuplo().gravarPar(['Tampa', 'Caixa']);
  await expect(getDuplo().gravarPar(['Borne', null])).rejects.toThrow('NOT NULL');
  expect((await rep.recuperar()).map(({ nome }) => nome)).toEqual(['Tampa', 'Caixa']);
});

test('a write outside the running unit fails instead of waiting for ever', async () => {
  // The three left real keep promises and the database moving while the clock stands still.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  try {
    // `rep` is not bound to the unit, so its write waits for the unit, which in turn waits for the
    // write. Only a time limit ends this.
    const unidade = emTransacao(() => rep.salvar({ nome: 'Perdido' }));
    // Attached before the clock moves, so that the rejection finds a handler when it comes.
    const desfecho = expect(unidade).rejects.toThrow('Escrita fora da transação em andamento.');
    await jest.advanceTimersByTimeAsync(20_000);
    await desfecho;
  } finally {
    jest.useRealTimers();
  }
  // Id 1 shows two things: 'Perdido' was not stored, and the turn is free again.
  expect(await rep.salvar({ nome: 'Seguinte' })).toBe(1);
});

test('writes wait for a copy, however long it takes', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const umMinuto = () => new Promise<void>(seguir => setTimeout(seguir, 60_000));
  // The copy takes 60 seconds, far beyond the 20 within which the stray write above gives up.
  const copia = jest.spyOn(bancoBaixado, 'copiarBanco').mockImplementation(umMinuto);
  try {
    const copiado = getDatabase().copiar('copia');
    const gravado = rep.salvar({ nome: 'Tampa' });
    await jest.advanceTimersByTimeAsync(59_000);
    // After 59 seconds the write still waits, while reading is not held up.
    expect(await rep.existe()).toBe(false);
    await jest.advanceTimersByTimeAsync(2000);
    await copiado;
    expect(await gravado).toBe(1);
  } finally {
    copia.mockRestore();
    jest.useRealTimers();
  }
});

test('the crew reads of a failed write what to do, not the words of the database', async () => {
  const falha = await rep.salvar({ nome: null as never }).catch(erro => erro);
  // Made by hand, as a full disk can't be provoked here. Code 10, an I/O error, is also told as a
  // lack of space, and so is ENOSPC from outside the database.
  const cheio = new QueryFailedError('', [], new Error('Error code 13: database or disk is full'));
  const semAbrir = new QueryFailedError('', [], new Error('Error code 10: disk I/O error'));
  const semCopia = new Error('write failed: ENOSPC (No space left on device)');
  const mensagens = [falha, cheio, semAbrir, semCopia, new Error('Veículo em uso.')].map(mensagemDe);
  expect(mensagens).toEqual([
    'Falha no banco de dados do aparelho. Tente novamente.',
    'Não há mais espaço no aparelho. Libere espaço e tente novamente.',
    'Não há mais espaço no aparelho. Libere espaço e tente novamente.',
    'Não há mais espaço no aparelho. Libere espaço e tente novamente.',
    'Veículo em uso.',
  ]);
});

test('a block with stored and new rows keeps what the records leave unset', async () => {
  const usuarios = new (class extends RepCadBase<Usuarios> {})(Usuarios);
  const configs = new (class extends RepCadBase<UsuarioConfigs> {})(UsuarioConfigs);
  await usuarios.salvarBloco(
    [1, 2].map(id => ({ id, nome: `N${id}`, usuario: `u${id}`, senha: '' })),
    10,
  );
  await configs.salvar({ id: 1, emitirSom: true, frequenciaSom: 5 });
  // Row 1 exists and row 2 is new, and neither record mentions `emitirSom`. Row 1 keeps its stored
  // 1 while its frequency goes from 5 to 3; row 2 gets the column's default, 0.
  await configs.salvarBloco(
    [
      { id: 1, frequenciaSom: 3 },
      { id: 2, frequenciaSom: 4 },
    ],
    10,
  );
  expect(
    await consultar('SELECT ID, EMITIR_SOM, FREQUENCIA_SOM, MANTER_CONECTADO FROM USUARIO_CONFIGS'),
  ).toEqual([
    { ID: 1, EMITIR_SOM: 1, FREQUENCIA_SOM: 3, MANTER_CONECTADO: 1 },
    { ID: 2, EMITIR_SOM: 0, FREQUENCIA_SOM: 4, MANTER_CONECTADO: 1 },
  ]);
});

test('dates that mean "not set" stay on their day, others keep their moment', async () => {
  const sessoes = getDatabase().getDataSource().getRepository('USUARIO_SESSOES');
  await consultar("INSERT INTO USUARIOS (ID, NOME, USUARIO, SENHA) VALUES (1, '', '', '')");
  // Half past eleven at night, with milliseconds: a shift by the time zone or a rounding to
  // seconds would show.
  const agora = new Date(2026, 11, 25, 23, 30, 15, 250);
  await sessoes.insert({ id: 1, idUsuario: 1, dataInicio: agora, validadeToken: new Date(1900, 0, 1) });
  const lida = await sessoes.findOneByOrFail({ id: 1 });
  expect(lida.dataInicio).toEqual(agora);
  // `dataFim` was not given and reads as 1 January 1900, compared by its local day. The same day
  // written explicitly must read as the same moment.
  expect([lida.dataFim.getFullYear(), lida.dataFim.getMonth(), lida.dataFim.getDate()]).toEqual([1900, 0, 1]);
  expect(lida.validadeToken).toEqual(lida.dataFim);
});

test('conditions without a value select nothing instead of everything', async () => {
  await rep.salvar({ nome: 'Tampa' });
  // Leaving the undefined id out would turn the condition into one that matches every row.
  await expect(rep.remover({ id: undefined })).rejects.toThrow('Condição sem valor.');
  expect(await rep.recuperarPorId(undefined as never)).toBeNull();
  expect(await rep.existe()).toBe(true);
});

test('the report of a failed statement masks what credential columns hold', () => {
  const logger = new QovAppLogger();
  // The statement names SENHA, so every text among its values is masked; the number stays.
  expect(logger.stringifyParams(['joao', 5], 'UPDATE "USUARIOS" SET "SENHA" = ? WHERE "ID" = ?')).toBe(
    '["***",5]',
  );
  expect(logger.stringifyParams(['Tampa'], 'INSERT INTO "LOCAL_LACRES" VALUES (?)')).toBe('["Tampa"]');
});
