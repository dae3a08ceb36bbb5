/*
 * Hands the database layer its records, migrations, subscribers and indices, then plugs functions
 * of the upper modules into lower ones, which thus need no import of them. Changes to
 * Encaminhamento lead to conferirAlerta, the rescue gets its refusal rule, and session access gets
 * its two callbacks.
 */
import { usarSessao } from '@/base/autorizacao';
import { getDatabase } from '@/base/baseDados';
import { ouvirMudancas } from '@/base/mudancas';
import { indices } from '@/database/indices';
import { migracoes } from '@/database/migrations';
import { Encaminhamento } from '@/domain/encaminhamento';
import { SincronismoSubscriber } from '@/listas/controleSincronismo';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { conferirAlerta } from '@/services/encaminhamentos/avisosImportacao';
import { EncaminhamentoSubscriber } from '@/services/encaminhamentos/repEncaminhamentos';
import { usarRecusaDoResgate } from '@/services/encaminhamentos/resgate';
import { recusaDoResgate } from '@/visita/recusas';

import { entidades } from './entidades';

/** Joins the parts that must not know each other: called once, before anything opens the database. */
export function compor(): void {
  getDatabase().registrar({
    entidades: entidades(),
    migracoes,
    assinantes: [EncaminhamentoSubscriber, SincronismoSubscriber],
    indices,
  });
  ouvirMudancas([Encaminhamento], conferirAlerta);
  usarRecusaDoResgate(recusaDoResgate);
  // Both are arrow functions, so getAplicUsuarios is first called when a session is asked for, not
  // while the parts are being joined.
  usarSessao({
    atual: () => getAplicUsuarios().sessaoAberta(),
    renovar: () => getAplicUsuarios().refreshToken(),
  });
}
