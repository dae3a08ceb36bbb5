/*
 * Maps a crew formation and its members, with the reasons, crew and vehicle they refer to. The
 * members are loaded and saved together with the formation, while starts, arrivals and departures
 * only point back to it and are saved on their own. A formation begins open; encerrar fills in the
 * closing fields in memory, and the caller must then save it.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, data, inteiro, logico } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { Equipes } from '@/listas/equipes';
import { Funcionario } from '@/listas/funcionarios';
import { MotivoEncerramentoFormacaoEquipes } from '@/listas/motivoEncerramentoFormacaoEquipes';
import { MotivoFormacaoEquipe } from '@/listas/motivosFormacaoEquipe';
import { Veiculo } from '@/listas/veiculos';

import {
  ChegadaLocalAtendimentoEncaminhamento,
  InicioAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
} from './atendimento';

/** Who and what mans the mobile unit, from the forming of the crew until it is closed. */
@Entity({ name: 'FORMACAO_EQUIPE' })
export class FormacaoEquipe extends EntidadeBase {
  @data('DATA_FORMACAO', { default: '1900-01-01 00:00:01' }) dataFormacao!: Date;
  /**
   * Never null in the table: an open formation holds the 1900 default, so ask encerrada whether it
   * is closed.
   */
  @data('DATA_ENCERRAMENTO', { default: '1900-01-01 00:00:01' }) dataEncerramento!: Date;
  @logico('ENCERRADA', { default: false }) encerrada!: boolean;
  @inteiro('IDEQUIPE') codigoEquipe!: number;
  /** An outsourced crew may have none. */
  @inteiro('IDVEICULO', { nullable: true }) codigoVeiculo!: number | null;
  @inteiro('IDMOTIVO_FORMACAO') codigoMotivoFormacao!: number;
  /**
   * Does not identify a reason by itself, since reason 1 may exist under several formation
   * reasons; it counts together with codigoMotivoFormacao.
   */
  @inteiro('IDMOTIVO_ENCERRAMENTO', { nullable: true }) codigoMotivoEncerramento!: number | null;

  /**
   * Saving the formation also saves this list and compares it with the stored rows, so pass the
   * full list and not only the changed members. The arrow function is needed because the class is
   * declared further down.
   */
  @OneToMany(() => FuncionarioFormacaoEquipe, funcionario => funcionario.formacao, {
    eager: true,
    cascade: true,
  })
  funcionarioFormacao!: FuncionarioFormacaoEquipe[];

  @ManyToOne(() => MotivoFormacaoEquipe, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_FORMACAO', referencedColumnName: 'id' })
  motivoFormacao!: MotivoFormacaoEquipe;

  /** Closing reasons are listed, and numbered, under each formation reason. */
  @ManyToOne(() => MotivoEncerramentoFormacaoEquipes, CARREGADA)
  @JoinColumn([
    { name: 'IDMOTIVO_ENCERRAMENTO', referencedColumnName: 'id' },
    { name: 'IDMOTIVO_FORMACAO', referencedColumnName: 'codigoFormacao' },
  ])
  motivoEncerramento!: MotivoEncerramentoFormacaoEquipes | null;

  @ManyToOne(() => Equipes, CARREGADA)
  @JoinColumn({ name: 'IDEQUIPE', referencedColumnName: 'id' })
  equipe!: Equipes;

  @ManyToOne(() => Veiculo, CARREGADA)
  @JoinColumn({ name: 'IDVEICULO', referencedColumnName: 'id' })
  veiculo!: Veiculo | null;

  /**
   * Without persistence, saving the formation neither adds nor detaches these rows. The list is
   * undefined unless the query asks for the relation.
   */
  @OneToMany(() => InicioAtendimentoEncaminhamento, inicio => inicio.formacaoEquipe, { persistence: false })
  inicioAtendimento?: InicioAtendimentoEncaminhamento[];

  @OneToMany(() => ChegadaLocalAtendimentoEncaminhamento, chegada => chegada.formacaoEquipe, {
    persistence: false,
  })
  chegadaAtendimento?: ChegadaLocalAtendimentoEncaminhamento[];

  @OneToMany(() => SaidaLocalAtendimentoEncaminhamento, saida => saida.formacaoEquipe, { persistence: false })
  saidaAtendimento?: SaidaLocalAtendimentoEncaminhamento[];

  /**
   * Closes the formation with a reason, or with none when the id is null. It saves nothing, and a
   * second call would replace the first closing time.
   */
  encerrar(motivo: { id: number | null }): void {
    this.codigoMotivoEncerramento = motivo.id;
    // Id and relation map to the same column, so both are set; an old relation left here could
    // override the new id on saving. The cast expects a full reason whenever the id is not null.
    this.motivoEncerramento = motivo.id === null ? null : (motivo as MotivoEncerramentoFormacaoEquipes);
    this.dataEncerramento = new Date();
    this.encerrada = true;
  }
}

/**
 * Links one employee to one formation and records the roles held there. The two flags are
 * independent, so the same person may be driver and electrician.
 */
@Entity({ name: 'FORMACAO_EQUIPE_FUNCIONARIOS' })
export class FuncionarioFormacaoEquipe extends EntidadeBase {
  @inteiro('IDFUNCIONARIO') codigoFuncionario!: number;
  /**
   * The column name must equal the one in the join below, letter for letter, or the id and the
   * relation would part.
   */
  @inteiro('IDFORMCACAO') codigoFormcacao!: number;
  @logico('MOTORISTA', { default: 0 }) motorista!: boolean;
  /** The electrician in charge of the crew. */
  @logico('ELETRICISTA', { default: 0 }) eletricista!: boolean;

  /**
   * Setting this object does not store the link; it is written through the formation's list or the
   * id above.
   */
  @ManyToOne(() => FormacaoEquipe, { persistence: false })
  @JoinColumn({ name: 'IDFORMCACAO', referencedColumnName: 'id' })
  formacao?: FormacaoEquipe;

  @ManyToOne(() => Funcionario, CARREGADA)
  @JoinColumn({ name: 'IDFUNCIONARIO', referencedColumnName: 'id' })
  funcionario!: Funcionario;
}
