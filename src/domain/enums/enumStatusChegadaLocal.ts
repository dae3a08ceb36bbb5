/*
 * Numbers the three states of an arrival on site and gives each its label for display.
 */
import type { Tabela } from './tabela';

export enum EnumStatusChegadaLocal {
  Ativo = 0,
  Estornado = 1,
  Cancelado = 2,
}

export const EnumStatusChegadaLocalDescricao: Tabela<EnumStatusChegadaLocal> = {
  [EnumStatusChegadaLocal.Ativo]: 'Ativo',
  [EnumStatusChegadaLocal.Estornado]: 'Estornado',
  [EnumStatusChegadaLocal.Cancelado]: 'Cancelado',
};
