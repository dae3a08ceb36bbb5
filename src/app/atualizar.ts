import { getDatabase } from '@/base/baseDados';
import { esperar } from '@/base/espera';
import { gravarEstado } from '@/estado/estado';
import { armazenamento } from '@/platform/armazenamento';
import { instalarAtualizacao } from '@/platform/atualizacao';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** Whoever has just printed still logs it; whoever has just written drops its draft, and goes on to the next step. */
const ATE_ASSENTAR_MS = 300;

/**
 * Brings the app up to date. A report whose answer the restart cuts off would go twice, and a write that it cuts off
 * would leave the database locked until the app ends. So both wait for it, also where the database can't be opened: the
 * update may be what mends that. The key-value store is a database of its own, which the app may still be reading.
 */
export const atualizar = (): Promise<void> =>
  instalarAtualizacao(async reiniciar => {
    await esperar(ATE_ASSENTAR_MS);
    await getAplicComunicacaoApi().semEnvios(() =>
      getDatabase().semEscritas(async () => {
        await esperar(ATE_ASSENTAR_MS);
        await gravarEstado();
        await armazenamento.repousar();
        await reiniciar();
      }),
    );
  });
