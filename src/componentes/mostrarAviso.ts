import type { Aviso } from '@/base/avisos';

import { Dialogo } from './Dialogo';

const PASSO = 1000;
/** What a question leads to opens up to a second later, such as whether to print what was saved. */
const PASSOS_LIVRES = 3;

/**
 * Most notices come only once: they wait until the crew has answered what is open, and what follows from it, or until the
 * dialog is there. Those of a group come again.
 */
export function mostrarAviso(aviso: Aviso, livres = Dialogo.livreHa() / PASSO): void {
  if (aviso.grupo || livres >= PASSOS_LIVRES) Dialogo.abrir(aviso);
  else setTimeout(() => mostrarAviso(aviso, Dialogo.livreHa() ? livres + 1 : 0), PASSO);
}
