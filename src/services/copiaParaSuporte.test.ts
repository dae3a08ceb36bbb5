/*
 * Tests that the copy made for support leaves out passwords, respects a unit of writes that is
 * still running, and includes the map database when there is one. The results are checked in
 * disco, which maps paths to contents, and by opening the copy as a database of its own.
 */
import { exportarArquivoTexto, pathErroSincronismo, provisorios } from '@/base/arquivos';
import { apagarSegredos, emTransacao } from '@/base/baseDados';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';
import { disco } from '@/platform/arquivos.node';
import { abrirBanco as abrirArquivo } from '@/platform/bancoBaixado';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirServidor, abrirSessao } from '@/testes/servidor';

import { copiarParaSuporte } from './copiaParaSuporte';

const HASH = 'pbkdf2$segredo-da-joana';

beforeAll(async () => {
  await abrirBanco();
  await consultar(`INSERT INTO USUARIOS (ID, NOME, USUARIO, SENHA) VALUES (1, 'Joana', 'joana', '${HASH}')`);
});
afterAll(() => getDatabaseMapa().fechar());

const copiados = () => [...disco.keys()].filter(caminho => caminho.startsWith('downloads/'));

test('the copy holds whole units of writes and no secrets, not even in its free space', async () => {
  // Just this log is written, so the list expected below has logs.txt but no requests.txt.
  await exportarArquivoTexto(pathErroSincronismo, 'Erro: 500');
  const escrita = emTransacao(async t => {
    await t.query(`UPDATE USUARIOS SET NOME = 'Joana S'`);
    // Keeps the unit open while the copy is asked for beside it. A copy that took in half of the
    // unit would show 'Joana S'.
    await new Promise(resolver => setTimeout(resolver, 50));
    await t.query(`UPDATE USUARIOS SET NOME = 'Joana Silva'`);
  });
  await Promise.all([escrita, copiarParaSuporte()]);

  expect(copiados()).toEqual(['downloads/QovaltZelto.db3', 'downloads/logs.txt']);
  // This searches the raw content, since SQLite can leave an overwritten value in free space until
  // VACUUM rebuilds the file.
  expect(disco.get('downloads/QovaltZelto.db3')?.includes(HASH)).toBe(false);
  const copia = await abrirArquivo('downloads/QovaltZelto.db3');
  expect(await copia.getAllAsync('SELECT NOME, SENHA FROM USUARIOS', [])).toEqual([
    { NOME: 'Joana Silva', SENHA: '' },
  ]);
  await copia.closeAsync();
  // The secrets go from the copy alone: the live database must keep the hash.
  expect(await consultar('SELECT SENHA FROM USUARIOS')).toEqual([{ SENHA: HASH }]);
});

test('only a copy that has a place for secrets is written anew, even if that is empty', async () => {
  const limpar = async (coluna: string) => {
    const copia = await abrirArquivo(coluna);
    await copia.execAsync(`CREATE TABLE t (${coluna} TEXT)`);
    // The spy comes after CREATE TABLE, so that it records nothing but the statements of
    // apagarSegredos.
    const executar = jest.spyOn(copia, 'execAsync');
    await apagarSegredos(copia);
    await copia.closeAsync();
    return executar.mock.calls.flat();
  };
  // The column's name decides, not its content: the table has no rows in either case.
  expect(await limpar('TOKEN')).toEqual([`UPDATE "t" SET "TOKEN" = ''`, 'VACUUM']);
  expect(await limpar('NOME')).toEqual([]);
});

test('with a network map that comes along, and nothing is left behind', async () => {
  const servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
  // The map has to be fetched while the server still runs; the copy afterwards does without it.
  await getAplicMapa().sincronizar(() => undefined);
  await servidor.parar();
  await copiarParaSuporte();
  expect(copiados()).toContain('downloads/zeltoMapaBanco.sqlite');
  expect(disco.has(provisorios.copia)).toBe(false);
});
