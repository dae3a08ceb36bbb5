/*
 * Starts what the app runs on, one step after another: a step that fails rejects the whole start,
 * and those after it don't run.
 */
import { checkMigrations, getDatabase } from '@/base/baseDados';
import { getPersistor } from '@/estado/estado';
import { publicarSessao } from '@/estado/sessao';
import { armazenamento } from '@/platform/armazenamento';

/** Settings, database, kept state, session: what everything needs, with or without screens. */
export async function iniciarNucleo(): Promise<void> {
  await armazenamento.init();
  await getDatabase().startConnection();
  await checkMigrations();
  await estadoRestaurado();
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
    // The persistor only tells of later changes, so a state that is already restored must be
    // noticed here, or the start could wait forever.
    if (conferir()) return;
    const parar = persistor.subscribe(() => conferir() && parar());
  });
}
