import { getDatabase } from '@/base/baseDados';
import { esperar } from '@/base/espera';
import { gravarEstado } from '@/estado/estado';
import { armazenamento } from '@/platform/armazenamento';
import { instalarAtualizacao } from '@/platform/atualizacao';

/** Whoever has just written still drops its draft, and goes on to the next step. */
const ATE_ASSENTAR_MS = 300;

/**
 * Brings the app up to date. A restart in the middle of a write would leave the database locked until the app ends. So
 * all writes wait for the restart, also where the database can't be opened: the update may be what mends that. The
 * key-value store is a database of its own, which the app may still be reading.
 */
export const atualizar = (): Promise<void> =>
  instalarAtualizacao(reiniciar =>
    getDatabase().semEscritas(async () => {
      await esperar(ATE_ASSENTAR_MS);
      await gravarEstado();
      await armazenamento.repousar();
      await reiniciar();
    }),
  );
