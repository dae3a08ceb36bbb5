/*
 * Keeps the comments on switching operations for a picker that searches description and id. A
 * failed search is reported there as data not downloaded yet, so an error doesn't look like an
 * empty list.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('COMENTARIO_MANOBRAS')
export class ComentarioManobra extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicComentariosManobra = lista<ComentarioManobra>({
  entidade: ComentarioManobra,
  caminho: 'v1/ComentariosManobras',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
});
