import type { Tabela } from './tabela';

export enum EnumSituacaoVeiculo {
  Disponivel = 1,
  EmManutencao = 2,
  EmServico = 3,
  ManutencaoPendente = 4,
  Baixado = 9,
}

export const EnumSituacaoVeiculoDescricao: Tabela<EnumSituacaoVeiculo> = {
  [EnumSituacaoVeiculo.Disponivel]: 'Disponível',
  [EnumSituacaoVeiculo.EmManutencao]: 'Em manutenção',
  [EnumSituacaoVeiculo.EmServico]: 'Em deslocamento',
  [EnumSituacaoVeiculo.ManutencaoPendente]: 'Solicitação de manutenção',
  [EnumSituacaoVeiculo.Baixado]: 'Baixado',
};
