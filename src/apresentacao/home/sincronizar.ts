import { getClienteConexao } from '@/base/clienteConexao';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { getEstado } from '@/estado/estado';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** Brings the new work orders, then sends what the crew has done. */
export async function sincronizar(): Promise<void> {
  try {
    await getClienteConexao().exigir();
    await getAplicEncaminhamentos().sincronizarEncaminhamentos();
    const { isSincronizado } = getEstado().getState().sistema;
    if (isSincronizado) await getAplicComunicacaoApi().iniciarSincronismo();
  } catch (falha) {
    mostrarFalha(falha);
    return;
  }
  mostrarToast('Sincronismo finalizado');
}
