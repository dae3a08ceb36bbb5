import { AppState } from 'react-native';

import { emFila } from './emFila';

const abertas = new Set<Promise<unknown>>();
const naVez = emFila();

/**
 * For what a restart of the app would cut off. Camera, pickers and system prompts put the app into the background
 * although the crew is still working with it.
 */
export async function emAtividadeDoApp<T>(abrir: () => Promise<T>): Promise<T> {
  const atividade = Promise.resolve().then(abrir);
  abertas.add(atividade);
  try {
    return await atividade;
  } finally {
    abertas.delete(atividade);
  }
}

export const atividadeDoAppAberta = (): boolean => abertas.size > 0;

/** Whether the crew has left the app. */
export const emSegundoPlano = (): boolean =>
  AppState.currentState === 'background' && !atividadeDoAppAberta();

export const aposAtividades = () => Promise.allSettled(abertas);

/** Waits for the app's next way to the front. */
export const ateVoltar = () =>
  new Promise<void>(seguir => {
    const ouvinte = AppState.addEventListener('change', estado => {
      if (estado !== 'active') return;
      ouvinte.remove();
      seguir();
    });
  });

/** Android refuses a request for rights while another one shows, and then answers neither: each waits its turn. */
export const pedirPermissao = <T>(pedir: () => Promise<T>): Promise<T> =>
  naVez(() => emAtividadeDoApp(pedir));
