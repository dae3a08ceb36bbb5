/*
 * Keeps the fleet cost centres in a local table, each linked to the displacement types that name
 * it. A refresh replaces the rows by the server's, and the service reads back the active ones or
 * searches by name and id.
 */
import { Entity, OneToMany } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { TipoDeslocamentoFrotas } from './tiposDeslocamentoFrotas';

@Entity({ name: 'VECCUSTOS' })
export class CentroCustoFrotas extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('NOME', undefined, { default: 'VAZIO' }) nome!: string;

  /**
   * The inverse side of the relation: it has no column here, and the link is stored with the
   * displacement type. TypeORM leaves it undefined unless a query asks for the relation.
   */
  @OneToMany(() => TipoDeslocamentoFrotas, tipo => tipo.centroCusto)
  tiposDeslocamento!: TipoDeslocamentoFrotas[];
}

/**
 * No change date key is given, so the answer of a refresh is 0001-01-01 whatever the rows hold.
 * The search has no fixed condition: inactive centres can turn up there unless the caller passes a
 * filter.
 */
const centrosCustosFrotas: Lista<CentroCustoFrotas> = {
  entidade: CentroCustoFrotas,
  caminho: 'v1/CentroCustosFrotas',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
};

export class RepCentrosCustosFrotas extends RepLista<CentroCustoFrotas> {}
export class CliApiCentrosCustosFrotas extends CliApiLista<CentroCustoFrotas> {}
export class AplicCentrosCustosFrotas extends AplicLista<CentroCustoFrotas> {}

export const getRepCentrosCustosFrotas = unico(() => new RepCentrosCustosFrotas(centrosCustosFrotas));
export const getCliApiCentrosCustosFrotas = unico(() => new CliApiCentrosCustosFrotas(centrosCustosFrotas));
export const getAplicCentrosCustosFrotas = unico(
  () => new AplicCentrosCustosFrotas(getRepCentrosCustosFrotas(), getCliApiCentrosCustosFrotas()),
);

export const useAplicCentrosCustosFrotas = getAplicCentrosCustosFrotas;
