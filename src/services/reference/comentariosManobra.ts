/*
 * Keeps the ready-made comments for switching operations in a local table and offers the active
 * ones. The service downloads and stores them through the shared list classes, and its searches
 * run on the stored rows.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'COMENTARIO_MANOBRAS' })
export class ComentarioManobra extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * The answer of a refresh never goes back before the date passed in: given day 10 and rows changed
 * on days 5 and 12 it is day 12, with just the row of day 5 it stays day 10. With no date given
 * the start is 1 February 1900, as months count from zero. A failed search is rethrown through
 * comoDadosNaoBaixados.
 */
const comentariosManobra: Lista<ComentarioManobra> = {
  entidade: ComentarioManobra,
  caminho: 'v1/ComentariosManobras',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
};

export class RepComentariosManobra extends RepLista<ComentarioManobra> {}
export class CliApiComentariosManobra extends CliApiLista<ComentarioManobra> {}
export class AplicComentariosManobra extends AplicLista<ComentarioManobra> {}

export const getRepComentariosManobra = unico(() => new RepComentariosManobra(comentariosManobra));
export const getCliApiComentariosManobra = unico(() => new CliApiComentariosManobra(comentariosManobra));
export const getAplicComentariosManobra = unico(
  () => new AplicComentariosManobra(getRepComentariosManobra(), getCliApiComentariosManobra()),
);

export const useAplicComentariosManobra = getAplicComentariosManobra;
