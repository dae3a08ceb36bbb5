/*
 * Mirrors the server's access conditions in a local table, with a description as the one field
 * added to the base entity. Refresh, pruning and search come from the shared list classes, driven
 * by the list object.
 */
import { Entity } from 'typeorm';

import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'CONDICAO_ACESSO' })
export class CondicaoAcesso extends EntidadeBase {
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

/**
 * These rows have no active flag and the list sets no condition, so recuperarAtivos returns them
 * all when called without a filter. A refresh answers 0001-01-01 and ignores the date passed in,
 * as no change date key is named.
 */
const condicoesAcesso: Lista<CondicaoAcesso> = {
  entidade: CondicaoAcesso,
  caminho: 'v1/CondicoesAcesso',
  responde: 'nenhuma',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
};

export class RepCondicoesAcesso extends RepLista<CondicaoAcesso> {}
export class CliApiCondicoesAcesso extends CliApiLista<CondicaoAcesso> {}
export class AplicCondicoesAcesso extends AplicLista<CondicaoAcesso> {}

export const getRepCondicoesAcesso = unico(() => new RepCondicoesAcesso(condicoesAcesso));
export const getCliApiCondicoesAcesso = unico(() => new CliApiCondicoesAcesso(condicoesAcesso));
export const getAplicCondicoesAcesso = unico(
  () => new AplicCondicoesAcesso(getRepCondicoesAcesso(), getCliApiCondicoesAcesso()),
);

export const useAplicCondicoesAcesso = getAplicCondicoesAcesso;
