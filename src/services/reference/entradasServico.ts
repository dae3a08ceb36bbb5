/*
 * Keeps the kinds of service entrance in a local table, searchable by description and id and
 * sorted by id first. The shared list classes download, save and prune the rows according to the
 * list object.
 */
import { Entity } from 'typeorm';

import { texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'ENTRADA_SERVICO' })
export class EntradaServico extends EntidadeBase {
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

/**
 * A refresh hands back the date it was given, or 1 February 1900 if there was none: without a
 * change date key the rows can't move it forward. The download itself carries no date.
 */
const entradasServico: Lista<EntradaServico> = {
  entidade: EntradaServico,
  caminho: 'v1/EntradaServico',
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'], filtro: 'semTexto' },
};

export class RepEntradasServico extends RepLista<EntradaServico> {}
export class CliApiEntradasServico extends CliApiLista<EntradaServico> {}
export class AplicEntradasServico extends AplicLista<EntradaServico> {}

export const getRepEntradaServico = unico(() => new RepEntradasServico(entradasServico));
export const getCliApiEntradasServico = unico(() => new CliApiEntradasServico(entradasServico));
export const getAplicEntradasServico = unico(
  () => new AplicEntradasServico(getRepEntradaServico(), getCliApiEntradasServico()),
);

export const useAplicEntradasServico = getAplicEntradasServico;
