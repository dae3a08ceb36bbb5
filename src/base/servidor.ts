import { encerrarEsperas } from './espera';

let ligacao = new AbortController();

/** What is fetched from the server and stored. */
const emCurso = new Set<Promise<unknown>>();

/** Cancels the requests that carry it when the device changes to another server. */
export const sinalDoServidor = (): AbortSignal => ligacao.signal;

/** For work that stores the server's answers. A change to another server waits until it has ended. */
export async function comServidor<T>(trabalho: () => Promise<T>): Promise<T> {
  const andamento = trabalho();
  emCurso.add(andamento);
  try {
    return await andamento;
  } finally {
    emCurso.delete(andamento);
  }
}

/**
 * Runs the steps that change the server. Until they end, no request is sent, and no answer of the old server is
 * stored.
 */
export async function trocarServidor(passos: () => Promise<void>): Promise<void> {
  ligacao.abort();
  encerrarEsperas();
  try {
    await Promise.allSettled(emCurso);
    await passos();
  } finally {
    ligacao = new AbortController();
  }
}
