/*
 * Stores when forwarding a request raises an alert and when it is blocked, each with a flag, a
 * time and a distance. The values come from the shared parameter reply.
 */
import { Entity } from 'typeorm';

import { inteiro, logico } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNaoDe, type CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';

import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_MENSAGENS' })
export class ParametrosMensagens extends EntidadeBase {
  @logico('ALERTA_ENCAMINHAR_SOLICITACAO', { default: 0 }) alertaEncaminharSolicitacao!: boolean;
  /**
   * The only column here declared without a default.
   */
  @logico('BLOQUEIO_ENCAMINHAR_SOLICITACAO') bloqueioEncaminharSolicitacao!: boolean;
  @inteiro('ALERTA_TEMPO_SUPERIOR', { default: 0 }) alertaTempoSuperior!: number;
  @inteiro('ALERTA_KM_SUPERIOR', { default: 0 }) alertaKmSuperiror!: number;
  @inteiro('BLOQUEIO_TEMPO_SUPERIOR', { default: 0 }) bloqueioTempoSuperior!: number;
  @inteiro('BLOQUEIO_KM_SUPERIOR', { default: 0 }) bloqueioKmSuperiror!: number;
}

/**
 * The keys must repeat the entity's spelling, alertaKmSuperiror included, while the texts follow
 * the reply. The time and distance of the alert come under names with 'Encaminhamento', those of
 * the block under names with 'bloqueio'.
 */
const campos: CamposDaResposta<ParametrosMensagens> = {
  alertaEncaminharSolicitacao: simNaoDe('alterarDataEncaminhamentoSolicitacao'),
  bloqueioEncaminharSolicitacao: simNaoDe('exibirBloqueioEncamSol'),
  alertaTempoSuperior: 'tempoEncaminhamentoSuperior',
  alertaKmSuperiror: 'kmEncaminhamentoSuperior',
  bloqueioTempoSuperior: 'bloqueioTempoSuperior',
  bloqueioKmSuperiror: 'bloqueioKmSuperior',
};

export const getAplicParametrosMensagens = unico(
  () => new AplicParametrosServidor(new RepParametrosBase(ParametrosMensagens), campos),
);
