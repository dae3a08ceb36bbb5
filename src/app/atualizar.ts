import { getDatabase } from '@/base/baseDados';
import { gravarEstado } from '@/estado/estado';
import { armazenamento } from '@/platform/armazenamento';
import { instalarAtualizacao } from '@/platform/atualizacao';

/**
 * Brings the app up to date. A restart in the middle of a write would leave the database locked until the app ends. So
 * it has the turn of the writes to itself, also where the database can't be opened: the update may be what mends that.
 * The key-value store is a database, too, and at the start the app still reads it.
 */
export const atualizar = (): Promise<void> =>
  instalarAtualizacao(reiniciar =>
    getDatabase().semEscritas(async () => {
      await gravarEstado();
      await armazenamento.repousar();
      await reiniciar();
    }),
  );
