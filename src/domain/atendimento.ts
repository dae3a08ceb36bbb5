/*
 * Records how a crew attends to a work order, one table for each stage: departure, arrival on
 * site, execution, leaving the site and final arrival. The four movements share the time, crew and
 * order of `MarcoAtendimento`, and add an odometer reading of their own. The execution stands
 * apart, without a time or crew, and holds the outcome together with the services performed, which
 * are saved along with it. The stages do not refer to each other; what joins them is the order's
 * id in IDENCAMINHAMENTO.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, data, decimal, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import type {
  EnumCondicaoClimatica,
  EnumStatusChegadaLocal,
  EnumStatusInicioAtendimento,
  EnumStatusSaidaLocal,
} from '@/enums';
import { ServicoEfetuado } from '@/listas/servicosEfetuados';

import { Encaminhamento } from './encaminhamento';
import { FormacaoEquipe } from './formacaoEquipe';

/** A moment of the crew's attendance to a work order: it leaves, or it arrives. */
export abstract class MarcoAtendimento extends EntidadeBase {
  /**
   * A row stored without a moment reads as one second past midnight on 1 January 1900. Leave such
   * rows out before computing durations.
   */
  @data('DATA_HORA', { default: '1900-01-01 00:00:01' }) dataHora!: Date;
  /**
   * Shares its column with the relation `formacaoEquipe`, as `codigoEncaminhamento` does with
   * `encaminhamento`. Keep each pair in step when changing one of them.
   */
  @inteiro('IDFORMACAO_EQUIPE', { default: 0 }) codigoFormacaoEquipe!: number;
  @inteiro('IDENCAMINHAMENTO', { default: 0 }) codigoEncaminhamento!: number;

  @ManyToOne(() => FormacaoEquipe, CARREGADA)
  @JoinColumn({ name: 'IDFORMACAO_EQUIPE', referencedColumnName: 'id' })
  formacaoEquipe!: FormacaoEquipe;

  /** An order saved with a new arrival keeps its earlier ones. */
  @ManyToOne(() => Encaminhamento, { ...CARREGADA, orphanedRowAction: 'disable' })
  @JoinColumn({ name: 'IDENCAMINHAMENTO', referencedColumnName: 'id' })
  encaminhamento!: Encaminhamento;
}

/** The crew leaves for the site. */
@Entity({ name: 'INICIO_ATENDIMENTO_ENCAMINHAMENTO' })
export class InicioAtendimentoEncaminhamento extends MarcoAtendimento {
  @inteiro('KM_SAIDA', { default: 0 }) kmSaida!: number;
  /**
   * Each movement that has a status uses its own enum, so equal numbers in two tables need not
   * mean the same.
   */
  @inteiro('STATUS', { default: 0 }) status!: EnumStatusInicioAtendimento;
}

/**
 * The crew reaches the site. An order can have several of these rows, so code that needs one
 * arrival must choose by `dataHora`.
 */
@Entity({ name: 'CHEGADA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO' })
export class ChegadaLocalAtendimentoEncaminhamento extends MarcoAtendimento {
  @inteiro('KM_CHEGADA', { default: 0 }) kmChegada!: number;
  @inteiro('STATUS', { default: 0 }) status!: EnumStatusChegadaLocal;
}

/** What the crew did on site, as it concludes the order. */
@Entity({ name: 'EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ExecucaoAtendimentoEncaminhamento extends EntidadeBase {
  @inteiro('CONDICAO_CLIMATICA', { default: 0 }) condicaoClimatica!: EnumCondicaoClimatica;
  @texto('OBSERVACAO', 255, { default: '' }) observacao!: string;
  @logico('CANCELAMENTO_DEFINITIVO', { default: false }) cancelamentoDefinitivo!: boolean;
  @logico('COBRAR_VISITA_TECNICA', { default: false }) cobrarVisitaTecnica!: boolean;
  @logico('CONTINUIDADE_OBRA', { default: false }) continuidadeObra!: boolean;
  @logico('SERVICO_CANCELADO', { default: false }) servicoCancelado!: boolean;
  @inteiro('IDENCAMINHAMENTO', { default: 0 }) codigoEncaminhamento!: number;
  /**
   * Without a cause the column holds 0, not null, so a check for null does not find the rows that
   * lack one. The two reason codes below behave alike.
   */
  @inteiro('IDCAUSA', { default: 0, lista: 'CAUSAS' }) codigoCausa!: number;
  /**
   * A letter, not a boolean: 'N' is a non-empty string and thus truthy, so compare with the
   * letter.
   */
  @texto('QUEDA_ENERGIA', 1, { default: 'N' }) quedaEnergia!: string;
  @inteiro('IDMOTIVOCANCELAMENTO', { default: 0, lista: 'MOTIVO_CANCELAMENTO_CORTE' })
  codigoMotivoCancelamento!: number;
  @inteiro('IDMOTIVODESLIGAMENTO', { default: 0, lista: 'MOTIVO_DESLIGAMENTO' })
  codigoMotivoDesligamento!: number;
  @texto('RETIRADA_MEDIDOR', 1, { default: '' }) retiradaMedidor!: string;
  @texto('AUTO_RELIGADO', 1, { default: '' }) autoReligado!: string;
  /**
   * Thirteen digits with three decimals, so the largest reading is 9999999999.999.
   */
  @decimal('LEITURA', 13, 3, { default: 0 }) leitura!: number;

  /**
   * With `cascade`, saving the execution also stores its services; without it each link row would
   * need a save of its own. `eager` loads them with the find methods of TypeORM, but not with a
   * query builder.
   */
  @OneToMany(() => ServicosEfetuadosExecucao, servico => servico.execucaoAtendimentoEncaminhamento, {
    eager: true,
    cascade: true,
  })
  servicosEfetuadosExecucao!: ServicosEfetuadosExecucao[];

  @ManyToOne(() => Encaminhamento, CARREGADA)
  @JoinColumn({ name: 'IDENCAMINHAMENTO', referencedColumnName: 'id' })
  encaminhamento!: Encaminhamento;
}

/**
 * Links one execution to one service performed. It is an entity of its own, so a service is added
 * by adding a row here, not by changing the reference list.
 */
@Entity({ name: 'SERVICOS_EFETUADOS_EXECUCAO' })
export class ServicosEfetuadosExecucao extends EntidadeBase {
  @inteiro('ID_SERVICO_EFETUADO') codigoServicoEfetuado!: number;
  @inteiro('ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO') codigoExecucaoAtendimentoEncaminhamento!: number;

  @ManyToOne(() => ExecucaoAtendimentoEncaminhamento, { persistence: false })
  @JoinColumn({ name: 'ID_EXECUCAO_ATENDIMENTO_ENCAMINHAMENTO', referencedColumnName: 'id' })
  execucaoAtendimentoEncaminhamento?: ExecucaoAtendimentoEncaminhamento;

  /**
   * Brings in the service from the reference list, so that readers of an execution have more than
   * its code.
   */
  @ManyToOne(() => ServicoEfetuado, CARREGADA)
  @JoinColumn({ name: 'ID_SERVICO_EFETUADO', referencedColumnName: 'id' })
  servicoEfetuado!: ServicoEfetuado;
}

/** The crew leaves the site. */
@Entity({ name: 'SAIDA_LOCAL_ATENDIMENTO_ENCAMINHAMENTO' })
export class SaidaLocalAtendimentoEncaminhamento extends MarcoAtendimento {
  /**
   * The reading on leaving the site; the column of the same name in
   * INICIO_ATENDIMENTO_ENCAMINHAMENTO is the one on setting out.
   */
  @inteiro('KM_SAIDA', { default: 0 }) kmSaida!: number;
  @inteiro('STATUS', { default: 0 }) status!: EnumStatusSaidaLocal;
  /**
   * No precision or scale is given, unlike the coordinates of `Apr`. Zero in both coordinates is
   * what a row without a position holds.
   */
  @decimal('LATITUDE', undefined, undefined, { default: 0 }) latitude!: number;
  @decimal('LONGITUDE', undefined, undefined, { default: 0 }) longitude!: number;
}

/** The crew's arrival after it left the work site, with which the attendance of a work order ends. */
@Entity({ name: 'CHEGADA_ATENDIMENTO_ENCAMINHAMENTO' })
export class ChegadaAtendimentoEncaminhamento extends MarcoAtendimento {
  /**
   * This movement has no status column, unlike the other three, so code that handles
   * `MarcoAtendimento` in general cannot rely on one.
   */
  @inteiro('KM_CHEGADA', { default: 0 }) kmChegada!: number;
}
