import { encerrarEsperas } from './espera';

let ligacao = new AbortController();

/** What is fetched from the server and stored. */
const emCurso = new Set<Promise<unknown>>();

/** Ends the requests that carry it once the device leaves the server to which they go. */
export const sinalDoServidor = (): AbortSignal => ligacao.signal;

/** For work that stores what the server answers: the device leaves the server only after it. */
export async function comServidor<T>(trabalho: () => Promise<T>): Promise<T> {
  const andamento = trabalho();
  emCurso.add(andamento);
  try {
    return await andamento;
  } finally {
    emCurso.delete(andamento);
  }
}

/** The steps lead to another server. Until they have, no request goes out, and nothing of the old one's is stored. */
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
