import { getEstado } from '@/estado/estado';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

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
