import type * as Aparelho from './tarefaPeriodica';

/** A test starts its runs itself: a clock would go on after it has ended. */
export const configurarTarefas: typeof Aparelho.configurarTarefas = async () => undefined;
export const agendarTarefa: typeof Aparelho.agendarTarefa = async () => undefined;
export const terminarTarefa: typeof Aparelho.terminarTarefa = () => undefined;
export const tratarTarefasSemTela: typeof Aparelho.tratarTarefasSemTela = () => undefined;
