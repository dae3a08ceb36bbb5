/*
 * Maps the order that brings a request to the crew, and the log of its changes of situation.
 * `situacao` tells how the order stands between crew and back office, `etapa` how far the field
 * work has come. The relations lead to the request and to the records of start, arrival, execution
 * and departure. The three methods change fields in memory only, so the caller has to save the
 * order afterwards.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, data, decimal, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { mensagemDe } from '@/base/falhas';
import { type EnumAcaoEncaminhamento, EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';
import { MotivoDesistencia } from '@/listas/motivosDesistencia';

import {
  ChegadaLocalAtendimentoEncaminhamento,
  ExecucaoAtendimentoEncaminhamento,
  InicioAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
} from './atendimento';
import { Solicitacao } from './solicitacao';

/** The back office's order that sends this crew to a request. */
@Entity({ name: 'ENCAMINHAMENTOS' })
export class Encaminhamento extends EntidadeBase {
  /**
   * Shares its column with the `solicitacao` relation, so the two must name the same request.
   */
  @inteiro('IDZTSOLICITACAO') codigoZTSolicitacao!: number;
  @logico('AUXILIO', { default: 0 }) auxilio!: boolean;
  /** The order that this one takes back. */
  @inteiro('IDENCAMINHAMENTO_RESGATE', { nullable: true }) codigoEncaminhamentoResgate!: number | null;
  @inteiro('ACAO_ENCAMINHAMENTO', { default: 0 }) acaoEncaminhamento!: EnumAcaoEncaminhamento;
  @inteiro('SITUACAO', { default: 0 }) situacao!: EnumSituacaoEncaminhamento;
  @data('DATA_SINCRONISMO', { default: '1900-01-01' }) dataSincronismo!: Date;
  @data('DATA_ULTIMA_MODIFICACAO', { default: '1900-01-01' }) dataUltimaModificacao!: Date;
  /**
   * True from the start: an order counts as not synchronised until `sincronismoSucesso` clears it.
   */
  @logico('POSSUI_ERRO_SINCRONISMO', { default: true }) possuiErroSincronismo!: boolean;
  @texto('ERRO_SINCRONISMO', undefined, { nullable: true }) erroSincronismo!: string | null;
  @inteiro('ETAPA', { default: 0 }) etapa!: EnumEtapaEncaminhamento;
  /** In km, as the crow flies. */
  @decimal('DISTANCIA', undefined, undefined, { default: 0 }) distancia!: number;

  @ManyToOne(() => Solicitacao, CARREGADA)
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao!: Solicitacao;

  /**
   * The target is given as a function because the log class is declared further down and does not
   * exist yet when this decorator runs. With persistence off, saving the order leaves the log rows
   * alone.
   */
  @OneToMany(() => LogSituacaoEncaminhamento, log => log.encaminhamento, { persistence: false })
  logsSituacaoEncaminhamento?: LogSituacaoEncaminhamento[];

  @OneToMany(() => InicioAtendimentoEncaminhamento, inicio => inicio.encaminhamento, { persistence: false })
  inicioAtendimento?: InicioAtendimentoEncaminhamento[];

  /**
   * Unlike the neighbouring lists, this one is written with the order: new or changed arrivals in
   * it are saved by the cascade. Do not assign a shortened list to a loaded order, since saving
   * would then detach the rows left out.
   */
  @OneToMany(() => ChegadaLocalAtendimentoEncaminhamento, chegada => chegada.encaminhamento, {
    cascade: true,
  })
  chegadaLocalAtendimento?: ChegadaLocalAtendimentoEncaminhamento[];

  @OneToMany(() => ExecucaoAtendimentoEncaminhamento, execucao => execucao.encaminhamento, {
    persistence: false,
  })
  execucaoAtendimento?: ExecucaoAtendimentoEncaminhamento[];

  @OneToMany(() => SaidaLocalAtendimentoEncaminhamento, saida => saida.encaminhamento, { persistence: false })
  saidaAtendimento?: SaidaLocalAtendimentoEncaminhamento[];

  /**
   * Makes the order available as pending. An earlier `erroSincronismo` text stays, so the flag and
   * not the text tells the outcome.
   */
  sincronismoSucesso(): void {
    this.possuiErroSincronismo = false;
    this.situacao = EnumSituacaoEncaminhamento.Pendente;
    this.dataUltimaModificacao = new Date();
  }

  /**
   * Leaves `situacao` and `etapa` as they were, so a failure does not move the order on or back.
   */
  sincronismoErro(erro: Error): void {
    this.erroSincronismo = mensagemDe(erro);
    this.possuiErroSincronismo = true;
    this.dataUltimaModificacao = new Date();
  }

  /** The back office has taken the order back. */
  resgatar(): void {
    this.dataUltimaModificacao = new Date();
    this.situacao = EnumSituacaoEncaminhamento.Resgatada;
    // Work already begun no longer counts: an order at Execucao (2) goes back to Pendente (0), and
    // only `situacao` shows that it was taken back.
    this.etapa = EnumEtapaEncaminhamento.Pendente;
  }
}

/**
 * One change of an order's situation, with the value before and after it. The order's own methods
 * add no such row, so code that calls them must see to the log.
 */
@Entity({ name: 'LOGS_SITUACAO_ENCAMINHAMENTO' })
export class LogSituacaoEncaminhamento extends EntidadeBase {
  @inteiro('IDENCAMINHAMENTO') codigoEncaminhamento!: number;
  @inteiro('SITUACAO_ANTERIOR', { default: 0 }) situacaoAnterior!: EnumSituacaoEncaminhamento;
  @inteiro('SITUACAO_POSTERIOR', { default: 5 }) situacaoPosterior!: EnumSituacaoEncaminhamento;
  @data('DATA_MODIFICACAO', { default: '1900-01-01' }) dataModificacao!: Date;
  @texto('OBSERVACAO', undefined, { nullable: true }) observacao!: string | null;
  @inteiro('IDMOTIVO_DESISTENCIA', { nullable: true }) codigoMotivoDesistencia!: number | null;

  /**
   * Null when the change has no reason for giving up attached, as the key column above allows.
   */
  @ManyToOne(() => MotivoDesistencia, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_DESISTENCIA', referencedColumnName: 'id' })
  motivoDesistencia!: MotivoDesistencia | null;

  @ManyToOne(() => Encaminhamento, CARREGADA)
  @JoinColumn({ name: 'IDENCAMINHAMENTO', referencedColumnName: 'id' })
  encaminhamento!: Encaminhamento;
}
