/*
 * Maps NOTAS_SERVICO_MOTIVO and declares its list. Rows with ativo true count as active, while the
 * search settings themselves set no such limit and sort by descricao, then id.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('NOTAS_SERVICO_MOTIVO')
export class MotivoNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicMotivosNotaServico = lista<MotivoNotaServico>({
  entidade: MotivoNotaServico,
  caminho: 'v1/MotivosNotaServico',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
});
