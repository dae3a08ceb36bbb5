/*
 * Stores the new phases in a row with its own `id`, linked one to one with the request through
 * `idSolicitacao`.
 */
import { Entity, JoinColumn, OneToOne } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import type { EnumFase } from '@/enums';

import { Solicitacao } from './solicitacao';

/** The consumer unit's phases after the crew changed them. */
@Entity({ name: 'SOLICITACOES_NOVA_FASE' })
export class NovaFaseSolictacao extends EntidadeBase {
  @texto('NOVA_FASE', 3, { default: '' }) novaFase!: EnumFase;
  @inteiro('IDSOLICITACAO') idSolicitacao!: number;

  /**
   * Saving ignores this object; the link is written through `idSolicitacao`.
   */
  @OneToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
