/*
 * Takes the map through its whole life against a development server and a disk the tests can look
 * into: download, checks, replacement, completion after a cut, searches and settings. The tests
 * share one server, one session and one installed map, so their order matters. The first expects
 * no map and installs one; those after it search that map, replace it or try in vain to. Whatever
 * a test spoils on the server or the network it has to put right for the next.
 */
import { dbMapaPath, provisorios } from '@/base/arquivos';
import { QovAppLogger } from '@/base/baseDados';
import type { LinhaProgresso } from '@/base/download';
import { recolherRestos } from '@/base/restos';
import { disco } from '@/platform/arquivos.node';
import { rede } from '@/platform/rede.node';
import { abrirBanco } from '@/testes/banco';
import { abrirServidor, abrirSessao, comPrazo, semEsperas } from '@/testes/servidor';
import type { Servidor } from '@dev/servidor';

import { getDatabaseMapa } from './databaseMapa';
import { getAplicConsumidor, getAplicItransfor, getAplicPontoSc, getAplicRedeSecundaria } from './familias';
import { AplicMapa, getAplicMapa } from './mapa';
import { getAplicParametrosMapa } from './parametrosMapa';

const BLOCO = '/v1/CargasMapa/DownloadBanco';

let servidor: Servidor;
beforeAll(async () => {
  await abrirBanco();
  servidor = await abrirServidor();
  await abrirSessao(servidor, 7);
});
beforeEach(() => void semEsperas());
afterEach(() => jest.restoreAllMocks());
afterAll(async () => {
  await getDatabaseMapa().fechar();
  await servidor.parar();
});

/**
 * Cuts the first 11 characters off the title and each line below it, so that only the fixed
 * wording is compared.
 */
const semHora = ({ title, subTitle }: LinhaProgresso) => [title, ...subTitle].map(t => t.slice(11));
const blocosPedidos = () => servidor.estado.pedidos.filter(({ caminho }) => caminho === BLOCO).length;

test('without a map there is none to search; a download that two screens ask for runs once', async () => {
  const relatada = jest.spyOn(QovAppLogger.prototype, 'logQueryError');
  expect(await getAplicMapa().verificaExisteBanco()).toBe(false);
  expect(await getAplicItransfor().recuperarPorId(4021)).toBeNull();
  // Code 1 is SQLite's general SQL error, which a missing table gives. The lookup by key above
  // turns the same state into null.
  await expect(getAplicItransfor().recuperarSearchField(0, '')).rejects.toMatchObject({
    driverError: { code: 1 },
  });

  // Having no map yet is a normal state, so none of the three questions may reach the error log.
  expect(relatada).not.toHaveBeenCalled();

  const primeira = jest.fn();
  const segunda = jest.fn();
  const download = getAplicMapa().sincronizar(primeira);
  // The second call comes while the first is still running and has to join it, not start another.
  await Promise.all([download, getAplicMapa().sincronizar(segunda)]);

  expect(blocosPedidos()).toBe(2);
  // Ten reports: two before the blocks, three for each of the two blocks (its title and two
  // details), two after them.
  expect(primeira).toHaveBeenCalledTimes(2 + 3 * 2 + 2);
  expect(segunda.mock.lastCall).toEqual(primeira.mock.lastCall);
  const detalhes = ['Recuperando mapa no webservice...', 'Salvando dados do mapa...'];
  expect(primeira.mock.lastCall[0].map(semHora)).toEqual([
    ['Preparando download...'],
    ['Verificando download do mapa...'],
    ['Importando bloco 1 de 2', ...detalhes],
    ['Importando bloco 2 de 2', ...detalhes],
    ['Verificando a integridade do banco de dados...'],
    ['Importação concluída.'],
  ]);
  expect(await getAplicMapa().verificaExisteBanco()).toBe(true);
  // The question would fail without the column. One added without a default holds null in the rows
  // that were there before.
  expect(await getDatabaseMapa().consultar('SELECT id FROM alimentador LIMIT 1')).toEqual([{ id: null }]);

  // The next start finds it complete.
  expect(await new AplicMapa().verificaExisteBanco()).toBe(true);
  expect(relatada).not.toHaveBeenCalled();
  // With a map in place, a question that fails is a real error and is logged once.
  await expect(getDatabaseMapa().consultar('SELECT nada FROM alimentador')).rejects.toThrow('nada');
  expect(relatada).toHaveBeenCalledTimes(1);
});

/** As long as the whole, but with a hole in its middle. */
const rasgar = (mapa: Buffer) => Buffer.from(mapa).fill(0, mapa.length / 2, mapa.length / 2 + 100_000);

// Each row holds the end of the test's name, the message expected and the step that spoils the
// download.
test.each([
  [
    'has no line to come over',
    'Não foi possível conectar-se ao servidor.',
    () => {
      rede.ligada = false;
    },
  ],
  [
    'breaks off',
    'Erro ao recuperar o banco de dados',
    () => {
      const quando = ({ consulta }: { consulta: URLSearchParams }) => consulta.get('sequencia') === '1';
      servidor.falhas.push({ caminho: BLOCO, quando, recusa: 'Bloco perdido' });
    },
  ],
  [
    'has the wrong size',
    'Erro na integridade do banco de dados.',
    () => {
      // Both are taken out before the replacement below, which would otherwise call itself.
      const { mapa, pedidos } = servidor.estado;
      const tamanho = () => pedidos.at(-1)?.caminho.endsWith('RecuperarTamanhoBanco');
      // Only the question for the size sees a map one byte shorter. The blocks come from the whole
      // one, so the file arrives intact but differs from the size announced.
      servidor.estado.mapa = () => (tamanho() ? mapa().subarray(1) : mapa());
    },
  ],
  [
    'is torn',
    'Erro na integridade do banco de dados.',
    () => {
      // The length stays right, so the comparison of sizes passes and only the trial queries on
      // the file can notice the hole.
      const mapa = rasgar(servidor.estado.mapa());
      servidor.estado.mapa = () => mapa;
    },
  ],
  [
    'is hardly there',
    'Não foi possível validar a integridade do banco de dados.',
    () => {
      // Exactly the limit, which still counts as too small, so the download fails before the size
      // is asked for.
      servidor.estado.mapa = () => Buffer.alloc(300_000);
    },
  ],
])('a new map that %s leaves the old one in use', async (_, mensagem, estragar) => {
  const { mapa } = servidor.estado;
  const anterior = disco.get(dbMapaPath);
  servidor.estado.pedidos.length = 0;
  estragar();
  await expect(getAplicMapa().sincronizar(() => undefined)).rejects.toThrow(mensagem);
  // Undoes whichever spoiling ran, since the next case uses the same server and network.
  servidor.falhas.length = 0;
  servidor.estado.mapa = mapa;
  rede.ligada = true;

  // Compares identity: the old file must not have been replaced even by an equal copy.
  expect(disco.get(dbMapaPath)).toBe(anterior);
  expect(disco.has(provisorios.mapa)).toBe(false);
  expect(await getAplicPontoSc().recuperarPorId(5000)).toMatchObject({ numero: 'P5000' });
});

test('a block that gets lost, and the question for the size that follows the last one, are asked for again', async () => {
  comPrazo(900);
  for (const caminho of [BLOCO, '/v1/CargasMapa/RecuperarTamanhoBanco'])
    servidor.falhas.push({ caminho, semResposta: true, vezes: 1 });
  await getAplicMapa().sincronizar(() => undefined);
  // Both counters went from 1 to 0, so each request was lost once and the download still came
  // through.
  expect(servidor.falhas.map(({ vezes }) => vezes)).toEqual([0, 0]);
  servidor.falhas.length = 0;
});

test('the next start removes what an ended app has left of a map; later ones spare the download under way', async () => {
  disco.set(provisorios.mapa, Buffer.from('half a map'));
  await recolherRestos();
  expect(disco.has(provisorios.mapa)).toBe(false);
  // Sweeps again at each report of progress. If that took the growing file away, its size would
  // count as 0 and the download would reject.
  await getAplicMapa().sincronizar(() => void recolherRestos());
});

test('a map whose installation was cut off is completed by the next start', async () => {
  const banco = getDatabaseMapa();
  // Bound before the spy takes its place; the mock would otherwise end up calling itself.
  const consultar = banco.consultar.bind(banco);
  // Lets questions through and fails just the statements that change the file, so the new map is
  // installed but lacks its additions. The download resolves all the same, because completion
  // swallows the error of each step.
  const corte = jest.spyOn(banco, 'consultar').mockImplementation(async (sql, valores) => {
    if (/^(ALTER|CREATE)/.test(sql)) throw new Error('cut off');
    return consultar(sql, valores);
  });
  await getAplicMapa().sincronizar(() => undefined);
  corte.mockRestore();
  await expect(getAplicParametrosMapa().recuperarUltimaLinha()).rejects.toThrow('no such column');

  // A new instance remembers no completion, as after a restart. The shared one keeps its finished
  // promise and would not try again.
  expect(await new AplicMapa().verificaExisteBanco()).toBe(true);
  expect(await getAplicParametrosMapa().recuperarUltimaLinha()).toMatchObject({ zoomRedePrimaria: 17 });
});

test('elements are found by key, place and text, and no text changes the question', async () => {
  const uc = await getAplicConsumidor().recuperarPorId(100_273);
  expect(uc).toMatchObject({ id: 100_273, iduc: 100_273, qtdeUc: 6, sequenciaUc: 1, faseRamal: 'AN' });
  const { latitude, longitude, idPontoSc = 0 } = uc ?? {};
  const ponto = { latitude: latitude as number, longitude: longitude as number };
  expect(await getAplicConsumidor().recuperarPorLugar(ponto)).toHaveLength(6);
  // An area without extent: its limits must count as inside. Six consumers share the place, yet
  // the area answers only this one.
  const area = { sul: ponto.latitude, norte: ponto.latitude, oeste: ponto.longitude, leste: ponto.longitude };
  expect(await getAplicConsumidor().recuperarPorArea(area)).toEqual([uc]);
  expect(await getAplicRedeSecundaria().recuperarPor({ idPontoSc: String(idPontoSc) })).toHaveLength(1);

  const paginas = await getAplicConsumidor().recuperarSearchField(20, '');
  expect(paginas.dados.map(({ id }) => id).slice(0, 2)).toEqual([100_140, 100_147]);
  const procurar = async (texto: string) =>
    (await getAplicItransfor().recuperarSearchField(0, texto)).dados.length;
  expect(await procurar('serra CLARA')).toBe(22);
  // Part of a name is enough, and neither case nor accents matter.
  const [{ nomeConsumidor }] = (await getAplicConsumidor().recuperarSearchField(0, 'PAO DOUR')).dados;
  expect(nomeConsumidor).toBe('Padaria Pão Dourado Ltda');
  // Quotes are looked for as plain text and match nothing. The 176 found afterwards show that the
  // table is still there and that an empty text filters nothing.
  for (const texto of ["' OR 1=1 --", "'; DROP TABLE itransfor; --", '"'])
    expect(await procurar(texto)).toBe(0);
  expect(await procurar('')).toBe(176);
});

test('the settings saved last count, over those of the file', async () => {
  const aplic = getAplicParametrosMapa();
  const doArquivo = await aplic.recuperarUltimaLinha();
  expect(doArquivo).toMatchObject({ zoomAberturaMapa: 18, zoomRedePrimaria: 17, exibirPoste: true });
  // The column returns without values, so the 18 read next comes from the fallback in the query
  // and not from the file.
  for (const mudanca of ['DROP COLUMN zoom_abertura_mapa', 'ADD COLUMN zoom_abertura_mapa NUMERIC']) {
    await getDatabaseMapa().consultar(`ALTER TABLE parametros_mapa ${mudanca}`);
  }
  expect(await aplic.recuperarUltimaLinha()).toEqual(doArquivo);
  const novos = {
    ...(doArquivo as NonNullable<typeof doArquivo>),
    zoomRedePrimaria: 37.456,
    exibirPoste: false,
  };
  // Two rows are added; the second has the higher id, so its settings must win over type 2.
  await aplic.salvar({ ...novos, tipoMapa: 2 });
  await aplic.salvar(novos);
  expect(await aplic.recuperarUltimaLinha()).toEqual(novos);
});
