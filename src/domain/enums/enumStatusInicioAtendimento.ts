/*
 * Numbers the three states of a start of service, counting from 0, and gives each its label.
 */
import type { Tabela } from './tabela';

export enum EnumStatusInicioAtendimento {
  Ativo = 0,
  Estornado = 1,
  Cancelado = 2,
}

export const EnumStatusInicioAtendimentoDescricao: Tabela<EnumStatusInicioAtendimento> = {
  [EnumStatusInicioAtendimento.Ativo]: 'Ativo',
  [EnumStatusInicioAtendimento.Estornado]: 'Estornado',
  [EnumStatusInicioAtendimento.Cancelado]: 'Cancelado',
};
