/*
 * Maps one table with the equipment that serves a request: type, identifiers, names and
 * coordinates. The two regions are stored as plain ids and also mapped as relations over the same
 * columns. Most texts and numbers for display have a default, so a row saved without them is still
 * complete.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, decimal, inteiro, texto } from '@/base/colunas';
import type { EnumTipoEquipto } from '@/enums';
import { Regiao } from '@/listas/regioes';

import { ParteSolicitacao } from './parteSolicitacao';

/** Where the request sits in the network and on the map. */
@Entity({ name: 'SOLICITACOES_EQUIPAMENTOS' })
export class EquipamentosSolicitacao extends ParteSolicitacao {
  /**
   * The default 'co' is the consumer member of the enum.
   */
  @texto('TIPO_EQUIPAMENTO', 2, { default: 'co' }) tipoEquipamento!: EnumTipoEquipto;
  /**
   * Shares its column with regiaoTransformador below, so change both together or a stale relation
   * may compete with the new id.
   */
  @inteiro('IDREGIAO_TRANSFORMADOR') codigoRegiaoTransformador!: number;
  @inteiro('IDREGIAO_SECCIONADOR') codigoRegiaoSeccionador!: number;
  @inteiro('IDTRANSFORMADOR') codigoTransformador!: number;
  @inteiro('IDSECCIONADOR') codigoSeccionador!: number;
  @texto('IDTIPO_SECCIONADOR', 2, { default: '' }) codigoTipoSeccionador!: string;
  @inteiro('IDALIMENTADOR') codigoAlimentador!: number;
  @inteiro('IDBARRAMENTO') codigoBarramento!: number;
  @texto('IDSUBESTACAO', 5) codigoSubestacao!: string;
  @texto('FASE_QUEDA', 4) faseQueda!: string;
  /** 0 when the site has no position. */
  @decimal('LATITUDE', 17, 13, { default: 0 }) latitude!: number;
  /**
   * Defaults to 0 like the latitude, so a row without a position holds 0 in both and not null.
   */
  @decimal('LONGITUDE', 17, 13, { default: 0 }) longitude!: number;
  /**
   * The default is the word 'VAZIO', so a test for empty text does not detect a missing name.
   */
  @texto('NOME_SECCIONADOR', 60, { default: 'VAZIO' }) nomeSeccionador!: string;
  @texto('NOME_SUBESTACAO', 60, { default: 'VAZIO' }) nomeSubestacao!: string;
  @texto('NOME_BARRAMENTO', 60, { default: 'VAZIO' }) nomeBarramento!: string;
  @texto('NOME_ALIMENTADOR', 60, { default: 'VAZIO' }) nomeAlimentador!: string;
  @decimal('COORDENADAX', 9, 3, { default: 0 }) coordenadaX!: number;
  @decimal('COORDENADAY', 9, 3, { default: 0 }) coordenadaY!: number;
  @inteiro('TENSAO_NOMINAL_PDF', { default: 0 }) tensaoNominalPdf!: number;

  @ManyToOne(() => Regiao, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO_TRANSFORMADOR', referencedColumnName: 'id' })
  regiaoTransformador!: Regiao | null;

  /**
   * Points to the same entity as the relation above but through its own column, so the two regions
   * may differ.
   */
  @ManyToOne(() => Regiao, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO_SECCIONADOR', referencedColumnName: 'id' })
  regiaoSeccionador!: Regiao | null;
}
