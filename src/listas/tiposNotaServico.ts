import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';
import { EnumPrioridadeTipoNotaServico } from '@/enums';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('NOTAS_SERVICO_TIPO')
export class TipoNotaServico extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @texto('PRIORIDADE', 1, { default: EnumPrioridadeTipoNotaServico.Baixa })
  prioridade!: EnumPrioridadeTipoNotaServico;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicTiposNotaServico = lista<TipoNotaServico>({
  entidade: TipoNotaServico,
  caminho: 'v1/TiposNotaServico',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
});
