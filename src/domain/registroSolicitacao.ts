import { JoinColumn, ManyToOne } from 'typeorm';

import { inteiro } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import type { Solicitacao } from './solicitacao';

/**
 * What a request can have many of, each with a key of its own: lists from the server, and what a crew records.
 * Rows are written and found by the request's key and go with their request; the request itself is only loaded
 * where a query asks for it.
 */
export abstract class RegistroSolicitacao extends EntidadeBase {
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;

  /** Named by its table, so that this base loads before whatever the request's file needs. */
  @ManyToOne('SOLICITACOES', { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
