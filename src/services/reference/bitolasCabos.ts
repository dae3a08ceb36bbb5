/*
 * Stores cable gauges under the server's own text codes and lets them be searched by description
 * or code. The shared list classes do the work: download, save, prune, then query the local table.
 */
import { Entity } from 'typeorm';

import { chaveTexto, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'BITOLA_CABO' })
export class BitolaCabo {
  @chaveTexto('ID', 6) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  @texto('REPRESENTACAO', 6, { default: 'VAZIO' }) representacao!: string;
}

/**
 * With neither a change date key nor an answer rule, the download carries no date and the refresh
 * answers undefined. No active condition is set either, so recuperarAtivos without a filter
 * returns the whole table.
 */
const bitolasCabos: Lista<BitolaCabo> = {
  entidade: BitolaCabo,
  caminho: 'v1/BitolaCabo',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
};

export class RepBitolasCabos extends RepLista<BitolaCabo> {}
export class CliApiBitolasCabos extends CliApiLista<BitolaCabo> {}
export class AplicBitolasCabos extends AplicLista<BitolaCabo> {}

export const getRepBitolasCabos = unico(() => new RepBitolasCabos(bitolasCabos));
export const getCliApiBitolasCabos = unico(() => new CliApiBitolasCabos(bitolasCabos));
export const getAplicBitolasCabos = unico(
  () => new AplicBitolasCabos(getRepBitolasCabos(), getCliApiBitolasCabos()),
);

export const useAplicBitolasCabos = getAplicBitolasCabos;
