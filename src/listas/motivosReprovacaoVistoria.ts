/*
 * Maps MOTIVOS_REPROVACAO_VISTORIA and declares its list, with ativo read through simNao and the
 * search sorted by id before descricao.
 */
import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';
import { EnumTipoReprovacao } from '@/enums';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVOS_REPROVACAO_VISTORIA')
export class MotivoReprovacaoVistoria extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  /**
   * The enum's own member is the column default, so a row inserted without a kind becomes
   * NecessidadeDeObra.
   */
  @inteiro('TIPO_REPROVACAO', { default: EnumTipoReprovacao.NecessidadeDeObra })
  tipoReprovacao!: EnumTipoReprovacao;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicMotivosReprovacaoVistoria = lista<MotivoReprovacaoVistoria>({
  entidade: MotivoReprovacaoVistoria,
  caminho: 'v1/MotivoReprovacaoVistoria',
  campos: { ativo: simNao },
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['id', 'descricao'] },
});
