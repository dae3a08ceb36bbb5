/*
 * Numbers the three states of a departure from the site and gives each its display label.
 */
import type { Tabela } from './tabela';

export enum EnumStatusSaidaLocal {
  Ativo = 0,
  Estornado = 1,
  Cancelado = 2,
}

export const EnumStatusSaidaLocalDescricao: Tabela<EnumStatusSaidaLocal> = {
  [EnumStatusSaidaLocal.Ativo]: 'Ativo',
  [EnumStatusSaidaLocal.Estornado]: 'Estornado',
  [EnumStatusSaidaLocal.Cancelado]: 'Cancelado',
};
