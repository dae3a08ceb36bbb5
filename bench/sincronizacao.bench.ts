/*
 * Times the app's first synchronisation of large lists into an emptied database, against plain
 * inserts of the same rows. The reference copies what the app has stored, so it depends on a
 * synchronisation having filled the tables.
 */
import { migracoes } from '@/database/migrations';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';
import { abrirSessao } from '@/testes/servidor';
import { iniciarServidor, type Servidor } from '@dev/servidor';

import { cronometro, medir } from './medida';
import { cronometrarInsercoes } from './sqlPuro';

usarPasta();

let servidor: Servidor;

beforeAll(async () => {
  await abrirBanco();
  servidor = await iniciarServidor({ grande: true });
  await abrirSessao(servidor, 1);
});
afterAll(() => servidor.parar());

medir({
  nome: 'First synchronisation with large lists / plain SQL inserts',
  limite: 6,
  async medido() {
    await esvaziarBanco();
    const listas = migracoes.flatMap(({ lista }) => lista ?? []);
    // Registers each list that a migration names before the clock starts; the ids 3 and 8 would
    // give VALUES (3),(8).
    await consultar(`INSERT INTO CONTROLE_SINCRONISMO (ID) VALUES ${listas.map(id => `(${id})`)}`);
    const tempo = cronometro();
    await getAplicControleSincronismo().sincronizar();
    return tempo();
  },
  referencia: cronometrarInsercoes,
});
