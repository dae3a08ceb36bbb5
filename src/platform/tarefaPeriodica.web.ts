/*
 * In the browser a page timer does the scheduling: the first function stores the handler, the
 * second starts the clock that calls it.
 */
import type { Agenda, Tratador } from './tarefaPeriodica';

let disparar: Tratador = async () => undefined;
let relogio: ReturnType<typeof setInterval> | undefined;

export async function configurarTarefas(aoDisparar: Tratador): Promise<void> {
  disparar = aoDisparar;
}

export async function agendarTarefa({ taskId, delay }: Agenda): Promise<void> {
  // Scheduling again replaces the clock, so two never tick side by side.
  clearInterval(relogio);
  relogio = setInterval(() => void disparar(taskId), delay);
}

export function terminarTarefa(): void {}

/** A closed page runs nothing. */
export function tratarTarefasSemTela(): void {}
