/*
 * Exports the main database, the map database if it exists, and two logs. Each database first
 * writes itself to a provisional file, which is then copied out under its final name and removed.
 * Both use the same provisional path, so their copies must run one after the other.
 */
import {
  copiarArquivo,
  limparArquivo,
  pathErroSincronismo,
  pathLogApi,
  provisorios,
  requestStoragePermision,
} from '@/base/arquivos';
import { getDatabase } from '@/base/baseDados';
import { getDatabaseMapa } from '@/map/databaseMapa';
import { getAplicMapa } from '@/map/mapa';

interface Banco {
  copiar(caminho: string): Promise<void>;
}

async function copiarBanco(banco: Banco, nome: string): Promise<void> {
  const { copia } = provisorios;
  try {
    // The finally below doesn't run if the process ends midway, so a file from an earlier attempt
    // may still be here.
    await limparArquivo(copia);
    await banco.copiar(copia);
    await copiarArquivo(copia, nome);
  } finally {
    await limparArquivo(copia);
  }
}

/** Puts the databases and the logs into the downloads folder, where they can be taken off the device. */
export async function copiarParaSuporte(): Promise<void> {
  await requestStoragePermision();
  await copiarBanco(getDatabase(), 'QovaltZelto.db3');
  if (await getAplicMapa().verificaExisteBanco())
    await copiarBanco(getDatabaseMapa(), 'zeltoMapaBanco.sqlite');
  await copiarArquivo(pathErroSincronismo, 'logs.txt');
  await copiarArquivo(pathLogApi, 'requests.txt');
}
