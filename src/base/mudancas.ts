import { getMetadataArgsStorage, type QueryRunner } from 'typeorm';

const ouvintes = new Set<{ tabelas: string[]; aoMudar: () => void }>();

const tabelaDe = (registro: new () => object) =>
  getMetadataArgsStorage().tables.find(({ target }) => target === registro)?.name ?? registro.name;

/** Calls back once after each unit of writes that has changed one of the records' tables. */
export function ouvirMudancas(registros: readonly (new () => object)[], aoMudar: () => void): () => void {
  const ouvinte = { tabelas: registros.map(tabelaDe), aoMudar };
  ouvintes.add(ouvinte);
  return () => ouvintes.delete(ouvinte);
}

export function publicarMudancas(mudadas: ReadonlySet<string>): void {
  for (const { tabelas, aoMudar } of [...ouvintes]) if (tabelas.some(t => mudadas.has(t))) aoMudar();
}

/** The tasks that wait for the end of a unit, kept at the connection that runs it. */
const tarefasDe = ({ data }: QueryRunner): (() => void)[] => (data.aposUnidade ??= []);

/** Runs the task once what has been written is stored for good, and not at all if it is undone. */
export function aposUnidade(executor: QueryRunner | undefined, tarefa: () => void): void {
  if (executor?.isTransactionActive) tarefasDe(executor).push(tarefa);
  else tarefa();
}

export function encerrarTarefas(executor: QueryRunner, guardada: boolean): void {
  const tarefas = tarefasDe(executor).splice(0);
  if (guardada) for (const tarefa of tarefas) tarefa();
}
