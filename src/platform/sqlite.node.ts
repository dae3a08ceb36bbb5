import { Database, type BindValues } from 'node-sqlite3-wasm';
import { join } from 'node:path';

import type { ConexaoSqlite } from './sqlite';

/** SQLite for tests and benchmarks: in memory, or in the folder that ZELTO_PASTA names. */
export async function abrirSqlite(nome: string): Promise<ConexaoSqlite> {
  const pasta = process.env.ZELTO_PASTA;
  const banco = new Database(pasta ? join(pasta, nome) : ':memory:');
  // The log needs shared memory, which this engine lacks, unless one connection has the file to itself.
  banco.exec('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL');
  const desfecho = banco.prepare('SELECT changes() AS changes, last_insert_rowid() AS id');
  return {
    async prepareAsync(sql) {
      const comando = banco.prepare(sql);
      return {
        async executeAsync(parametros) {
          const linhas = comando.all(parametros as BindValues);
          const [{ changes, id }] = desfecho.all() as { changes: number; id: number }[];
          return { changes, lastInsertRowId: Number(id), getAllAsync: async () => linhas };
        },
        async finalizeAsync() {
          comando.finalize();
        },
      };
    },
    async runAsync(sql) {
      banco.run(sql);
    },
    async execAsync(sql) {
      banco.exec(sql);
    },
    async closeAsync() {
      desfecho.finalize();
      banco.close();
    },
  };
}
