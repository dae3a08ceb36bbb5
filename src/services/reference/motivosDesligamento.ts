/*
 * Maps the MOTIVO_DESLIGAMENTO table and links it to the shared repository, API client and
 * application classes through one description object. The only special step is reading the
 * received row, where one property may arrive under either of two spellings.
 */
import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'MOTIVO_DESLIGAMENTO' })
export class MotivoDesligamento extends EntidadeBase {
  @texto('NOME', 30, { default: 'VAZIO' }) nome!: string;
  @inteiro('SITUACAO_UC', { default: 1 }) situacaoUC!: number;
  /**
   * This flag and the next are one-character texts with default 'N', not booleans. Compare them
   * with a letter, since 'N' is truthy in a plain condition.
   */
  @texto('DESLIGAMENTO_TECNICO', 1, { default: 'N' }) desligamentoTecnico!: string;
  @texto('DESLIGAMENTO_PROGRAMADO', 1, { default: 'N' }) desligamentoProgramado!: string;
  @logico('IMPEDIMENTO_ACESSO', { default: 0 }) impedimentoAcesso!: boolean;
}

/**
 * situacaoUC is taken from the first spelling that isn't null or undefined: { situacaoUc: 2 }
 * gives 2, and { situacaoUC: 0, situacaoUc: 2 } gives 0, because ?? keeps zero.
 */
const motivosDesligamento: Lista<MotivoDesligamento> = {
  entidade: MotivoDesligamento,
  caminho: 'v1/MotivoDesligamento',
  campos: { situacaoUC: ({ situacaoUC, situacaoUc }) => situacaoUC ?? situacaoUc, impedimentoAcesso: simNao },
  responde: 'nenhuma',
  busca: { campos: ['id', 'nome'], ordem: ['id', 'nome'] },
};

export class RepMotivosDesligamento extends RepLista<MotivoDesligamento> {}
export class CliApiMotivosDesligamento extends CliApiLista<MotivoDesligamento> {}
export class AplicMotivosDesligamento extends AplicLista<MotivoDesligamento> {}

export const getRepMotivosDesligamento = unico(() => new RepMotivosDesligamento(motivosDesligamento));
export const getCliApiMotivosDesligamento = unico(() => new CliApiMotivosDesligamento(motivosDesligamento));
export const getAplicMotivosDesligamento = unico(
  () => new AplicMotivosDesligamento(getRepMotivosDesligamento(), getCliApiMotivosDesligamento()),
);

export const useAplicMotivosDesligamento = getAplicMotivosDesligamento;
