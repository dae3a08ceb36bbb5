import { JoinColumn, ManyToOne } from 'typeorm';

import { inteiro } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';

import type { Solicitacao } from './solicitacao';

/**
 * What a crew records while it executes a request. Rows are written and found by the request's key and go
 * with their request; the request itself is only loaded where a query asks for it.
 */
export abstract class RegistroExecucao extends EntidadeBase {
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;

  /** Named by its table, so that this base loads before whatever the request's file needs. */
  @ManyToOne('SOLICITACOES', { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
