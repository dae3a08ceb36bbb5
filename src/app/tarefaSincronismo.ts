import { encerrarEsperasVencidas } from '@/base/espera';
import { ehPassageira } from '@/base/falhaDePedido';
import { AuthHelper } from '@/base/sessao';
import { getEstado, gravarEstado } from '@/estado/estado';
import { registrarErro } from '@/platform/relatorioErros';
import {
  agendarTarefa,
  configurarTarefas,
  terminarTarefa,
  tratarTarefasSemTela,
} from '@/platform/tarefaPeriodica';
import { continuarPresenca } from '@/services/acesso/presenca';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { iniciarNucleo } from './nucleo';

export const TAREFA_SINCRONISMO = 'task.background.schedule';
const SINCRONISMO = { taskId: TAREFA_SINCRONISMO, delay: 10_000 };
const DESCANSO_MS = 60_000;

/** Only while new orders are fetched. They don't wait for what is sent next: a photo may take minutes. */
let recebendo = false;
/** When that was last over. */
let recebidoEm = 0;
const liberar = () => {
  if (recebendo) recebidoEm = Date.now();
  recebendo = false;
};

/** Whatever has woken the app, it sees to the next run: one that the system kills must not be the last. */
const terminar = (idTarefa: string, proxima = SINCRONISMO) => terminarTarefa(idTarefa, proxima);

/** After a boot, or once the crew has closed the app, there is no screen that would have started it. */
async function sincronizar(): Promise<void> {
  if (getEstado().getState().sistema.isLoading) await iniciarNucleo();
  // Once nobody is signed in and the last token has run out, the server would refuse everything.
  if (!getEstado().getState().sistema.isAutenticado && !(await AuthHelper.isTokenValido())) return;
  continuarPresenca().catch(registrarErro);
  await getAplicEncaminhamentos().sincronizar({ automatico: true, aoReceber: liberar });
}

/**
 * A phone that lies in the car must last the night: its radio rests between two runs. The minute counts from the last fetch:
 * while a slow photo was leaving, new orders have already waited.
 */
function aposExecucao() {
  const resta = recebidoEm + DESCANSO_MS - Date.now();
  return { ...SINCRONISMO, delay: Math.min(Math.max(resta, SINCRONISMO.delay), DESCANSO_MS) };
}

/** An event that arrives while orders are fetched only helps that on, and is signalled finished. */
async function aoDisparar(idTarefa: string): Promise<void> {
  let proxima = SINCRONISMO;
  try {
    encerrarEsperasVencidas();
    if (idTarefa !== TAREFA_SINCRONISMO || recebendo) return;
    recebendo = true;
    await sincronizar().finally(() => {
      liberar();
      return gravarEstado();
    });
    proxima = aposExecucao();
  } catch (falha) {
    // The services have shown what the crew must know; the next run tries again.
    if (ehPassageira(falha)) proxima = aposExecucao();
    else registrarErro(falha);
  } finally {
    terminar(idTarefa, proxima);
  }
}

export const BackgroundFetchService = {
  start: () => configurarTarefas(aoDisparar, terminar),
  scheduleTask: () => agendarTarefa(SINCRONISMO),
  registrarSemTela: () => tratarTarefasSemTela(aoDisparar, terminar),
};
