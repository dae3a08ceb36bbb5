/*
 * Stores the fleet setting received from the server in PARAMETROS_FROTAS. The application object
 * combines the repository with campos, the map from received names to entity properties.
 */
import { Entity } from 'typeorm';

import { inteiro } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { RepParametrosBase } from '@/app/repositorios';
import { unico } from '@/app/unico';

import { type Campos } from './leitura';
import { AplicParametrosServidor } from './parametrosServidor';

@Entity({ name: 'PARAMETROS_FROTAS' })
export class ParametrosFrotas extends EntidadeBase {
  @inteiro('KM_VALIDA_DESLOCAMENTO', { default: 0 }) kmValidaDeslocamento!: number;
}

/**
 * The two names differ by one letter: the property says Valida, the received field Validar. Making
 * them equal would break the lookup.
 */
const campos: Campos<ParametrosFrotas> = { kmValidaDeslocamento: 'kmValidarDeslocamento' };

export class RepParametrosFrotas extends RepParametrosBase<ParametrosFrotas> {}
export class AplicParametrosFrotas extends AplicParametrosServidor<ParametrosFrotas> {}

export const getRepParametrosFrotas = unico(() => new RepParametrosFrotas(ParametrosFrotas));
export const getAplicParametrosFrotas = unico(
  () => new AplicParametrosFrotas(getRepParametrosFrotas(), campos),
);

export const useAplicParametrosFrotas = getAplicParametrosFrotas;
