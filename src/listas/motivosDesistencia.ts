/*
 * Maps MOTIVOS_DESISTENCIA and declares its list, sorted by descricao and then id.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVOS_DESISTENCIA')
export class MotivoDesistencia extends EntidadeBase {
  @texto('DESCRICAO', 60) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * The condition on ativo stands twice: ativos defines the active rows, somente limits the search,
 * so a change to one doesn't reach the other.
 */
export const getAplicMotivosDesistencia = lista<MotivoDesistencia>({
  entidade: MotivoDesistencia,
  caminho: 'v1/MotivosDesistencia',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
});
