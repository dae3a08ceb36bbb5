import { getDatabase } from '@/base/baseDados';
import { gravarEstado } from '@/estado/estado';
import { instalarAtualizacao } from '@/platform/atualizacao';

/**
 * Brings the app up to date. A restart in the middle of a write would leave the database locked until the app ends. So
 * it has the turn of the writes to itself, also where the database can't be opened: the update may be what mends that.
 */
export const atualizar = (): Promise<void> =>
  instalarAtualizacao(reiniciar => getDatabase().semEscritas(() => gravarEstado().then(reiniciar)));
