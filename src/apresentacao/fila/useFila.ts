/*
 * Reads the crew's pending orders for the home screen. lerFila joins the stored sorting and filter
 * into one query, and useFila hands it to useConsulta, so callers must cope with undefined.
 */
import { useConsulta } from '@/componentes/useConsulta';
import { Encaminhamento } from '@/domain/encaminhamento';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { SolicitacoesHelper } from '@/services/encaminhamentos/preferenciasFila';

async function lerFila(): Promise<Encaminhamento[]> {
  const ordenadores = await SolicitacoesHelper.getSolicitacoesOrdenadores();
  // Read after the wait for the sorting, so it is the filter as it stands just before the query.
  const filtro = SolicitacoesHelper.getSolicitacoesFiltro();
  return getAplicEncaminhamentos().recuperarEncaminhamentosPendentesHome(filtro, ordenadores);
}

/** The crew's next orders, as it has filtered and ordered them. */
export const useFila = (): Encaminhamento[] | undefined => useConsulta(lerFila, [Encaminhamento]);
