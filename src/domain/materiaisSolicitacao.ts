/*
 * Stores a quantity and a material number for a request, with a relation to the material's list
 * entry.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { inteiro } from '@/base/colunas';
import { Material } from '@/listas/materiais';

import { RegistroSolicitacao } from './registroSolicitacao';

/** Material that the crew used on the request. */
@Entity({ name: 'SOLICITACOES_MATERIAIS' })
export class MateriaisSolicitacao extends RegistroSolicitacao {
  @inteiro('QTDE_MATERIAIS', { default: 0 }) qtdeMateriais!: number;
  @inteiro('IDMATERIAL') idMaterial!: number;

  /**
   * Joins on `codigoMaterial`, not on the material's `id`, so `idMaterial` must hold that code.
   */
  @ManyToOne(() => Material, { persistence: false })
  @JoinColumn({ name: 'IDMATERIAL', referencedColumnName: 'codigoMaterial' })
  material?: Material;
}
