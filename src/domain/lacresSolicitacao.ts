/*
 * Stores the text of a seal and the number of its location, with a relation that reads the
 * location's list entry.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { LocalLacre } from '@/listas/localLacre';

import { RegistroSolicitacao } from './registroSolicitacao';

/** A seal that the crew placed, one for each location. */
@Entity({ name: 'SOLICITACOES_LACRES' })
export class LacresSolicitacao extends RegistroSolicitacao {
  @texto('LACRE', 12, { default: '' }) lacre!: string;
  @inteiro('IDLOCALLACRE') codigoLocalLacre!: number;

  /**
   * Saving ignores this object, so a new location must be set in `codigoLocalLacre`.
   */
  @ManyToOne(() => LocalLacre, { persistence: false })
  @JoinColumn({ name: 'IDLOCALLACRE', referencedColumnName: 'id' })
  localLacre?: LocalLacre;
}
