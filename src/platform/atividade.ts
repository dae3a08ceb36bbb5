let abertas = 0;
let pedidos: Promise<unknown> = Promise.resolve();

/**
 * Camera, pickers and system prompts put the app into the background although the crew is still working
 * with it.
 */
export async function emAtividadeDoApp<T>(abrir: () => Promise<T>): Promise<T> {
  abertas++;
  try {
    return await abrir();
  } finally {
    abertas--;
  }
}

export const atividadeDoAppAberta = (): boolean => abertas > 0;

/** Android refuses a request for rights while another one shows, and then answers neither: each waits its turn. */
export function pedirPermissao<T>(pedir: () => Promise<T>): Promise<T> {
  const resposta = pedidos.then(() => emAtividadeDoApp(pedir));
  pedidos = resposta.catch(() => undefined);
  return resposta;
}
