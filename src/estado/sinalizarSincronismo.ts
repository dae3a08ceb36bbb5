import { getEstado } from './estado';
import { setIsSync } from './fatias';

let emCurso = 0;

/** The home screen's wheel turns while the steps run, and until the last of those that overlap has ended. */
export async function sinalizarSincronismo(passos: () => Promise<void>): Promise<void> {
  emCurso++;
  getEstado().dispatch(setIsSync(true));
  try {
    await passos();
  } finally {
    emCurso--;
    getEstado().dispatch(setIsSync(emCurso > 0));
  }
}
