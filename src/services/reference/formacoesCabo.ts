/*
 * Stores cable formations under one-character codes, with a flag for multiplexed cables. The
 * shared list classes refresh the table and search it by description and code.
 */
import { Entity } from 'typeorm';

import { chaveTexto, logico, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'FORMACAO_CABO' })
export class FormacaoCabo {
  @chaveTexto('ID', 1) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  @logico('MULTIPLEXADO', { default: 0 }) multiplexado!: boolean;
}

/**
 * The flag needs simNao because the reply's value isn't stored as it comes. No change date key is
 * named, so a refresh answers the date passed in, or 1 February 1900 without one. Search errors
 * pass through comoDadosNaoBaixados before they reach the caller.
 */
const formacoesCabo: Lista<FormacaoCabo> = {
  entidade: FormacaoCabo,
  caminho: 'v1/FormacaoCabo',
  campos: { multiplexado: simNao },
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
};

export class RepFormacoesCabo extends RepLista<FormacaoCabo> {}
export class CliApiFormacoesCabo extends CliApiLista<FormacaoCabo> {}
export class AplicFormacoesCabo extends AplicLista<FormacaoCabo> {}

export const getRepFormacoesCabo = unico(() => new RepFormacoesCabo(formacoesCabo));
export const getCliApiFormacoesCabo = unico(() => new CliApiFormacoesCabo(formacoesCabo));
export const getAplicFormacoesCabo = unico(
  () => new AplicFormacoesCabo(getRepFormacoesCabo(), getCliApiFormacoesCabo()),
);

export const useAplicFormacoesCabo = getAplicFormacoesCabo;
