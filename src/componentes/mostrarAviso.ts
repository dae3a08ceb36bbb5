import type { Aviso } from '@/base/avisos';

import { Dialogo } from './Dialogo';

const ESPERA = 1000;

/** Most notices come only once: they wait until the crew has answered what is open. Those of a group come again. */
export function mostrarAviso(aviso: Aviso): void {
  if (Dialogo.estaAberta() && !aviso.grupo) setTimeout(() => mostrarAviso(aviso), ESPERA);
  else Dialogo.abrir(aviso);
}
