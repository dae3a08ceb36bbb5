/*
 * Maps MOTIVO_DESLIGAMENTO and declares its list, searched by id and nome.
 */
import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVO_DESLIGAMENTO')
export class MotivoDesligamento extends EntidadeBase {
  @texto('NOME', 30, { default: 'VAZIO' }) nome!: string;
  @inteiro('SITUACAO_UC', { default: 1 }) situacaoUC!: number;
  /**
   * This flag and the next are texts, and 'N' is truthy: compare the letter.
   */
  @texto('DESLIGAMENTO_TECNICO', 1, { default: 'N' }) desligamentoTecnico!: string;
  @texto('DESLIGAMENTO_PROGRAMADO', 1, { default: 'N' }) desligamentoProgramado!: string;
  @logico('IMPEDIMENTO_ACESSO', { default: 0 }) impedimentoAcesso!: boolean;
}

/**
 * The reply may spell the key either way; ?? keeps a 0, so situacaoUC 0 beside situacaoUc 2 gives
 * 0.
 */
export const getAplicMotivosDesligamento = lista<MotivoDesligamento>({
  entidade: MotivoDesligamento,
  caminho: 'v1/MotivoDesligamento',
  campos: { situacaoUC: ({ situacaoUC, situacaoUc }) => situacaoUC ?? situacaoUc, impedimentoAcesso: simNao },
  responde: 'nenhuma',
  busca: { campos: ['id', 'nome'], ordem: ['id', 'nome'] },
});
