import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import type { Servidor } from '@dev/servidor';

/** The databases of the tests that follow are files, as on the phone. */
export function usarPasta(): void {
  beforeAll(() => {
    process.env.ZELTO_PASTA = mkdtempSync(join(tmpdir(), 'zelto-'));
  });
  afterAll(() => rmSync(process.env.ZELTO_PASTA as string, { recursive: true }));
}

/** Without it the app is as good as ended. */
interface Arquivo {
  prepareAsync: unknown;
  closeAsync(): Promise<void>;
}

/** Starts the app with nothing in memory, over the database file that its last life has left. */
export async function reabrirApp(servidor: Servidor, unidadeMovel: number) {
  jest.resetModules();
  delete (globalThis as { typeormMetadataArgsStorage?: unknown }).typeormMetadataArgsStorage;
  const { abrirBanco, consultar } = jest.requireActual<typeof import('./banco')>('./banco');
  const { abrirSessao } = jest.requireActual<typeof import('./servidor')>('./servidor');
  const { getDatabase } = jest.requireActual<typeof import('@/base/baseDados')>('@/base/baseDados');
  await abrirBanco();
  await abrirSessao(servidor, unidadeMovel);
  const driver = getDatabase().getDataSource().driver as unknown as { databaseConnection: Arquivo };
  return { arquivo: driver.databaseConnection, consultar };
}
