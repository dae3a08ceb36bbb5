/*
 * Stores the ways cables can be arranged, under short text codes, and searches them by
 * description. The table is refreshed and pruned as a whole by the shared list classes.
 */
import { Entity } from 'typeorm';

import { chaveTexto, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'DISPOSICAO_CABO' })
export class DisposicaoCabo {
  /**
   * The key comes from the server and is not generated here. Pruning compares stored rows by it,
   * since the list names no other key.
   */
  @chaveTexto('ID', 2) id!: string;
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

/**
 * The code is left out of the search fields, so typing an id isn't matched against it.
 */
const disposicaoCabos: Lista<DisposicaoCabo> = {
  entidade: DisposicaoCabo,
  caminho: 'v1/DisposicaoCabo',
  responde: 'nenhuma',
  busca: { campos: ['descricao'], ordem: ['descricao'] },
};

export class RepDisposicaoCabos extends RepLista<DisposicaoCabo> {}
export class CliApiDisposicaoCabos extends CliApiLista<DisposicaoCabo> {}
export class AplicDisposicaoCabos extends AplicLista<DisposicaoCabo> {}

export const getRepDisposicaoCabos = unico(() => new RepDisposicaoCabos(disposicaoCabos));
export const getCliApiDisposicaoCabos = unico(() => new CliApiDisposicaoCabos(disposicaoCabos));
export const getAplicDisposicaoCabos = unico(
  () => new AplicDisposicaoCabos(getRepDisposicaoCabos(), getCliApiDisposicaoCabos()),
);

export const useAplicDisposicaoCabos = getAplicDisposicaoCabos;
