/*
 * Gives a switch's state as a two-letter code, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumEstadoManobra {
  Aberto = 'NA',
  Fechado = 'NF',
  /**
   * Neither open nor closed.
   */
  Nenhum = 'NN',
}

export const EnumEstadoManobraDescricao: Tabela<EnumEstadoManobra> = {
  [EnumEstadoManobra.Aberto]: 'Aberto',
  [EnumEstadoManobra.Fechado]: 'Fechado',
  [EnumEstadoManobra.Nenhum]: 'Nenhum',
};
