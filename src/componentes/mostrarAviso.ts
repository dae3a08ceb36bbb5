import type { Aviso } from '@/base/avisos';

import { Dialogo } from './Dialogo';

const PASSO_MS = 1000;
/** What a question leads to opens up to a second later, such as whether to print what was saved. */
const FOLGA_MS = 3000;

/**
 * Most notices come only once: they wait until the crew has answered what is open, and what follows from it, or until the
 * dialog is there. Those of a group come again.
 */
export function mostrarAviso(aviso: Aviso): void {
  if (aviso.grupo || Dialogo.livreHa() >= FOLGA_MS) Dialogo.abrir(aviso);
  else setTimeout(() => mostrarAviso(aviso), PASSO_MS);
}
