import { mostrarToast } from '@/platform/toastSistema';

import { Dialogo } from './Dialogo';

/** Tells what a check has refused, unless a window opens with it: that says it in its own words. */
export function avisarRecusa(mensagem: string): void {
  setTimeout(() => {
    if (!Dialogo.estaAberta()) mostrarToast(mensagem, true);
  });
}
