import { registrarErro } from '@/platform/relatorioErros';

import { Dialogo } from './Dialogo';

export const mensagemDe = (falha: unknown) => (falha instanceof Error ? falha.message : String(falha));

/** What a screen does with a failure that reaches it. */
export function mostrarFalha(falha: unknown): void {
  registrarErro(falha);
  Dialogo.abrir({ mensagem: mensagemDe(falha) });
}
