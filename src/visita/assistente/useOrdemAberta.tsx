import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { mensagemDe } from '@/base/falhas';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { mostrarToast } from '@/platform/toastSistema';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/** Reads the order as it is stored now. A crew that has lost it is told so, and led back to the home screen. */
export function useOrdemAberta(): () => Promise<Encaminhamento | undefined> {
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const { voltarPara } = useNavegacao();
  return async () => {
    try {
      return await getAplicEncaminhamentos().recuperarAberto(id);
    } catch (falha) {
      mostrarToast(mensagemDe(falha), true);
      voltarPara('DashboardScreen');
    }
  };
}
