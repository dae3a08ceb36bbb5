/*
 * Keeps the access conditions, which have no active flag to filter by. The picker searches
 * description and id, and sorts by id before description.
 */
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('CONDICAO_ACESSO')
export class CondicaoAcesso extends EntidadeBase {
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicCondicoesAcesso = lista<CondicaoAcesso>({
  entidade: CondicaoAcesso,
  caminho: 'v1/CondicoesAcesso',
  responde: 'nenhuma',
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
});
