import { Alerta } from './alerta';
import type { Notificacao } from './notificacoes';

/** In tests what the crew would see and hear is kept, so that a test can ask for it. */
export const avisos: { notificacoes: Notificacao[]; alertas: (number | 'toca' | 'cancelado')[] } = {
  notificacoes: [],
  alertas: [],
};

export async function pedirPermissaoNotificacoes(): Promise<void> {}

export async function notificacoesPermitidas(): Promise<boolean> {
  return true;
}

export async function notificar(notificacao: Notificacao): Promise<void> {
  avisos.notificacoes.push(notificacao);
}

export function iniciarNotificacoes(): void {}

export const AlarmModule = new Alerta({
  tocar: async () => void avisos.alertas.push('toca'),
  repetir: async minutos => void avisos.alertas.push(minutos),
  calar: async () => void avisos.alertas.push('cancelado'),
});
