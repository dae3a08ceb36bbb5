/*
 * Links a request to a material and the quantity used. The keys are written through the number
 * columns; both relations serve reading.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { inteiro } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { Material } from '@/services/reference/materiais';

import { Solicitacao } from './solicitacao';

/** Material that the crew used on the request. */
@Entity({ name: 'SOLICITACOES_MATERIAIS' })
export class MateriaisSolicitacao extends EntidadeBase {
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  @inteiro('QTDE_MATERIAIS', { default: 0 }) qtdeMateriais!: number;
  @inteiro('IDMATERIAL') idMaterial!: number;

  /**
   * Joined on the material's `codigoMaterial` and not on its `id`, so `idMaterial` must hold that
   * code.
   */
  @ManyToOne(() => Material, { persistence: false })
  @JoinColumn({ name: 'IDMATERIAL', referencedColumnName: 'codigoMaterial' })
  material?: Material;

  @ManyToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}
