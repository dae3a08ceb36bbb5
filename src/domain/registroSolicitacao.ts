import { JoinColumn, ManyToOne } from 'typeorm';

import { inteiro } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import type { Solicitacao } from './solicitacao';

/**
 * What a request can have many of, each with a key of its own. Rows are written and found by the request's key and
 * go with their request; the request itself is only loaded where a query asks for it.
 */
abstract class LinhaSolicitacao extends EntidadeBase {
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;

  /** Named by its table, so that this base loads before whatever the request's file needs. */
  @ManyToOne('SOLICITACOES', { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}

/** A row of a list that the server sends with the request. */
export abstract class ItemSolicitacao extends LinhaSolicitacao {}

/** What a crew records of a request. Each new visit begins without it, and so does a visit that was reversed. */
export abstract class RegistroSolicitacao extends LinhaSolicitacao {}
