import { Database } from '@/app/baseDados';
import { entidades } from '@/app/entidades';
import { indices } from '@/database/indices';
import { migracoes } from '@/database/migrations';
import { abrirBanco, consultar, esvaziarBanco } from '@/app/testes/banco';
import { getAplicMateriais } from '@/services/reference/materiais';

import { cronometrar, medir, usarPasta } from './medida';
import { abrirPuro, copiarTabelas, emTransacao, inserir, type Tabela } from './sqlPuro';

usarPasta();

let tabelas: Tabela[];
let arquivos = 0;
beforeAll(async () => {
  await abrirBanco();
  tabelas = await copiarTabelas();
});

medir({
  nome: 'First opening of the database / the same statements as plain SQL',
  limite: 2,
  async nosso() {
    const banco = new Database(`abertura${arquivos++}.db3`);
    banco.registrar({ entidades, migracoes, indices, assinantes: [] });
    const tempo = await cronometrar(() => banco.startConnection());
    await banco.getDataSource().destroy();
    return tempo;
  },
  async referencia() {
    const banco = abrirPuro(`puro${arquivos++}.db3`);
    const tempo = await cronometrar(() =>
      emTransacao(banco, () => {
        for (const { sql } of tabelas) banco.run(sql);
        for (const tabela of tabelas) inserir(banco, tabela);
        for (const indice of indices) banco.run(indice);
      }),
    );
    banco.close();
    return tempo;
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
  async nosso() {
    await esvaziarBanco();
    return cronometrar(() => getAplicMateriais().salvarBloco(materiais, 10));
  },
  async referencia() {
    const [tabela] = (await copiarTabelas()).filter(({ linhas }) => linhas.length === materiais.length);
    const banco = abrirPuro(`puro${arquivos++}.db3`);
    banco.run(tabela.sql);
    const tempo = await cronometrar(() => emTransacao(banco, () => inserir(banco, tabela)));
    banco.close();
    return tempo;
  },
});
void consultar;
