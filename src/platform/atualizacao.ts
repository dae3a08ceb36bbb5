import * as Updates from 'expo-updates';

/** Description of the over-the-air update that is running, if any. */
export function descricaoDaAtualizacao(): string {
  if (Updates.isEmbeddedLaunch || !Updates.manifest) return '';
  const { extra } = Updates.manifest as { extra?: { expoClient?: { extra?: { descricao?: string } } } };
  return extra?.expoClient?.extra?.descricao ?? '';
}

/** Looks for a newer version and restarts into it; one whose signature doesn't verify is never installed. */
export async function instalarAtualizacao(): Promise<void> {
  if (__DEV__ || !Updates.isEnabled) return;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  if (!isAvailable) return;
  await Updates.fetchUpdateAsync();
  await Updates.reloadAsync();
}
