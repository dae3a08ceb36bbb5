/*
 * Maps the LOCAL_LACRES table and wires it to the shared list classes. The description localLacre
 * is passed to the repository and the API client, which together make up the application object
 * that useAplicLocalLacre exposes.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'LOCAL_LACRES' })
export class LocalLacre extends EntidadeBase {
  @texto('NOME', 20) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * This description sets neither alteracao nor responde, so the shared classes' handling of an
 * absent value applies. Names decide the search order, and id settles the order of two places with
 * the same nome.
 */
const localLacre: Lista<LocalLacre> = {
  entidade: LocalLacre,
  caminho: 'v1/LocalLacres',
  campos: { ativo: simNao },
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
};

export class RepLocalLacres extends RepLista<LocalLacre> {}
export class CliApiLocalLacre extends CliApiLista<LocalLacre> {}
export class AplicLocalLacre extends AplicLista<LocalLacre> {}

export const getRepLocalLacre = unico(() => new RepLocalLacres(localLacre));
export const getCliApiLocalLacre = unico(() => new CliApiLocalLacre(localLacre));
export const getAplicLocalLacre = unico(() => new AplicLocalLacre(getRepLocalLacre(), getCliApiLocalLacre()));

export const useAplicLocalLacre = getAplicLocalLacre;
