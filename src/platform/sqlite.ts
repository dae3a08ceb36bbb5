import { Directory, Paths } from 'expo-file-system';
import { openDatabaseAsync } from 'expo-sqlite';

interface ResultadoComando {
  changes: number;
  lastInsertRowId: number;
  getAllAsync(): Promise<unknown[]>;
}

interface Comando {
  executeAsync(parametros: unknown[]): Promise<ResultadoComando>;
  finalizeAsync(): Promise<void>;
}

export interface ConexaoSqlite {
  prepareAsync(sql: string): Promise<Comando>;
  runAsync(sql: string): Promise<unknown>;
  execAsync(sql: string): Promise<void>;
  closeAsync(): Promise<void>;
}

/** Opens a database file in the folder "default" of the app's documents. */
export async function abrirSqlite(nome: string): Promise<ConexaoSqlite> {
  const pasta = new Directory(Paths.document, 'default');
  if (!pasta.exists) pasta.create({ intermediates: true });
  const conexao = await openDatabaseAsync(nome, undefined, pasta.uri.replace('file://', ''));
  // With a write-ahead log a transaction waits once for the storage, not three times. Where the file is damaged, the next
  // statement says so.
  await conexao.execAsync('PRAGMA journal_mode = WAL').catch(() => undefined);
  return conexao as ConexaoSqlite;
}
