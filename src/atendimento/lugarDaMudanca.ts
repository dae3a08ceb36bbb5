import { EnumEtapas } from '@/enums';
import { getEstado } from '@/estado/estado';
import type { Posicao } from '@/platform/posicao';

import { etapaFeita } from './fluxoEtapas';

/**
 * Where a record changes that the crew has made on site. Without a position it stays where it was made, until the crew
 * has left: then nobody knows.
 */
export function lugarDaMudanca(posicao: Posicao | null): Partial<Posicao> {
  if (posicao) return posicao;
  const saiu = etapaFeita(getEstado().getState().etapas.RequestSteps, EnumEtapas.PartidaFinal);
  return saiu ? { latitude: 0, longitude: 0 } : {};
}
