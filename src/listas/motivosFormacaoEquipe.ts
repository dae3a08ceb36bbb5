/*
 * Maps MOTIVOS_FORMACAO_EQUIPES and declares its list, whose search is limited to active reasons
 * and sorted by descricao, then id. The parameters for crew formations refer to these rows by
 * their id.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVOS_FORMACAO_EQUIPES')
export class MotivoFormacaoEquipe extends EntidadeBase {
  @texto('DESCRICAO', 60) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicMotivosFormacaoEquipe = lista<MotivoFormacaoEquipe>({
  entidade: MotivoFormacaoEquipe,
  caminho: 'v1/MotivoFormacaoEquipes',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], somente: { ativo: true } },
});
