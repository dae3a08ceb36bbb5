import { armazenamento } from '@/platform/armazenamento';

import { checkMigrations, getDatabase } from './baseDados';
import { getEstado, getPersistor } from './estado/estado';
import { setIsModifiedFilterOrPending } from './estado/fatias';
import { publicarSessao } from './sessao';

/** Settings, database, kept state, session: what everything needs, with or without screens. */
export async function iniciarNucleo(): Promise<void> {
  await armazenamento.init();
  await getDatabase().startConnection();
  await checkMigrations();
  await estadoRestaurado();
  // The system may have ended the app while the kept queue was being read anew.
  getEstado().dispatch(setIsModifiedFilterOrPending(true));
  await publicarSessao();
}

function estadoRestaurado(): Promise<void> {
  const persistor = getPersistor();
  return new Promise(seguir => {
    const conferir = () => {
      if (!persistor.getState().bootstrapped) return false;
      seguir();
      return true;
    };
    if (conferir()) return;
    const parar = persistor.subscribe(() => conferir() && parar());
  });
}
