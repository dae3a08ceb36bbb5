import { indices } from '@/database/indices';
import { migracoes } from '@/database/migrations';
import { EncaminhamentoSubscriber } from '@/services/dispatch/repEncaminhamentos';
import { SincronismoSubscriber } from '@/services/reference/controleSincronismo';

import { getDatabase } from './baseDados';
import { usarSessao } from './clienteHttp';
import { entidades } from './entidades';
import { getEstado } from './estado/estado';
import { AuthHelper, carregarAutenticacao } from './sessao';
import { getAplicUsuarios } from './usuarios';

/** Joins the parts that must not know each other: called once, before anything opens the database. */
export function compor(): void {
  getDatabase().registrar({
    entidades,
    migracoes,
    assinantes: [EncaminhamentoSubscriber, SincronismoSubscriber],
    indices,
  });
  usarSessao({
    // The stored flag can be cleared while the crew still works: the running session decides.
    aberta: () => getEstado().getState().sistema.isAutenticado,
    renovar: () => getAplicUsuarios().refreshToken(),
    async encerrar() {
      await AuthHelper.logoff();
      getEstado().dispatch(await carregarAutenticacao());
    },
  });
}
