/*
 * Maps a seal by its number, its location and the request it belongs to. Rows are linked through
 * the two key columns.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { inteiro, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { LocalLacre } from '@/services/reference/localLacre';

import { Solicitacao } from './solicitacao';

/** A seal that the crew placed, one for each location. */
@Entity({ name: 'SOLICITACOES_LACRES' })
export class LacresSolicitacao extends EntidadeBase {
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  @texto('LACRE', 12, { default: '' }) lacre!: string;
  @inteiro('IDLOCALLACRE') codigoLocalLacre!: number;

  /**
   * For reading only: with persistence off, a changed location is stored by setting
   * `codigoLocalLacre`, not this object.
   */
  @ManyToOne(() => LocalLacre, { persistence: false })
  @JoinColumn({ name: 'IDLOCALLACRE', referencedColumnName: 'id' })
  localLacre?: LocalLacre;

  @ManyToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
