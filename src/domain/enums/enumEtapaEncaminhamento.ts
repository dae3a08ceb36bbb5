/*
 * Numbers the stages of an order's field work in the order they follow, from waiting to done, with
 * a label and an icon name for each.
 */
import type { Tabela } from './tabela';

export enum EnumEtapaEncaminhamento {
  Pendente = 0,
  Deslocamento = 1,
  Execucao = 2,
  Retorno = 3,
  Concluida = 4,
}

export const EnumEtapaEncaminhamentoDescricao: Tabela<EnumEtapaEncaminhamento> = {
  [EnumEtapaEncaminhamento.Pendente]: 'Pendente',
  [EnumEtapaEncaminhamento.Deslocamento]: 'Deslocamento',
  [EnumEtapaEncaminhamento.Execucao]: 'Execução',
  [EnumEtapaEncaminhamento.Retorno]: 'Retornando para a empresa',
  [EnumEtapaEncaminhamento.Concluida]: 'Concluída',
};

/**
 * Driving out and driving back share one icon, so the icon alone does not tell the stage.
 */
export const EnumEtapaEncaminhamentoIcone: Tabela<EnumEtapaEncaminhamento> = {
  [EnumEtapaEncaminhamento.Pendente]: 'hourglass-empty',
  [EnumEtapaEncaminhamento.Deslocamento]: 'local-shipping',
  [EnumEtapaEncaminhamento.Execucao]: 'engineering',
  [EnumEtapaEncaminhamento.Retorno]: 'local-shipping',
  [EnumEtapaEncaminhamento.Concluida]: 'done-all',
};
