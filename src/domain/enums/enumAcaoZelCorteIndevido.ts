/*
 * Chooses between blocking the attendance and only warning.
 */
import type { Tabela } from './tabela';

export enum EnumAcaoZelCorteIndevido {
  /**
   * The stricter choice is 0, hence falsy.
   */
  BloqueiaAtendimento = 0,
  AvisaAoAtender = 1,
}

export const EnumAcaoZelCorteIndevidoDescricao: Tabela<EnumAcaoZelCorteIndevido> = {
  [EnumAcaoZelCorteIndevido.BloqueiaAtendimento]: 'Bloquer o atendimento',
  [EnumAcaoZelCorteIndevido.AvisaAoAtender]: 'Avisar ao atender',
};
