import { File, Paths } from 'expo-file-system';
import { backupDatabaseAsync, openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';

/** A database whose file came from the server whole. */
export interface BancoBaixado {
  getAllAsync<T>(sql: string, valores: (string | number)[]): Promise<T[]>;
  execAsync(sql: string): Promise<void>;
  closeAsync(): Promise<void>;
}

/** Any connection of the app. */
export type BancoAberto = Pick<BancoBaixado, 'execAsync'>;

const RESTOS = ['-journal', '-wal', '-shm'];

const apagarRestos = (caminho: string) => {
  for (const resto of RESTOS) {
    const arquivo = new File(caminho + resto);
    if (arquivo.exists) arquivo.delete();
  }
};

/** A missing file opens as an empty database. */
export async function abrirBanco(caminho: string): Promise<BancoBaixado> {
  return openDatabaseAsync(new File(caminho).name, undefined, Paths.document.uri.replace('file://', ''));
}

/**
 * Copies a database that is open, log and all, into a file of its own, which `preparar` may change before it closes.
 * Nobody may write meanwhile.
 */
export async function copiarBanco(
  origem: BancoAberto,
  caminho: string,
  preparar: (copia: BancoBaixado) => Promise<void>,
): Promise<void> {
  const copia = await abrirBanco(caminho);
  try {
    await backupDatabaseAsync({
      sourceDatabase: origem as SQLiteDatabase,
      destDatabase: copia as SQLiteDatabase,
    });
    await preparar(copia);
  } finally {
    await copia.closeAsync();
  }
}

/** Reads a download by itself, before it takes another file's place. */
export async function conferirBanco(
  baixado: string,
  ler: (banco: BancoBaixado) => Promise<unknown>,
): Promise<void> {
  apagarRestos(baixado);
  const banco = await abrirBanco(baixado);
  try {
    await ler(banco);
  } finally {
    await banco.closeAsync();
    apagarRestos(baixado);
  }
}

/** Puts a complete download in the place of a database, which must be closed. */
export async function instalarBanco(baixado: string, caminho: string): Promise<void> {
  // A log left behind would show the old rows in the new file.
  apagarRestos(caminho);
  await new File(baixado).move(new File(caminho), { overwrite: true });
}
