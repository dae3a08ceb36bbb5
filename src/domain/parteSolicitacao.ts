import { JoinColumn, OneToOne } from 'typeorm';

import { chaveInteira } from '@/base/colunas';

import type { Solicitacao } from './solicitacao';

/** A part that the server sends with the request, at most one for each request: it has the request's key. */
export abstract class ParteSolicitacao {
  @chaveInteira('ID') id!: number;

  /** Named by its table: the request's file needs the parts' files, and those need this one, to load. */
  @OneToOne('SOLICITACOES', { persistence: false })
  @JoinColumn({ name: 'ID', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
