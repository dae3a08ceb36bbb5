/*
 * Numbers the answers on irrigation energy, one no and three kinds of yes.
 */
import type { Tabela } from './tabela';

export enum EnumEnergiaIrrigacao {
  /**
   * No is 1 and therefore truthy.
   */
  Nao = 1,
  SimIrrigante = 2,
  SimAquicultor = 3,
  SimEspecifico = 4,
}

export const EnumEnergiaIrrigacaoDescricao: Tabela<EnumEnergiaIrrigacao> = {
  [EnumEnergiaIrrigacao.Nao]: 'Não',
  [EnumEnergiaIrrigacao.SimIrrigante]: 'Sim - Irrigante',
  [EnumEnergiaIrrigacao.SimAquicultor]: 'Sim - Aquicultor',
  [EnumEnergiaIrrigacao.SimEspecifico]: 'Sim - Específico',
};
