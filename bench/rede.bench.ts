/*
 * Measures how the app's queries on the map file fare as that file grows. Two maps are first
 * downloaded through the app's own synchronisation, and em then points those queries at one of
 * them and times the answers. The same question goes to the large and the small map, and at the
 * end the search on the large map is set against a full scan of it.
 */
import { dbMapaPath } from '@/base/arquivos';
import { DatabaseMapa, getDatabaseMapa } from '@/map/databaseMapa';
import { familias, getAplicConsumidor } from '@/map/familias';
import { getAplicMapa } from '@/map/mapa';
import { disco } from '@/platform/arquivos.node';
import { abrirSessao } from '@/testes/servidor';
import { ligacao } from '@dev/dados/cidades';
import { iniciarServidor } from '@dev/servidor';

import { cronometro, medir } from './medida';

/** A map as the app has it after its download. */
async function baixarMapa(grande: boolean): Promise<DatabaseMapa> {
  const servidor = await iniciarServidor({ grande });
  await abrirSessao(servidor, 7);
  await getAplicMapa().sincronizar(() => undefined);
  await getDatabaseMapa().fechar();
  await servidor.parar();
  const caminho = `${dbMapaPath}.${grande}`;
  disco.set(caminho, disco.get(dbMapaPath) as Buffer);
  return new DatabaseMapa(caminho);
}

let pequeno: DatabaseMapa;
let grande: DatabaseMapa;
// One after the other, since both downloads pass through the same dbMapaPath and getDatabaseMapa;
// the copy under its own name keeps the first from being overwritten.
beforeAll(async () => {
  pequeno = await baixarMapa(false);
  grande = await baixarMapa(true);
});
afterAll(() => Promise.all([pequeno.fechar(), grande.fechar()]));

const VEZES = 20;

/** Both maps answer the same question, warm and several times over. */
const em =
  (mapa: () => DatabaseMapa, perguntar: () => Promise<unknown>, vezes = VEZES) =>
  async () => {
    // The app's code asks through getDatabaseMapa, whose own file baixarMapa has closed, so its
    // queries are passed on to the chosen copy.
    jest
      .spyOn(getDatabaseMapa(), 'consultar')
      .mockImplementation((sql, valores) => mapa().consultar(sql, valores));
    await perguntar();
    const tempo = cronometro();
    for (let i = 0; i < vezes; i++) await perguntar();
    return tempo();
  };

/**
 * The maps go in as functions because this runs while the file loads, before beforeAll has
 * assigned them.
 */
const comparar = (nome: string, perguntar: () => Promise<unknown>) =>
  medir({
    nome: `${nome}, 500,000 consumer units / 5,000`,
    limite: 2,
    medido: em(() => grande, perguntar),
    referencia: em(() => pequeno, perguntar),
  });

const { latitude, longitude } = ligacao(7).lugar;
/** What a phone shows at the zoom from which it draws all elements. */
const TELA = {
  sul: latitude - 0.002,
  norte: latitude + 0.002,
  oeste: longitude - 0.0011,
  leste: longitude + 0.0011,
};

comparar('The elements on one screen of the map', () =>
  Promise.all(familias.map(familia => familia().recuperarPorArea(TELA))),
);

comparar('The first page of a search that many match', () =>
  getAplicConsumidor().recuperarSearchField(0, 'a'),
);

const TODAS = `SELECT count(*) FROM consumidor NOT INDEXED
  WHERE iduc LIKE ? OR idregiao LIKE ? OR nome_consumidor LIKE ? OR fase_ramal LIKE ? OR nr_medidor_kwh LIKE ?`;

// The meter is that of unit 499,999, as nrMedidor adds 8,100,000.
for (const [nome, digitado] of [
  ['A name that none of 500,000 units has', 'xyz'],
  ["A meter's number", '8599999'],
]) {
  medir({
    nome: `${nome}, searched / a plain pass over them in SQL`,
    limite: 1,
    medido: em(
      () => grande,
      () => getAplicConsumidor().recuperarSearchField(0, digitado),
      1,
    ),
    referencia: em(
      () => grande,
      () => grande.consultar(TODAS, Array(5).fill(`%${digitado}%`)),
      1,
    ),
  });
}
