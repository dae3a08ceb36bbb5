/*
 * Numbers the three request counters from 1 and gives each the caption shown with it, so 0 selects
 * no counter.
 */
import type { Tabela } from './tabela';

export enum EnumTotalizadores {
  SolicitacoesPendentes = 1,
  SolicitacoesConcluidas = 2,
  SolicitacoesEmergencias = 3,
}

export const EnumTotalizadoresDescricao: Tabela<EnumTotalizadores> = {
  [EnumTotalizadores.SolicitacoesPendentes]: 'Solicitações pendentes',
  [EnumTotalizadores.SolicitacoesConcluidas]: 'Solicitações concluídas',
  [EnumTotalizadores.SolicitacoesEmergencias]: 'Solicitações emergênciais',
};
