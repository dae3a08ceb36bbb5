/*
 * Runs one synchronisation under the busy signal and tells the crew how it ended. Any failure is
 * shown here and not thrown on, so a button can call it without handling errors.
 */
import { getClienteConexao } from '@/base/clienteConexao';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { sinalizarSincronismo } from '@/estado/sinalizarSincronismo';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

/** Brings the new work orders, then sends what the crew has done. */
export async function sincronizar(): Promise<void> {
  try {
    await sinalizarSincronismo(() =>
      getClienteConexao().exigirDurante(() => getAplicEncaminhamentos().sincronizar()),
    );
    // Reached only when the whole run has succeeded; refusals are recalled after it.
    mostrarToast('Sincronismo finalizado');
    await getAplicComunicacaoApi().lembrarRecusas();
  } catch (falha) {
    mostrarFalha(falha);
  }
}
