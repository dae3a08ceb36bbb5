/*
 * Maps the MATERIAL_CABO table of short text codes and descriptions. Repository and API client
 * share the description materiaisCabo, and the application object is assembled from both.
 */
import { Entity } from 'typeorm';

import { chaveTexto, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'MATERIAL_CABO' })
export class MaterialCabo {
  /**
   * A text key keeps leading zeros, so '01' and '1' stay distinct.
   */
  @chaveTexto('ID', 3) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

/**
 * The search covers descricao and id, but ordem starts with id. As id is unique, descricao never
 * has to break a tie.
 */
const materiaisCabo: Lista<MaterialCabo> = {
  entidade: MaterialCabo,
  caminho: 'v1/MaterialCabo',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
};

export class RepMateriaisCabo extends RepLista<MaterialCabo> {}
export class CliApiMateriaisCabo extends CliApiLista<MaterialCabo> {}
export class AplicMateriaisCabo extends AplicLista<MaterialCabo> {}

export const getRepMateriaisCabo = unico(() => new RepMateriaisCabo(materiaisCabo));
export const getCliApiMateriaisCabo = unico(() => new CliApiMateriaisCabo(materiaisCabo));
export const getAplicMateriaisCabo = unico(
  () => new AplicMateriaisCabo(getRepMateriaisCabo(), getCliApiMateriaisCabo()),
);

export const useAplicMateriaisCabo = getAplicMateriaisCabo;
