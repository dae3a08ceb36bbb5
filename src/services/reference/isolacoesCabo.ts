/*
 * Keeps the kinds of cable insulation in a local table, refreshed from the server and searched by
 * description and id. The list object holds what is particular to it; the shared classes do the
 * rest.
 */
import { Entity } from 'typeorm';

import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'ISOLACAO_CABO' })
export class IsolacaoCabo extends EntidadeBase {
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

/**
 * Rows carry no change date here, so a refresh answers 0001-01-01 each time. Search errors are
 * rethrown through comoDadosNaoBaixados, while those of a refresh reach the caller unchanged.
 */
const isolacoesCabo: Lista<IsolacaoCabo> = {
  entidade: IsolacaoCabo,
  caminho: 'v1/IsolacaoCabo',
  responde: 'nenhuma',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
};

export class RepIsolacoesCabo extends RepLista<IsolacaoCabo> {}
export class CliApiIsolacoesCabo extends CliApiLista<IsolacaoCabo> {}
export class AplicIsolacoesCabo extends AplicLista<IsolacaoCabo> {}

export const getRepIsolacoesCabo = unico(() => new RepIsolacoesCabo(isolacoesCabo));
export const getCliApiIsolacoesCabo = unico(() => new CliApiIsolacoesCabo(isolacoesCabo));
export const getAplicIsolacoesCabo = unico(
  () => new AplicIsolacoesCabo(getRepIsolacoesCabo(), getCliApiIsolacoesCabo()),
);

export const useAplicIsolacoesCabo = getAplicIsolacoesCabo;
