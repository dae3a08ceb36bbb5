import { AuthHelper } from '@/base/sessao';

import { getEstado } from './estado';
import { autenticacaoCarregada } from './fatias';

/** Copies the session's flags into the state container, which decides what the crew sees. */
export async function publicarSessao(): Promise<void> {
  getEstado().dispatch(
    autenticacaoCarregada(await AuthHelper.isAutenticado(), await AuthHelper.isCreatedTables()),
  );
}
