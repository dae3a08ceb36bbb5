/*
 * Keeps the service-note areas fetched from v1/AreasNotaServico. Its picker looks for the typed
 * text in the description and the id, and gets matches as one list by description, since no paging
 * is set.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('NOTAS_SERVICO_AREA')
export class AreasNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 100, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicAreasNotaServico = lista<AreasNotaServico>({
  entidade: AreasNotaServico,
  caminho: 'v1/AreasNotaServico',
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
});
