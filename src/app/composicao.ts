import { indices } from '@/database/indices';
import { migracoes } from '@/database/migrations';
import { EncaminhamentoSubscriber } from '@/services/dispatch/repEncaminhamentos';
import { SincronismoSubscriber } from '@/services/reference/controleSincronismo';

import { getDatabase } from './baseDados';
import { usarSessao } from './clienteHttp';
import { entidades } from './entidades';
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
    atual: () => getAplicUsuarios().sessaoAberta(),
    renovar: () => getAplicUsuarios().refreshToken(),
  });
}
