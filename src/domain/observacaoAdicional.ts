/*
 * Stores the remark, in a column declared for 2000 characters, in a row of its own linked one to
 * one with the request.
 */
import { Entity, JoinColumn, OneToOne } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { Solicitacao } from './solicitacao';

/** The crew's own remark on the request. */
@Entity({ name: 'OBSERVACAO_ADICIONAL_SOLICITACOES' })
export class ObservacaoAdicionalSolicitacoes extends EntidadeBase {
  @texto('OBSERVACAO_ADICIONAL', 2000, { default: '' }) observacaoAdicional!: string;
  @inteiro('IDSOLICITACAO') idSolicitacao!: number;

  /**
   * Changes to this object aren't saved; set `idSolicitacao` to link the row.
   */
  @OneToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
