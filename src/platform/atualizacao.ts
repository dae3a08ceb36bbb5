import * as Updates from 'expo-updates';
import { AppState } from 'react-native';

import { aposAtividades, ateVoltar, atividadeDoAppAberta } from './atividade';

/** Description of the over-the-air update that is running, if any. */
export function descricaoDaAtualizacao(): string {
  if (Updates.isEmbeddedLaunch || !Updates.manifest) return '';
  const { extra } = Updates.manifest as { extra?: { expoClient?: { extra?: { descricao?: string } } } };
  return extra?.expoClient?.extra?.descricao ?? '';
}

/** Runs the restart once nothing else is under way. Until it ends, nothing may begin. */
type NaVez = (reiniciar: () => Promise<void>) => Promise<void>;

const estaNaFrente = () => AppState.currentState === 'active';

/**
 * Restarted in the background, the app would take itself to be in front, and arm no alarm for new orders. Back from the
 * camera, it would lose the shot.
 */
async function reiniciarNaFrente(naVez: NaVez): Promise<void> {
  await aposAtividades();
  if (!estaNaFrente()) await ateVoltar();
  await naVez(async () => {
    // The phone may have been put away meanwhile, or the camera opened.
    if (!estaNaFrente() || atividadeDoAppAberta()) return;
    await Updates.reloadAsync();
    // The old version still runs for a moment.
    await new Promise(() => undefined);
  });
  return reiniciarNaFrente(naVez);
}

/**
 * Looks for a newer version and restarts into it; one whose signature doesn't verify is never installed.
 * The crew may be at work by the time it has arrived: `naVez` makes that safe.
 */
export async function instalarAtualizacao(naVez: NaVez): Promise<void> {
  if (__DEV__ || !Updates.isEnabled) return;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  if (!isAvailable) return;
  await Updates.fetchUpdateAsync();
  await reiniciarNaFrente(naVez);
}
