/*
 * Opens databases that are kept as bytes in `disco`, by way of a temporary folder for each
 * connection. Opening writes the bytes out and closing brings them back, so changes show in the
 * map only after `closeAsync`. Copying and checking both work through such a connection and close
 * it even when their callback fails, while installing only moves bytes from one path to the other.
 */
import { Database, type BindValues } from 'node-sqlite3-wasm';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { disco } from './arquivos.node';
import type { BancoAberto, BancoBaixado } from './bancoBaixado';

/** The engine reads real files only: a database lies in one while it is open. */
export async function abrirBanco(caminho: string): Promise<BancoBaixado> {
  // A folder of its own keeps connections to the same path apart, and whatever the engine puts
  // beside the file goes away with it.
  const pasta = mkdtempSync(join(tmpdir(), 'zelto-'));
  const arquivo = join(pasta, 'banco');
  const bytes = disco.get(caminho);
  // Without stored bytes no file is written, and the engine starts an empty database.
  if (bytes) writeFileSync(arquivo, bytes);
  const banco = new Database(arquivo);
  return {
    getAllAsync: async <T>(sql: string, valores: (string | number)[]) =>
      banco.all(sql, valores as BindValues) as T[],
    execAsync: async sql => banco.exec(sql),
    async closeAsync() {
      // The order matters: the file is read only once the engine has let go of it, and the folder
      // goes last. If there is no file, the map keeps what it had.
      banco.close();
      if (existsSync(arquivo)) disco.set(caminho, readFileSync(arquivo));
      rmSync(pasta, { recursive: true });
    },
  };
}

export async function copiarBanco(
  origem: BancoAberto,
  caminho: string,
  preparar: (copia: BancoBaixado) => Promise<void>,
): Promise<void> {
  const pasta = mkdtempSync(join(tmpdir(), 'zelto-'));
  // `VACUUM INTO` takes in what the open connection has committed, and refuses a target that
  // already has content, hence the new folder.
  await origem.execAsync(`VACUUM INTO '${join(pasta, 'banco')}'`);
  disco.set(caminho, readFileSync(join(pasta, 'banco')));
  rmSync(pasta, { recursive: true });
  const copia = await abrirBanco(caminho);
  // A failure of `preparar` reaches the caller, but the copy stays in `disco` with what was
  // changed up to then.
  await preparar(copia).finally(() => copia.closeAsync());
}

export async function conferirBanco(
  baixado: string,
  ler: (banco: BancoBaixado) => Promise<unknown>,
): Promise<void> {
  const banco = await abrirBanco(baixado);
  await ler(banco).finally(() => banco.closeAsync());
}

export async function instalarBanco(baixado: string, caminho: string): Promise<void> {
  disco.set(caminho, disco.get(baixado) as Buffer);
  disco.delete(baixado);
}
