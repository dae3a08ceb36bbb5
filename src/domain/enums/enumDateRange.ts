/*
 * Names the periods a date filter offers, with their labels; the bounds are not worked out here.
 */
import type { Tabela } from './tabela';

/**
 * The numbers are not in order of time: this week is 5, next week 6, last week 7. Do not compare
 * them by size.
 */
export enum enumDateRange {
  TODOS = 1,
  ONTEM = 2,
  HOJE = 3,
  AMANHA = 4,
  ESTA_SEMANA = 5,
  SEMANA_QUE_VEM = 6,
  SEMANA_PASSADA = 7,
  ESTE_MES = 8,
  MES_QUE_VEM = 9,
  MES_PASSADO = 10,
  ESTE_ANO = 11,
  ANO_QUE_VEM = 12,
  ANO_PASSADO = 13,
  /**
   * Has no fixed period, so its bounds must come along separately.
   */
  PERSONALIZADO = 14,
}

export const enumDateRangeDescricao: Tabela<enumDateRange> = {
  [enumDateRange.TODOS]: 'Todos',
  [enumDateRange.ONTEM]: 'Ontem',
  [enumDateRange.HOJE]: 'Hoje',
  [enumDateRange.AMANHA]: 'Amanhã',
  [enumDateRange.ESTA_SEMANA]: 'Esta semana',
  [enumDateRange.SEMANA_QUE_VEM]: 'Semana que vem',
  [enumDateRange.SEMANA_PASSADA]: 'Semana passada',
  [enumDateRange.ESTE_MES]: 'Este mês',
  [enumDateRange.MES_QUE_VEM]: 'Mês que vem',
  [enumDateRange.MES_PASSADO]: 'Mês passado',
  [enumDateRange.ESTE_ANO]: 'Este ano',
  [enumDateRange.ANO_QUE_VEM]: 'Ano que vem',
  [enumDateRange.ANO_PASSADO]: 'Ano passado',
  [enumDateRange.PERSONALIZADO]: 'Personalizado',
};
