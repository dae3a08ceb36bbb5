/*
 * Maps two tables that extend a request, both built on `ParteSolicitacao`: one describes the
 * customer's surroundings and the last cut, the other carries the back office's demands. Neither
 * class has logic. What matters to a reader is how a missing value is marked, because that differs
 * from column to column: 0, null, empty text or the word VAZIO.
 */
import { Entity } from 'typeorm';

import { decimal, inteiro, logico, texto } from '@/base/colunas';
import type { EnumFase, EnumInformarAPR, EnumLocalCorte } from '@/enums';

import { ParteSolicitacao } from './parteSolicitacao';

/** Contacts, neighbours and the last cut of supply. */
@Entity({ name: 'SOLICITACOES_DADOS' })
export class DadoSolicitacao extends ParteSolicitacao {
  /**
   * An unfilled text holds the word VAZIO and not an empty string, so a truthiness test takes it
   * for real content. Compare with the word before showing it.
   */
  @texto('OBSERVACAO', 264, { default: 'VAZIO' }) observacao!: string;
  @texto('FONE', 14, { default: 'VAZIO' }) fone!: string;
  @texto('CELULAR', 20, { default: 'VAZIO' }) celular!: string;
  /** 0 when the request has no bulletin. */
  @inteiro('CODIGO_BOLETIM', { default: 0 }) codigoBoletim!: number;
  @inteiro('IDCONSUMIDOR', { nullable: true }) codigoConsumidor!: number | null;
  @inteiro('LOCAL_CORTE', { default: 0 }) localCorte!: EnumLocalCorte;
  /**
   * Thirteen digits with three after the point leave ten before it.
   */
  @decimal('LEITURA_MEDIDOR', 13, 3, { default: 0 }) leituraMedidor!: number;
  /**
   * Empty text means no phase; the type adds it because it is no member of `EnumFase`.
   */
  @texto('FASE_CORTE', 3, { default: '' }) faseCorte!: EnumFase | '';
  /**
   * A missing neighbour shows as 0 here and in the meter number, but as VAZIO in the name.
   */
  @inteiro('IDUC_ANTERIOR', { default: 0 }) codigoUcAnterior!: number;
  @inteiro('IDUC_POSTERIOR', { default: 0 }) codigoUcPosterior!: number;
  @texto('NOME_UC_ANTERIOR', 60, { default: 'VAZIO' }) nomeUcAnterior!: string;
  @texto('NOME_UC_POSTERIOR', 60, { default: 'VAZIO' }) nomeUcPosterior!: string;
  /**
   * Text of up to 15 characters, so convert before comparing it with a numeric process code.
   */
  @texto('IDPROCESSO_VINCULO', 15, { default: '' }) codigoProcessoVinculo!: string;
  @inteiro('NR_MEDIDOR_ANTERIOR', { default: 0 }) nrMedidorAnterior!: number;
  @inteiro('NR_MEDIDOR_POSTERIOR', { default: 0 }) nrMedidorPosterior!: number;
  /** The request's pole on the network map. */
  @inteiro('IDPONTOSC', { default: 0 }) idPontosc!: number;
  @logico('LIGACAO_UC_EXISTENTE', { default: false }) ligacaoUcExistente!: boolean;
  @inteiro('IDUC_EXISTENTE', { nullable: true }) codigoUcExistente!: number | null;
}

/** What the back office asks of the execution. */
@Entity({ name: 'SOLICITACOES_COMPLEMENTO' })
export class ComplementoSolicitacao extends ParteSolicitacao {
  @logico('VISTORIA_CONCLUIDA', { default: false }) vistoriaConcluida!: boolean;
  @logico('COBRAR_VISITA_TECNICA', { default: false }) cobrarVisitaTecnica!: boolean;
  @inteiro('IDLIGACAO_PROVISTORIA', { default: 0 }) codigoLigacaoProvistoria!: number;
  @texto('OBSERVACAO_LIGACAO', 255, { default: 0 }) observacaoLigacao!: string;
  @texto('INFORMAR_APR', 1, { default: 'N' }) informarAPR!: EnumInformarAPR;
  @inteiro('QUANTIDADE_CANCELAMENTO', { default: 0 }) quantidadeCancelamento!: number;
}
