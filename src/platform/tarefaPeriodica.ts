import { AppState } from 'react-native';
import BackgroundFetch from 'react-native-background-fetch';

import { pedirExcecaoDaBateria } from './permissoes';
import { registrarErro } from './relatorioErros';

export type Tratador = (idTarefa: string) => Promise<void>;

/** A task that runs again and again, with so many milliseconds between two runs. */
export interface Agenda {
  taskId: string;
  delay: number;
}

/** Only the end of a run arms the next one. This alarm wakes the app if the system ends or freezes it before. */
const RESERVA: Agenda = { taskId: 'task.background.reserve', delay: 60_000 };

let disparar: Tratador = async () => undefined;
let relogio: ReturnType<typeof setInterval> | undefined;

/** One alarm for one run: Android stretches repeating ones, and holds them back while the phone lies still. */
function armar({ taskId, delay }: Agenda): void {
  BackgroundFetch.scheduleTask({
    taskId,
    delay,
    periodic: false,
    forceAlarmManager: true,
    stopOnTerminate: false,
    startOnBoot: true,
    enableHeadless: true,
  }).catch(registrarErro);
}

const comReserva =
  (aoDisparar: Tratador): Tratador =>
  idTarefa => {
    armar(RESERVA);
    return aoDisparar(idTarefa);
  };

/** The platform's scheduler has an event of its own, every quarter of an hour, also after the app's end and a boot. */
export async function configurarTarefas(aoDisparar: Tratador, aoEsgotarTempo: (idTarefa: string) => void) {
  disparar = aoDisparar;
  await BackgroundFetch.configure(
    {
      stopOnTerminate: false,
      startOnBoot: true,
      enableHeadless: true,
      minimumFetchInterval: 1,
      requiredNetworkType: BackgroundFetch.NETWORK_TYPE_ANY,
    },
    comReserva(aoDisparar),
    aoEsgotarTempo,
  );
}

/**
 * In front the app's own clock keeps the time. Once the app has left, alarms take over: there the clock goes on only while
 * one of their runs lasts, and each tick would end that run.
 */
export async function agendarTarefa(agenda: Agenda): Promise<void> {
  if (!relogio) AppState.addEventListener('change', estado => estado === 'background' && armar(agenda));
  clearInterval(relogio);
  relogio = setInterval(() => {
    if (AppState.currentState === 'active') void disparar(agenda.taskId);
  }, agenda.delay);
  // The crew may have left while the app was starting.
  if (AppState.currentState !== 'active') armar(agenda);
  pedirExcecaoDaBateria().catch(registrarErro);
}

/** Signals the end of a run. That drops what is armed under its name, so the next alarm is set after it. */
export function terminarTarefa(taskId: string, proxima: Agenda): void {
  BackgroundFetch.stop(RESERVA.taskId).catch(registrarErro);
  BackgroundFetch.finish(taskId);
  if (AppState.currentState !== 'active') armar(proxima);
}

/** What runs when the scheduler wakes the app without its screens. */
export function tratarTarefasSemTela(aoDisparar: Tratador, aoEsgotarTempo: (idTarefa: string) => void): void {
  const comecar = comReserva(aoDisparar);
  BackgroundFetch.registerHeadlessTask(async ({ taskId, timeout }) => {
    if (timeout) aoEsgotarTempo(taskId);
    else await comecar(taskId);
  });
}
