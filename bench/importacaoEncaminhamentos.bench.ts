/*
 * Holds the import of 300 orders against inserting the very same rows with plain SQL. The orders
 * are made once and handed out by a mocked client in place of a server. In each of five runs the
 * import fills an empty database, storedRows turns what it wrote into INSERT statements, and these
 * run on the database once it is emptied again. The median of the imports, divided by that of the
 * inserts, must stay within the limit.
 */
import { chamados } from '@dev/dados/solicitacoes';
import { despachar } from '@dev/encaminhamentos';
import { criarEstado } from '@dev/estado';
import { emTransacao } from '@/app/baseDados';
import { gravarEstado } from '@/app/estado/estado';
import { iniciarNucleo } from '@/app/inicio';
import { abrirBanco, consultar, esvaziarBanco } from '@/app/testes/banco';
import { getCliApiEncaminhamentos } from '@/services/dispatch/clienteEncaminhamentos';
import { getImportacaoEncaminhamentos } from '@/services/dispatch/importacaoEncaminhamentos';

const RUNS = 5;
const LIMIT = 5;

const timed = async (steps: () => Promise<unknown>) => {
  const start = performance.now();
  await steps();
  return performance.now() - start;
};

/**
 * Sorts the caller's array in place, so the order of the runs is lost. Of five times it takes the
 * one at index 2.
 */
const median = (times: number[]) => times.sort((a, b) => a - b)[Math.floor(times.length / 2)];

/** One INSERT for each stored row, parents first. */
async function storedRows(): Promise<[sql: string, values: unknown[]][]> {
  const parents = [
    'SOLICITACOES',
    'SOLICITACOES_APR',
    'SOLICITACOES_VISTORIA_UC',
    'SOLICITACOES_PEDIDO_LIGACAO',
  ];
  const tables = await consultar<{ name: string }>(
    "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT IN ('migrations', 'sqlite_sequence')",
  );
  // A Set keeps a repeated name at its first place, so the four parents stay in front and aren't
  // copied a second time when sqlite_master lists them too.
  const names = new Set([...parents, ...tables.map(({ name }) => name)]);
  const rows: [string, unknown[]][] = [];
  for (const name of names) {
    for (const row of await consultar(`SELECT * FROM "${name}"`)) {
      const columns = Object.keys(row);
      rows.push([
        `INSERT INTO "${name}" (${columns}) VALUES (${columns.map(() => '?')})`,
        Object.values(row),
      ]);
    }
  }
  return rows;
}

afterAll(gravarEstado);

test(`importing 300 orders takes at most ${LIMIT} times as long as plain SQL with the same rows`, async () => {
  await abrirBanco();
  await iniciarNucleo();
  const estado = criarEstado({});
  // Going through JSON leaves plain data, as a reply over the network would be: dates become text
  // and undefined fields vanish.
  const despachos = JSON.parse(JSON.stringify(despachar(estado, chamados(300))));
  const cliente = getCliApiEncaminhamentos();
  jest.spyOn(cliente, 'confirmarRecebimentoSolicitacoes').mockResolvedValue();
  jest.spyOn(cliente, 'recuperarEncaminhamentos').mockResolvedValue({
    encaminhamentos: despachos.map((d: { encaminhamento: unknown }) => d.encaminhamento),
    solicitacoes: despachos.map((d: { solicitacao: unknown }) => d.solicitacao),
  });

  const imports: number[] = [];
  const inserts: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    await esvaziarBanco();
    imports.push(await timed(() => getImportacaoEncaminhamentos().sincronizarEncaminhamentos()));
    const rows = await storedRows();
    await esvaziarBanco();
    inserts.push(
      await timed(() =>
        emTransacao(async t => {
          for (const [sql, values] of rows) await t.query(sql, values);
        }),
      ),
    );
  }

  const [ours, plain] = [median(imports), median(inserts)];
  console.info(
    `import ${ours.toFixed(0)} ms, plain SQL ${plain.toFixed(0)} ms: ${(ours / plain).toFixed(1)}`,
  );
  expect(ours / plain).toBeLessThanOrEqual(LIMIT);
});
