let abertas = 0;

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
