import BackgroundFetch from 'react-native-background-fetch';

export type Tratador = (idTarefa: string) => Promise<void>;

/** The platform's scheduler: it also wakes the app after its end and after a boot. */
export async function configurarTarefas(aoDisparar: Tratador, aoEsgotarTempo: (idTarefa: string) => void) {
  await BackgroundFetch.configure(
    {
      stopOnTerminate: false,
      startOnBoot: true,
      enableHeadless: true,
      minimumFetchInterval: 1,
      requiredNetworkType: BackgroundFetch.NETWORK_TYPE_ANY,
    },
    aoDisparar,
    aoEsgotarTempo,
  );
}

export interface Agenda {
  taskId: string;
  delay: number;
  periodic: boolean;
}

export async function agendarTarefa(agenda: Agenda): Promise<void> {
  await BackgroundFetch.scheduleTask({
    ...agenda,
    forceAlarmManager: true,
    stopOnTerminate: false,
    startOnBoot: true,
    enableHeadless: true,
  });
}

export const terminarTarefa = (taskId: string): void => BackgroundFetch.finish(taskId);

export async function pararTarefa(taskId: string): Promise<void> {
  await BackgroundFetch.stop(taskId);
}

/** What runs when the scheduler wakes the app without its screens. */
export function tratarTarefasSemTela(aoDisparar: Tratador): void {
  BackgroundFetch.registerHeadlessTask(async ({ taskId, timeout }) => {
    if (timeout) return BackgroundFetch.finish(taskId);
    await aoDisparar(taskId);
  });
}
