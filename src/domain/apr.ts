/*
 * Maps the risk analysis of a request, and what it lists, to tables through TypeORM. An `Apr`
 * belongs to a request and holds three lists: protective equipment, risks and procedures; a risk
 * holds control measures, and a measure holds the equipment it requires. The records below it
 * carry the analysis's id in IDAPR, and the deeper levels add the codes of the risk and the
 * measure, so a child finds its parent by a compound key. Rows must be written with the same codes
 * as their parents, or they will not appear in the parent's list.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany, OneToOne } from 'typeorm';

import { CARREGADA, data, decimal, inteiro, logico, texto } from '@/base/colunas';
import { casoTrueSimString } from '@/base/conversoes';
import { EntidadeBase } from '@/base/entidadeBase';
import type { EnumTipoAprEpiEpc, EnumTipoAprTarefa } from '@/enums';

import { Solicitacao } from './solicitacao';

/**
 * The crew's risk analysis of a request. The lists under it refer to each other by the back office's codes,
 * never by row ids, so that each can be stored anew without breaking a link.
 */
@Entity({ name: 'SOLICITACOES_APR' })
export class Apr extends EntidadeBase {
  /**
   * Holds the `id` of the request: the relation `solicitacao` joins on this same column.
   */
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  @inteiro('NUMERO_APR', { default: 0 }) numeroApr!: number;
  @inteiro('TAREFA', { default: 0 }) tarefa!: EnumTipoAprTarefa;
  @texto('LOCAL', 100, { default: '' }) local!: string;
  @texto('DESCRICAO_TAREFA', 1000, { default: '' }) descricaoTarefa!: string;
  @texto('OBSERVACAO_GERAL', 1000, { default: '' }) observacaoGeral!: string;
  /** Empty until the crew fills the analysis in. */
  @data('DATA_APR', { nullable: true }) dataApr!: Date | null;
  @inteiro('CODIGO_EQUIPE', { nullable: true, lista: 'EQUIPES' }) codigoEquipe!: number | null;
  /**
   * Readers must expect both 0 and null when no number was given: the column has a default and
   * also accepts null.
   */
  @inteiro('NUMERO_FUNCIONARIOS', { default: 0, nullable: true }) numeroFuncionarios!: number | null;
  /**
   * Seventeen digits with thirteen decimals leave four before the point, enough for 180 degrees. A
   * row without a position holds 0 in both coordinates.
   */
  @decimal('LATITUDE', 17, 13, { default: 0 }) latitude!: number;
  @decimal('LONGITUDE', 17, 13, { default: 0 }) longitude!: number;
  @inteiro('USUARIO_APR', { nullable: true }) codigoUsuarioApr!: number | null;
  /** An analysis made outside the app, in place of the form. */
  @inteiro('NUMERO_APR_VINCULADA', { nullable: true }) numeroAprVinculada!: number | null;
  /**
   * Null is distinct from false, so a test for false alone misses the rows in which nothing was
   * recorded.
   */
  @logico('IMPRESSA', { nullable: true }) impressa!: boolean | null;
  @inteiro('USUARIO_IMPRESSAO', { nullable: true }) codigoUsuarioImpressao!: number | null;
  @data('DATA_IMPRESSAO', { nullable: true }) dataImpressao!: Date | null;
  @inteiro('CODIGO_UNIDADE_MOVEL', { nullable: true, lista: 'UNIDADE_MOVEL' })
  codigoUnidadeMovel!: number | null;

  @OneToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;

  /**
   * The arrow function delays the lookup of the class, which is declared further down; naming it
   * directly would fail while `Apr` is still being defined.
   */
  @OneToMany(() => EpiEpcAprSolicitacao, epiEpc => epiEpc.apr, CARREGADA)
  episEpcs!: EpiEpcAprSolicitacao[];

  @OneToMany(() => RiscoAprSolicitacao, risco => risco.apr, CARREGADA)
  riscos!: RiscoAprSolicitacao[];

  @OneToMany(() => ProcedimentoAprSolicitacao, procedimento => procedimento.apr, CARREGADA)
  procedimentos!: ProcedimentoAprSolicitacao[];
}

/** What an analysis lists, written and found by the analysis's key. */
abstract class RegistroApr extends EntidadeBase {
  /**
   * Maps the same column as the relation `apr`, so a record can be tied to its analysis by number,
   * without loading it.
   */
  @inteiro('IDAPR') codigoApr!: number;

  @ManyToOne(() => Apr, { persistence: false })
  @JoinColumn({ name: 'IDAPR', referencedColumnName: 'id' })
  apr?: Apr;
}

/** Protective equipment, personal or collective. */
@Entity({ name: 'SOLICITACOES_APR_EPIEPC' })
export class EpiEpcAprSolicitacao extends EntidadeBase {
  @inteiro('IDAPR') codigoApr!: number;
  @texto('DESCRICAO', 60, { default: '' }) descricao!: string;
  @inteiro('TIPO', { default: 0 }) tipo!: EnumTipoAprEpiEpc;
  @inteiro('IDEPIEPCZEL') codigoEpiEpcZel!: number;
  @logico('UTILIZADO', { default: false }) utilizado!: boolean;

  /**
   * Unlike the relation in `RegistroApr`, this one cascades: saving an item that has `apr` set
   * also saves the changes in that analysis. That is why the class declares its own IDAPR members.
   */
  @ManyToOne(() => Apr, { cascade: true })
  @JoinColumn({ name: 'IDAPR', referencedColumnName: 'id' })
  apr?: Apr;

  static mapperParaUtilizado = casoTrueSimString;
}

@Entity({ name: 'SOLICITACOES_APR_PROCEDIMENTOS' })
export class ProcedimentoAprSolicitacao extends RegistroApr {
  @inteiro('IDPROCEDIMENTOZEL') codigoProcedimentoZel!: number;
  @texto('DESCRICAO', 260, { default: '' }) descricao!: string;
  /**
   * The default 0 is neither of the two values that `mapperParaUtilizado` returns, so a row stored
   * without passing through it can be told apart.
   */
  @inteiro('UTILIZADO', { default: 0 }) utilizado!: number;

  /** The server's yes and no for procedures. */
  static mapperParaUtilizado(utilizado: unknown): 1 | 2 {
    // Tests truthiness only: true gives 1, while false, null and undefined give 2. Convert a value
    // once, since a 2 passed in again would come back as 1.
    return utilizado ? 1 : 2;
  }
}

@Entity({ name: 'SOLICITACOES_APR_RISCOS' })
export class RiscoAprSolicitacao extends RegistroApr {
  @inteiro('IDRISCOZEL') codigoRiscoZel!: number;
  @texto('DESCRICAO', 60, { default: '' }) descricao!: string;
  /**
   * A boolean here, while a procedure keeps a number, so the mappers of the two classes are not
   * interchangeable.
   */
  @logico('UTILIZADO', { default: false }) utilizado!: boolean;

  @OneToMany(() => MedidaControleAprSolicitacao, medida => medida.risco, CARREGADA)
  medidasControle!: MedidaControleAprSolicitacao[];

  static mapperParaUtilizado = casoTrueSimString;
}

@Entity({ name: 'SOLICITACOES_APR_MEDIDAS_CONTROLE' })
export class MedidaControleAprSolicitacao extends RegistroApr {
  /**
   * The column is IDMEDIDA_CONTROLE here but IDMEDIDACONTROLEZEL in the equipment's table; the
   * property has one name in both.
   */
  @inteiro('IDMEDIDA_CONTROLE') codigoMedidaControleZel!: number;
  @inteiro('IDRISCOZEL') codigoRiscoZel!: number;
  @texto('DESCRICAO', 60, { default: '' }) descricao!: string;
  @logico('UTILIZADO', { default: false }) utilizado!: boolean;

  /**
   * The risk's code alone is not enough, as two analyses can list the same risk: a measure with
   * IDRISCOZEL 7 and IDAPR 3 belongs to risk 7 of analysis 3, not to that of analysis 4.
   */
  @ManyToOne(() => RiscoAprSolicitacao, { persistence: false })
  @JoinColumn([
    { name: 'IDRISCOZEL', referencedColumnName: 'codigoRiscoZel' },
    { name: 'IDAPR', referencedColumnName: 'codigoApr' },
  ])
  risco?: RiscoAprSolicitacao;

  @OneToMany(() => EpiEpcMedidaControleAprSolicitacao, epiEpc => epiEpc.medidaControle, CARREGADA)
  episEpcs!: EpiEpcMedidaControleAprSolicitacao[];

  static mapperParaUtilizado = casoTrueSimString;
}

/** Equipment that a control measure requires. */
@Entity({ name: 'SOLICITACOES_APR_MEDIDAS_CONTROLE_EPISEPCS' })
export class EpiEpcMedidaControleAprSolicitacao extends RegistroApr {
  @inteiro('IDRISCOZEL') codigoRiscoZel!: number;
  @inteiro('IDMEDIDACONTROLEZEL') codigoMedidaControleZel!: number;
  @inteiro('IDEPIEPCZEL') codigoEpiEpcZel!: number;
  @inteiro('TIPO', { default: 0 }) tipo!: EnumTipoAprEpiEpc;
  @texto('DESCRICAO', 60, { default: '' }) descricao!: string;

  /**
   * `name` is the column in this table and `referencedColumnName` the property of the measure. All
   * three pairs must match, because a measure's code may recur under another risk.
   */
  @ManyToOne(() => MedidaControleAprSolicitacao, { persistence: false })
  @JoinColumn([
    { name: 'IDRISCOZEL', referencedColumnName: 'codigoRiscoZel' },
    { name: 'IDAPR', referencedColumnName: 'codigoApr' },
    { name: 'IDMEDIDACONTROLEZEL', referencedColumnName: 'codigoMedidaControleZel' },
  ])
  medidaControle?: MedidaControleAprSolicitacao;
}
