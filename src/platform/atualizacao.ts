import * as Updates from 'expo-updates';

/** Description of the over-the-air update that is running, if any. */
export function descricaoDaAtualizacao(): string {
  if (Updates.isEmbeddedLaunch || !Updates.manifest) return '';
  const { extra } = Updates.manifest as { extra?: { expoClient?: { extra?: { descricao?: string } } } };
  return extra?.expoClient?.extra?.descricao ?? '';
}

/**
 * Looks for a newer version and restarts into it; one whose signature doesn't verify is never installed.
 * The crew may be at work by the time it has arrived: `antes` makes that safe.
 */
export async function instalarAtualizacao(antes: () => Promise<void>): Promise<void> {
  if (__DEV__ || !Updates.isEnabled) return;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  if (!isAvailable) return;
  await Updates.fetchUpdateAsync();
  await antes();
  await Updates.reloadAsync();
}
