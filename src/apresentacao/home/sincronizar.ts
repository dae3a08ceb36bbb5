import { getEstado } from '@/app/estado/estado';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicComunicacaoApi } from '@/services/dispatch/comunicacaoApi';
import { getAplicEncaminhamentos } from '@/services/dispatch/encaminhamentos';

/** Brings the new work orders, then sends what the crew has done. The services say by themselves what failed. */
export async function sincronizar(): Promise<void> {
  try {
    await getAplicEncaminhamentos().sincronizarEncaminhamentos();
    const { isSincronizado } = getEstado().getState().sistema;
    if (isSincronizado) await getAplicComunicacaoApi().iniciarSincronismo();
  } catch {
    return;
  }
  mostrarToast('Sincronismo finalizado');
}
