import type { Agenda, Tratador } from './tarefaPeriodica';

let disparar: Tratador = async () => undefined;
const relogios = new Map<string, ReturnType<typeof setInterval>>();

export async function configurarTarefas(aoDisparar: Tratador): Promise<void> {
  disparar = aoDisparar;
}

export async function agendarTarefa({ taskId, delay, periodic }: Agenda): Promise<void> {
  await pararTarefa(taskId);
  const relogio = setInterval(() => {
    if (!periodic) clearInterval(relogio);
    void disparar(taskId);
  }, delay);
  relogios.set(taskId, relogio);
}

export function terminarTarefa(): void {}

export async function pararTarefa(taskId: string): Promise<void> {
  clearInterval(relogios.get(taskId));
}

/** A closed page runs nothing. */
export function tratarTarefasSemTela(): void {}
