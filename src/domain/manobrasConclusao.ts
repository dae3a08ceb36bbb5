/*
 * Records a switching operation carried out by the crew, with the equipment, the state before and
 * after, and its start and end. Unlike the scheduled operation, which is a separate entity, many
 * of its columns accept null and have a default too, so readers have to cope with both forms of an
 * absent value. Closing and deleting are kept as one-letter texts on the row itself.
 */
import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** A switching operation that the crew launched on the network; deleted ones stay, marked by `excluir`. */
@Entity({ name: 'MANOBRAS_CONCLUSAO_SOLICITACAO' })
export class ManobrasSolicitacaoConclusao extends RegistroSolicitacao {
  /** The programmed operation that this one executes, if any. */
  @inteiro('IDMANOBRA', { nullable: true }) codigoManobra!: number | null;
  @data('DATA_INICIAL', { default: '1900-01-01' }) dataInicial!: Date;
  /**
   * Two values can mean that no end is known: null when it was written so, and 1900-01-01 when the
   * insert left the column out.
   */
  @data('DATA_FINAL', { nullable: true, default: '1900-01-01' }) dataFinal!: Date | null;
  @texto('DESCRICAO', 255, { default: '' }) descricao!: string;
  @texto('ENCERRADO', 1, { nullable: true, default: 'N' }) encerrado!: string | null;
  @texto('TIPO_EQUIPTO', 2, { default: '' }) tipoEquipto!: string;
  /**
   * An insert without this column stores 0, while an explicit null stays null; test for both
   * before using the number.
   */
  @inteiro('CODIGO_ITRANSFOR', { nullable: true, default: 0 }) codigoItransfor!: number | null;
  @inteiro('CODIGO_SECCIONADOR', { nullable: true, default: 0 }) codigoSeccionador!: number | null;
  /**
   * It has no default, so leaving it out gives null, not 0 or an empty text.
   */
  @texto('CODIGO_SUBESTACAO', undefined, { nullable: true }) codigoSubestacao!: string | null;
  @texto('FASES', 5, { default: '' }) fases!: string;
  @inteiro('CODIGO_REGIAO_IT', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoIt!: number | null;
  @inteiro('CODIGO_REGIAO_SC', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoSc!: number | null;
  @inteiro('CODIGO_BARRAMENTO', { nullable: true, default: 0 }) codigoBarramento!: number | null;
  @inteiro('CODIGO_ALIMENTADOR', { nullable: true, default: 0 }) codigoAlimentador!: number | null;
  @texto('TIPO_SECCIONADOR', 2, { nullable: true, default: '' }) tipoSeccionador!: string | null;
  /**
   * With both state columns left out, the row reads as a change from NF to NA.
   */
  @texto('ESTADO_ORIGINAL', 2, { default: 'NF' }) estadoOriginal!: string;
  @texto('ESTADO_MANOBRA', 2, { default: 'NA' }) estadoManobra!: string;
  @inteiro('CODIGO_PONTOSC', { nullable: true, default: 0 }) codigoPontoSc!: number | null;
  @inteiro('CODIGO_CONSUMIDOR', { nullable: true, default: 0 }) codigoConsumidor!: number | null;
  @inteiro('CODIGO_CAPACITORA', { nullable: true, default: 0 }) codigoCapacitora!: number | null;
  @inteiro('CODIGO_REGIAO_IC', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoIc!: number | null;
  @texto('NOME_REGIAO', 255, { nullable: true, default: '' }) nomeRegiao!: string | null;
  @inteiro('CODIGO_IREGULADORA', { nullable: true, default: 0 }) codigoIreguladora!: number | null;
  @inteiro('CODIGO_REGIAO_IR', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoIr!: number | null;
  @inteiro('CODIGO_COMENTARIO_ABERTURA', { nullable: true, default: 0, lista: 'COMENTARIO_MANOBRAS' })
  codigoComentarioAbertura!: number | null;
  @inteiro('CODIGO_COMENTARIO_ENCERRAMENTO', { nullable: true, default: 0, lista: 'COMENTARIO_MANOBRAS' })
  codigoComentarioEncerramento!: number | null;
  @texto('EXCLUIR', 1, { default: 'N' }) excluir!: string;
}
