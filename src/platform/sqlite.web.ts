import { openDatabaseAsync } from 'expo-sqlite';

import type { ConexaoSqlite } from './sqlite';

export async function abrirSqlite(nome: string): Promise<ConexaoSqlite> {
  return (await openDatabaseAsync(nome)) as ConexaoSqlite;
}
