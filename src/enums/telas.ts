/*
 * Defines the choices that screens work with, such as tabs, date ranges, sort direction and dialog
 * kinds, as independent tables with a type of the same name beside each. Some entries consist of a
 * code alone, others add a text.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * These entries have no second element, so there is no label to show from here. Geral is 0, a
 * valid tab that a truthiness test would miss.
 */
export const EnumConfiguracoesTabs = enumeracao({
  Geral: [0],
  Impressao: [1],
  Recursos: [2],
});
export type EnumConfiguracoesTabs = Membro<typeof EnumConfiguracoesTabs>;

/**
 * The codes follow the order of the list, not time: past, present and future alternate, so
 * comparing two codes says nothing about which range is earlier.
 */
export const enumDateRange = enumeracao({
  TODOS: [1, 'Todos'],
  ONTEM: [2, 'Ontem'],
  HOJE: [3, 'Hoje'],
  AMANHA: [4, 'Amanhã'],
  ESTA_SEMANA: [5, 'Esta semana'],
  SEMANA_QUE_VEM: [6, 'Semana que vem'],
  SEMANA_PASSADA: [7, 'Semana passada'],
  ESTE_MES: [8, 'Este mês'],
  MES_QUE_VEM: [9, 'Mês que vem'],
  MES_PASSADO: [10, 'Mês passado'],
  ESTE_ANO: [11, 'Este ano'],
  ANO_QUE_VEM: [12, 'Ano que vem'],
  ANO_PASSADO: [13, 'Ano passado'],
  PERSONALIZADO: [14, 'Personalizado'],
});
export type enumDateRange = Membro<typeof enumDateRange>;

export const EnumEnfaseBotao = enumeracao({
  Baixa: [0],
  Media: [1],
  Alta: [2],
});
export type EnumEnfaseBotao = Membro<typeof EnumEnfaseBotao>;

export const EnumOrderBy = enumeracao({
  ASC: ['ASC'],
  DESC: ['DESC'],
});
export type EnumOrderBy = Membro<typeof EnumOrderBy>;

export const EnumOrientacao = enumeracao({
  Direita: [0, 'Direita'],
  Esquerda: [1, 'Esquerda'],
});
export type EnumOrientacao = Membro<typeof EnumOrientacao>;

/**
 * The second element is not unique: shortime shares 'time' with time, and yearmonth shares 'date'
 * with date. Only the number tells them apart, so the text can't be mapped back to a member.
 */
export const EnumTipoDatePicker = enumeracao({
  date: [0, 'date'],
  datetime: [1, 'datetime'],
  time: [2, 'time'],
  shortime: [3, 'time'],
  yearmonth: [4, 'date'],
});
export type EnumTipoDatePicker = Membro<typeof EnumTipoDatePicker>;

export const EnumTipoDialogo = enumeracao({
  Erro: [0, 'Ops!'],
  Dialogo: [1, 'Tenho uma pergunta para você!'],
  Atencao: [2, 'Atenção!'],
});
export type EnumTipoDialogo = Membro<typeof EnumTipoDialogo>;

export const EnumTotalizadores = enumeracao({
  SolicitacoesPendentes: [1, 'Solicitações pendentes'],
  SolicitacoesConcluidas: [2, 'Solicitações concluídas'],
  SolicitacoesEmergencias: [3, 'Solicitações emergênciais'],
});
export type EnumTotalizadores = Membro<typeof EnumTotalizadores>;
