/*
 * Stores whether the size of photos is limited and the limit itself, both taken from the shared
 * parameter reply.
 */
import { Entity } from 'typeorm';

import { inteiro, logico } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { RepParametrosBase } from '@/base/repositorios';
import { simNaoDe, type CamposDaResposta } from '@/base/resposta';
import { unico } from '@/base/unico';

import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_FOTOS' })
export class ParametrosFotos extends EntidadeBase {
  @logico('LIMITAR_TAMANHO', { default: 0 }) limitarTamanho!: boolean;
  @inteiro('TAMANHO_LIMITE_FOTO', { default: 0 }) tamanhoLimiteFoto!: number;
}

/**
 * The reply names both values differently from the entity. The limit is read whatever the flag
 * says, so its presence alone doesn't mean that it applies.
 */
const campos: CamposDaResposta<ParametrosFotos> = {
  limitarTamanho: simNaoDe('limitarTamanhoFoto'),
  tamanhoLimiteFoto: 'tamanhoMaximoFoto',
};

export const getAplicParametrosFotos = unico(
  () => new AplicParametrosServidor(new RepParametrosBase(ParametrosFotos), campos),
);
