/*
 * Stores the photo size settings received from the server. The map campos says where each property
 * comes from, and the application object uses it together with the repository of PARAMETROS_FOTOS.
 */
import { Entity } from 'typeorm';

import { inteiro, logico } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { RepParametrosBase } from '@/app/repositorios';
import { unico } from '@/app/unico';

import { simNaoDe, type Campos } from './leitura';
import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_FOTOS' })
export class ParametrosFotos extends EntidadeBase {
  @logico('LIMITAR_TAMANHO', { default: 0 }) limitarTamanho!: boolean;
  @inteiro('TAMANHO_LIMITE_FOTO', { default: 0 }) tamanhoLimiteFoto!: number;
}

/**
 * Both properties have other names in the received row: limitarTamanho is converted from
 * limitarTamanhoFoto, while tamanhoLimiteFoto takes tamanhoMaximoFoto by name alone.
 */
const campos: Campos<ParametrosFotos> = {
  limitarTamanho: simNaoDe('limitarTamanhoFoto'),
  tamanhoLimiteFoto: 'tamanhoMaximoFoto',
};

export class RepParametrosFotos extends RepParametrosBase<ParametrosFotos> {}
export class AplicParametrosFotos extends AplicParametrosServidor<ParametrosFotos> {}

export const getRepParametrosFotos = unico(() => new RepParametrosFotos(ParametrosFotos));
export const getAplicParametrosFotos = unico(() => new AplicParametrosFotos(getRepParametrosFotos(), campos));

export const useAplicParametrosFotos = getAplicParametrosFotos;
