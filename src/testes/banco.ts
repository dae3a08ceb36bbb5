import { compor } from '@/app/composicao';
import { getDatabase } from '@/base/baseDados';

/** Opens the whole local database for the tests of a file, in memory unless ZELTO_PASTA names a folder. */
export async function abrirBanco(): Promise<void> {
  compor();
  await getDatabase().startConnection();
}

export const esvaziarBanco = (): Promise<void> => getDatabase().clearDatabase();

/** Plain SQL, to look at what a service has really written. */
export const consultar = <T = Record<string, unknown>>(
  sql: string,
  parametros: unknown[] = [],
): Promise<T[]> => getDatabase().getDataSource().query(sql, parametros);
