import {
  backupDatabaseAsync,
  deleteDatabaseAsync,
  importDatabaseFromAssetAsync,
  openDatabaseAsync,
  type SQLiteDatabase,
} from 'expo-sqlite';

import { apagar, comoAnexo, guardar } from './arquivos';
import type { BancoAberto, BancoBaixado } from './bancoBaixado';

const nomeDe = (caminho: string) => caminho.slice(caminho.lastIndexOf('/') + 1);

/** The bytes in which a file asks for a write-ahead log, which browsers lack; 1 stands for none. */
const semLog = (arquivo: Blob) => new Blob([arquivo.slice(0, 18), new Uint8Array([1, 1]), arquivo.slice(20)]);

async function importar(baixado: string, nome: string): Promise<void> {
  const endereco = URL.createObjectURL(semLog(await comoAnexo(baixado, nome, '')));
  try {
    // Without the old one gone first, the import takes several times as long.
    await deleteDatabaseAsync(nome).catch(() => undefined);
    // Its type asks for the number of a bundled file; an address does as well.
    await importDatabaseFromAssetAsync(nome, { assetId: endereco as never, forceOverwrite: true });
  } finally {
    URL.revokeObjectURL(endereco);
  }
}

export async function abrirBanco(caminho: string): Promise<BancoBaixado> {
  return openDatabaseAsync(nomeDe(caminho));
}

/** The browser keeps databases apart from the files: the copy is one for as long as it is prepared. */
export async function copiarBanco(
  origem: BancoAberto,
  caminho: string,
  preparar: (copia: BancoBaixado) => Promise<void>,
): Promise<void> {
  const nome = nomeDe(caminho);
  const copia = await openDatabaseAsync(nome);
  try {
    await backupDatabaseAsync({ sourceDatabase: origem as SQLiteDatabase, destDatabase: copia });
    await preparar(copia);
    const endereco = URL.createObjectURL(new Blob([(await copia.serializeAsync()) as BlobPart]));
    await guardar(endereco, caminho).finally(() => URL.revokeObjectURL(endereco));
  } finally {
    await copia.closeAsync();
    await deleteDatabaseAsync(nome);
  }
}

/** The browser reads only databases that it has taken over: this one for as long as it is looked at. */
export async function conferirBanco(
  baixado: string,
  ler: (banco: BancoBaixado) => Promise<unknown>,
): Promise<void> {
  const nome = nomeDe(baixado);
  await importar(baixado, nome);
  const banco = await openDatabaseAsync(nome);
  try {
    await ler(banco);
  } finally {
    await banco.closeAsync();
    await deleteDatabaseAsync(nome);
  }
}

export async function instalarBanco(baixado: string, caminho: string): Promise<void> {
  await importar(baixado, nomeDe(caminho));
  await apagar(baixado);
}
