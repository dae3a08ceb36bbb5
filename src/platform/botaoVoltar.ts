import { BackHandler } from 'react-native';

/** Calls back on the hardware back button; answering true keeps the screen. Returns how to stop. */
export function aoApertarVoltar(tratar: () => boolean): () => void {
  const inscricao = BackHandler.addEventListener('hardwareBackPress', tratar);
  return () => inscricao.remove();
}

/** What the system does with a back that nobody handles: the app goes to the background and lives on. */
export const minimizarApp = (): void => BackHandler.exitApp();
