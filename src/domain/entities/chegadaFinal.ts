/*
 * Maps the closing arrival of an order: the time, the odometer reading, and the links to the order
 * and to the crew formation. It has no logic of its own, and its keys are held both as numbers and
 * as relations.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, data, inteiro } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';

import { Encaminhamento } from './encaminhamento';
import { FormacaoEquipe } from './formacaoEquipe';

/** The crew's arrival after it left the work site, with which the attendance of a work order ends. */
@Entity({ name: 'CHEGADA_ATENDIMENTO_ENCAMINHAMENTO' })
export class ChegadaAtendimentoEncaminhamento extends EntidadeBase {
  @data('DATA_HORA', { default: '1900-01-01 00:00:01' }) dataHora!: Date;
  @inteiro('KM_CHEGADA', { default: 0 }) kmChegada!: number;
  @inteiro('IDFORMACAO_EQUIPE', { default: 0 }) codigoFormacaoEquipe!: number;
  /**
   * Same column as the `encaminhamento` relation below; 0 means no order has been set.
   */
  @inteiro('IDENCAMINHAMENTO', { default: 0 }) codigoEncaminhamento!: number;

  @ManyToOne(() => FormacaoEquipe, CARREGADA)
  @JoinColumn({ name: 'IDFORMACAO_EQUIPE', referencedColumnName: 'id' })
  formacaoEquipe!: FormacaoEquipe;

  @ManyToOne(() => Encaminhamento, CARREGADA)
  @JoinColumn({ name: 'IDENCAMINHAMENTO', referencedColumnName: 'id' })
  encaminhamento!: Encaminhamento;
}
