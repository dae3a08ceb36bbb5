import { encerrarEsperasVencidas } from '@/base/espera';
import { getEstado, gravarEstado } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';
import {
  agendarTarefa,
  configurarTarefas,
  terminarTarefa,
  tratarTarefasSemTela,
} from '@/platform/tarefaPeriodica';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { iniciarNucleo } from './nucleo';

export const TAREFA_SINCRONISMO = 'task.background.schedule';
const SINCRONISMO = { taskId: TAREFA_SINCRONISMO, delay: 10_000 };

let emAndamento = false;

/** Whatever has woken the app, it sees to the next run: one that the system kills must not be the last. */
const terminar = (idTarefa: string) => terminarTarefa(idTarefa, SINCRONISMO);

/** After a boot, or once the crew has closed the app, there is no screen that would have started it. */
async function sincronizar(): Promise<void> {
  if (getEstado().getState().sistema.isLoading) await iniciarNucleo();
  await getAplicEncaminhamentos().sincronizar({ automatico: true });
}

/** An event that arrives during a run only helps it on, and is signalled finished. */
async function aoDisparar(idTarefa: string): Promise<void> {
  try {
    encerrarEsperasVencidas();
    if (idTarefa !== TAREFA_SINCRONISMO || emAndamento) return;
    emAndamento = true;
    await sincronizar().finally(() => {
      emAndamento = false;
      return gravarEstado();
    });
  } catch (falha) {
    // The services have shown what the crew must know; the next run tries again.
    registrarErro(falha);
  } finally {
    terminar(idTarefa);
  }
}

export const BackgroundFetchService = {
  start: () => configurarTarefas(aoDisparar, terminar),
  scheduleTask: () => agendarTarefa(SINCRONISMO),
  registrarSemTela: () => tratarTarefasSemTela(aoDisparar, terminar),
};
