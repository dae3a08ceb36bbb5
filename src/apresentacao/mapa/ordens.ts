/*
 * Reads the orders for the map with numeric coordinates. A missing or unreadable one becomes 0 or
 * `NaN`, and the filter drops both, along with a true 0.
 */
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/** Orders without a position can't be shown. */
export async function lerOrdens() {
  const ordens = await getAplicEncaminhamentos().carregarDadosMapa();
  return ordens
    .map(({ id, idztsolicitacao, latitude, longitude }) => ({
      id,
      solicitacao: idztsolicitacao,
      latitude: Number(latitude),
      longitude: Number(longitude),
    }))
    .filter(({ latitude, longitude }) => latitude && longitude);
}
export type Ordem = Awaited<ReturnType<typeof lerOrdens>>[number];
