/*
 * Holds the numbers and labels for a vehicle's state and for whether a service crew is the
 * company's own or contracted.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * The numbers jump from 4 to 9, so go through `valores` instead of counting.
 */
export const EnumSituacaoVeiculo = enumeracao({
  Disponivel: [1, 'Disponível'],
  EmManutencao: [2, 'Em manutenção'],
  EmServico: [3, 'Em deslocamento'],
  ManutencaoPendente: [4, 'Solicitação de manutenção'],
  Baixado: [9, 'Baixado'],
});
export type EnumSituacaoVeiculo = Membro<typeof EnumSituacaoVeiculo>;

export const EnumTipoEquipeServico = enumeracao({
  Proprio: [1, 'Próprio'],
  Tercerizado: [2, 'Terceirizado'],
});
export type EnumTipoEquipeServico = Membro<typeof EnumTipoEquipeServico>;
