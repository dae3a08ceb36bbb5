/*
 * Holds the app's own database layer against plain SQL for two jobs: opening a new database with
 * its whole schema, and storing 20,000 rows in blocks. Both pairs go to medir, which divides the
 * measured time by the reference's and checks the median of these ratios against the limit. What
 * comes before cronometro() or after its reading, such as emptying and closing, doesn't count.
 */
import { entidades } from '@/app/entidades';
import { Database } from '@/base/baseDados';
import { QTD_REG_BLOCO_INSERT_UPDATE } from '@/base/repositorios';
import { indices } from '@/database/indices';
import { migracoes } from '@/database/migrations';
import { comandos, CRIA_REGISTRO } from '@/database/migrations/migracao';
import { getAplicMateriais } from '@/listas/materiais';
import { abrirBanco, esvaziarBanco } from '@/testes/banco';
import { usarPasta } from '@/testes/processo';

import { cronometro, medir } from './medida';
import { criarBanco, cronometrarInsercoes, executar } from './sqlPuro';

usarPasta();
beforeAll(abrirBanco);

const esquema = [CRIA_REGISTRO, ...migracoes.flatMap(comandos), ...indices];
let arquivos = 0;

medir({
  nome: 'First opening of the database / its statements as plain SQL',
  limite: 2,
  repeticoes: 25,
  async medido() {
    // The counter gives each of the 25 rounds a new name, app0.db3, app1.db3 and so on, so that no
    // round opens a database that an earlier one has already migrated.
    const banco = new Database(`app${arquivos++}.db3`);
    banco.registrar({ entidades: entidades(), migracoes, indices, assinantes: [] });
    const tempo = cronometro();
    await banco.startConnection();
    const total = tempo();
    await banco.getDataSource().destroy();
    return total;
  },
  async referencia() {
    const tempo = cronometro();
    const banco = await criarBanco();
    await executar(
      banco,
      esquema.map(sql => [sql]),
    );
    const total = tempo();
    await banco.closeAsync();
    return total;
  },
});

const materiais = Array.from({ length: 20_000 }, (_, i) => ({
  id: i + 1,
  codigoMaterial: 100_000 + i,
  nome: `Material ${i}`,
  ativo: i % 2 === 0,
}));

medir({
  nome: 'Storing 20,000 rows in blocks / plain SQL inserts',
  limite: 3,
  async medido() {
    await esvaziarBanco();
    const tempo = cronometro();
    await getAplicMateriais().salvarBloco(materiais, QTD_REG_BLOCO_INSERT_UPDATE);
    return tempo();
  },
  referencia: cronometrarInsercoes,
});
