/*
 * Stores the single fleet parameter, kmValidaDeslocamento, taken from the shared parameter reply.
 */
import { Entity } from 'typeorm';

import { inteiro } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import type { CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';

import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_FROTAS' })
export class ParametrosFrotas extends EntidadeBase {
  @inteiro('KM_VALIDA_DESLOCAMENTO', { default: 0 }) kmValidaDeslocamento!: number;
}

/**
 * The reply's name has an extra r, 'kmValidarDeslocamento', so the field needs this entry and
 * can't be renamed on one side alone.
 */
const campos: CamposDaResposta<ParametrosFrotas> = { kmValidaDeslocamento: 'kmValidarDeslocamento' };

export const getAplicParametrosFrotas = unico(
  () => new AplicParametrosServidor(new RepParametrosBase(ParametrosFrotas), campos),
);
