import { mensagemDe } from '@/base/falhas';
import { registrarErro } from '@/platform/relatorioErros';

import { Dialogo } from './Dialogo';

/** What a screen does with a failure that reaches it. */
export function mostrarFalha(falha: unknown): void {
  registrarErro(falha);
  Dialogo.abrir({ mensagem: mensagemDe(falha) });
}
