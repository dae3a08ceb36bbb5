import { createContext, useCallback, useContext, useRef, useState, type ReactNode } from 'react';

import type { Encaminhamento } from '@/domain/encaminhamento';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

interface Selecao {
  loading: boolean;
  /** The order whose request the crew sees or works on, with every part of it. */
  encaminhamentoSelecionado: Encaminhamento | null;
  /**
   * Reads the order afresh and selects it. Whoever calls navigates only on true: on false the crew has asked
   * for another order meanwhile. A failure reaches the caller.
   */
  abrirDetalhesSolicitacao: (encaminhamento: Pick<Encaminhamento, 'id'>) => Promise<boolean>;
}

/** Empty outside the home stack. */
export const DashboardContext = createContext({} as Selecao);
export const useDashboard = () => useContext(DashboardContext);

/** What the screens of the home stack share. */
export function DashboardProvider({ children }: { children: ReactNode }) {
  const [loading, setLoading] = useState(false);
  const [encaminhamentoSelecionado, setEncaminhamentoSelecionado] = useState<Encaminhamento | null>(null);
  const ultimoPedido = useRef<object>(null);

  const abrirDetalhesSolicitacao = useCallback(async ({ id }: Pick<Encaminhamento, 'id'>) => {
    const pedido = (ultimoPedido.current = {});
    const valendo = () => ultimoPedido.current === pedido;
    setLoading(true);
    try {
      const encaminhamento = await getAplicEncaminhamentos().recuperarPorId(id);
      if (valendo()) setEncaminhamentoSelecionado(encaminhamento);
      return valendo();
    } catch (falha) {
      if (valendo()) throw falha;
      return false;
    } finally {
      if (valendo()) setLoading(false);
    }
  }, []);

  return (
    <DashboardContext.Provider value={{ loading, encaminhamentoSelecionado, abrirDetalhesSolicitacao }}>
      {children}
    </DashboardContext.Provider>
  );
}
