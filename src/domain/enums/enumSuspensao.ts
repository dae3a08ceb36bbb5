/*
 * Numbers four suspension states and labels them; three share one text, so a label cannot identify
 * its state.
 */
import type { Tabela } from './tabela';

export enum EnumSuspensao {
  Inativo = 0,
  Execucao = 1,
  Concluido = 2,
  Edicao = 3,
}

export const EnumSuspensaoDescricao: Tabela<EnumSuspensao> = {
  [EnumSuspensao.Inativo]: 'SUSPENSÃO DE FORNECIMENTO',
  [EnumSuspensao.Execucao]: 'SUSPENSÃO DE FORNECIMENTO',
  [EnumSuspensao.Concluido]: 'SUSPENSÃO DE FORNECIMENTO',
  [EnumSuspensao.Edicao]: 'EDIÇÃO',
};
