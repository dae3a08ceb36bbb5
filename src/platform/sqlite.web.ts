import { openDatabaseAsync } from 'expo-sqlite';

import type { ConexaoSqlite } from './sqlite';

const ESPERA_MS = 2000;

/** A browser opens the database in one tab only. A page that is loaded again waits for the one before it. */
function reservar(nome: string): Promise<void> {
  return new Promise((seguir, falhar) => {
    const ateFechar = () => {
      seguir();
      return new Promise(() => undefined);
    };
    navigator.locks
      .request(nome, { signal: AbortSignal.timeout(ESPERA_MS) }, ateFechar)
      .catch(() => falhar(new Error('O Zelto já está aberto em outra aba. Feche esta e continue lá.')));
  });
}

export async function abrirSqlite(nome: string): Promise<ConexaoSqlite> {
  await reservar(nome);
  return (await openDatabaseAsync(nome)) as ConexaoSqlite;
}
