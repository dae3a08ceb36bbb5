/*
 * Maps a scheduled switching operation to a row that names the equipment, its phase and state, and
 * the start and end dates. The equipment type goes with several groups of number columns, in which
 * a region code accompanies the equipment's own number. Columns left out fall back to defaults
 * such as 0 or an empty text, so an unused group isn't null.
 */
import { Entity } from 'typeorm';

import { data, inteiro, logico, texto } from '@/base/colunas';
import type { EnumEstadoManobra, EnumFase, EnumSeccionadoraTipo, EnumTipoEquipto } from '@/enums';

import { ItemSolicitacao } from './registroSolicitacao';

/** A switching operation that the back office has scheduled with the request. */
@Entity({ name: 'SOLICITACOES_MANOBRAS' })
export class ManobraSolicitacao extends ItemSolicitacao {
  /**
   * There is no default here: a row has to bring the operation's number.
   */
  @inteiro('IDMANOBRA') codigoManobra!: number;
  @texto('TIPO_EQUIPTO', 2, { default: 'co' }) tipoEquipamento!: EnumTipoEquipto;
  @inteiro('IDREGIAO_IT', { default: 0, lista: 'REGIAO' }) codigoRegiaoIt!: number;
  @inteiro('IDITRANSFORMADOR', { default: 0 }) codigoItransformador!: number;
  @inteiro('IDREGIAO_SC', { default: 0, lista: 'REGIAO' }) codigoRegiaoSc!: number;
  @inteiro('IDSECCIOANDOR', { default: 0 }) codigoSeccionador!: number;
  @texto('TIPO_SECCIONADOR', 2, { default: 'CF' }) codigoTipoSeccionador!: EnumSeccionadoraTipo;
  @texto('IDSUBESTACAO', 5, { default: '' }) codigoSubestacao!: string;
  @inteiro('IDBARRAMENTO', { default: 0 }) codigoBarramento!: number;
  @inteiro('IDALIMENTADOR', { default: 0 }) codigoAlimentador!: number;
  @texto('FASE', 4, { default: 'A' }) fase!: EnumFase;
  @texto('ESTADO_MANOBRA', 2, { default: 'NA' }) estadoManobra!: EnumEstadoManobra;
  /**
   * A missing date becomes 1900-01-01 rather than null, so a null check won't find it; the same
   * holds for the end date.
   */
  @data('DATA_INICIAL', { default: '1900-01-01' }) dataInicial!: Date;
  @data('DATA_FINAL', { default: '1900-01-01' }) dataFinal!: Date;
  @inteiro('IDUC', { default: 0 }) codigoUc!: number;
  @texto('DESCRICAO', 200, { default: '' }) descricao!: string;
  /**
   * Opening and closing remarks draw on the same list, COMENTARIO_MANOBRAS.
   */
  @inteiro('IDCOMENTARIO_ABERTURA', { default: 0, lista: 'COMENTARIO_MANOBRAS' })
  codigoComentarioAbertura!: number;
  @inteiro('IDCOMENTARIO_ENCERRAMENTO', { default: 0, lista: 'COMENTARIO_MANOBRAS' })
  codigoComentarioEncerramento!: number;
  /** Its start gives the time of the fault-point confirmation. */
  @logico('PDF', { default: 0 }) pdf!: boolean;
  @inteiro('IDICAPACITORA', { default: 0 }) codigoIcapacitora!: number;
  @inteiro('IDREGIAO_IC', { default: 0, lista: 'REGIAO' }) codigoRegiaoIcapacitora!: number;
  @inteiro('IDIREGULADORA', { default: 0 }) codigoIreguladora!: number;
  @inteiro('IDREGIAO_IR', { default: 0, lista: 'REGIAO' }) codigoRegiaoIreguladora!: number;
}
