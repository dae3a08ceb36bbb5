import { encerrarEsperasVencidas } from '@/base/espera';
import { getEstado, gravarEstado } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';
import {
  agendarTarefa,
  configurarTarefas,
  pararTarefa,
  terminarTarefa,
  tratarTarefasSemTela,
} from '@/platform/tarefaPeriodica';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';

import { iniciarNucleo } from './inicio';

export const TAREFA_SINCRONISMO = 'task.background.schedule';

let emAndamento = false;

/**
 * New work orders first; what the crew did goes out once an import has worked in this run of the app.
 * After a boot, or once the crew has closed the app, there is no screen that would have started it.
 */
async function sincronizar(): Promise<void> {
  if (getEstado().getState().sistema.isLoading) await iniciarNucleo();
  await getAplicEncaminhamentos().sincronizarEncaminhamentos();
  if (getEstado().getState().sistema.isSincronizado) await getAplicComunicacaoApi().iniciarSincronismo();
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
    terminarTarefa(idTarefa);
  }
}

export const BackgroundFetchService = {
  start: () => configurarTarefas(aoDisparar, terminarTarefa),

  scheduleTask: (taskId: string, delay = 2000, periodic = false) =>
    agendarTarefa({ taskId, delay, periodic }),

  stop: (taskId = '') => pararTarefa(taskId),

  registrarSemTela: () => tratarTarefasSemTela(aoDisparar),
};
