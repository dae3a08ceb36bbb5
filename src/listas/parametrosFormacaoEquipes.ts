/*
 * Stores the default reasons for starting and ending a crew formation and for giving up services
 * when it ends. The server sends codes, which campos reads into id columns, and the relations
 * reach the reasons through those columns.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, inteiro, logico } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNaoDe, type CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';

import { MotivoEncerramentoFormacaoEquipes } from './motivoEncerramentoFormacaoEquipes';
import { MotivoDesistencia } from './motivosDesistencia';
import { MotivoFormacaoEquipe } from './motivosFormacaoEquipe';
import { AplicParametrosServidor, codigoDe, VERIFIQUE_LISTAS } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_FORMACAO_EQUIPES' })
export class ParametrosFormacaoEquipes extends EntidadeBase {
  /**
   * Serves two relations: it selects motivoFormacao and is also half of the key of
   * motivoEncerramento.
   */
  @inteiro('IDMOTIVO_FORMACAO', { nullable: true }) idMotivoFormacao!: number | null;
  @inteiro('IDMOTIVO_ENCERRAMENTO', { nullable: true }) idMotivoEncerramento!: number | null;
  @logico('DESISTIR_SERVICOS_ENCERRA_FORMACAO', { default: 0 }) desistirServicosEncerraFormacao!: boolean;
  @inteiro('IDMOTIVO_DESISTENCIA_ENCERRAMENTO', { nullable: true }) idMotivoDesistenciaEncerramento!:
    number | null;

  @ManyToOne(() => MotivoFormacaoEquipe, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_FORMACAO' })
  motivoFormacao!: MotivoFormacaoEquipe | null;

  /**
   * The reason for ending has a composite key, so both columns must match: with encerramento 5 and
   * formacao 3, a row with ID 5 and IDFORMACAO 4 isn't found. Where idMotivoFormacao is null, no
   * reason is found either, whatever the other column holds.
   */
  @ManyToOne(() => MotivoEncerramentoFormacaoEquipes, CARREGADA)
  @JoinColumn([
    { name: 'IDMOTIVO_ENCERRAMENTO', referencedColumnName: 'id' },
    { name: 'IDMOTIVO_FORMACAO', referencedColumnName: 'codigoFormacao' },
  ])
  motivoEncerramento!: MotivoEncerramentoFormacaoEquipes | null;

  @ManyToOne(() => MotivoDesistencia, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_DESISTENCIA_ENCERRAMENTO' })
  motivoDesistencia!: MotivoDesistencia | null;
}

/**
 * A code of 0 becomes null, which leaves the relation empty.
 */
const campos: CamposDaResposta<ParametrosFormacaoEquipes> = {
  idMotivoFormacao: codigoDe('codigoMotivoFormacao'),
  idMotivoEncerramento: codigoDe('codigoMotivoEncerramento'),
  desistirServicosEncerraFormacao: simNaoDe('desistirServicosEncerrarFormacao'),
  idMotivoDesistenciaEncerramento: codigoDe('codigoMotivoDesistencia'),
};

export const getAplicParametrosFormacaoEquipes = unico(
  () =>
    new AplicParametrosServidor(new RepParametrosBase(ParametrosFormacaoEquipes), campos, VERIFIQUE_LISTAS),
);
