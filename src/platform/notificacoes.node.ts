import type { Notificacao } from './notificacoes';

/** In tests what the crew would see and hear is kept, so that a test can ask for it. */
export const avisos: { notificacoes: Notificacao[]; alertas: (number | 'cancelado')[] } = {
  notificacoes: [],
  alertas: [],
};

export async function pedirPermissaoNotificacoes(): Promise<void> {}

export async function notificar(notificacao: Notificacao): Promise<void> {
  avisos.notificacoes.push(notificacao);
}

export function tratarAcoesDeNotificacao(): void {}

export const AlarmModule = {
  scheduleAlarm: (minutos: number): void => void avisos.alertas.push(minutos),
  cancelAlarm: (): void => void avisos.alertas.push('cancelado'),
};
