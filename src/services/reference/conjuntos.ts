/*
 * Stores the server's sets with their ANEEL code and offers the active ones. The refresh renames
 * and converts fields before saving.
 */
import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'CONJUNTOS' })
export class Conjunto extends EntidadeBase {
  @texto('NOME', 30) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('CODIGO_ANEEL') idANEL!: number;
}

/**
 * The reply calls the code codigoAnel, so it has to be mapped to idANEL; a converted field wins
 * over a reply value of the same name. There is no search: recuperarSearchField rejects with the
 * error thrown by the busca getter, so screens must use recuperarAtivos.
 */
const conjuntos: Lista<Conjunto> = {
  entidade: Conjunto,
  caminho: 'v1/Conjuntos',
  campos: { idANEL: 'codigoAnel', ativo: simNao },
  ativos: { ativo: true },
};

export class RepConjuntos extends RepLista<Conjunto> {}
export class CliApiConjuntos extends CliApiLista<Conjunto> {}
export class AplicConjuntos extends AplicLista<Conjunto> {}

export const getRepConjuntos = unico(() => new RepConjuntos(conjuntos));
export const getCliApiConjuntos = unico(() => new CliApiConjuntos(conjuntos));
export const getAplicConjuntos = unico(() => new AplicConjuntos(getRepConjuntos(), getCliApiConjuntos()));

export const useAplicConjuntos = getAplicConjuntos;
