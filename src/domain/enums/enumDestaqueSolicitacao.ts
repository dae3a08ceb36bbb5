/*
 * Names which detail of a request is highlighted: process, address or consumer unit, with labels.
 */
import type { Tabela } from './tabela';

export enum EnumDestaqueSolicitacao {
  Processo = 1,
  Endereco = 2,
  UC = 3,
}

export const EnumDestaqueSolicitacaoDescricao: Tabela<EnumDestaqueSolicitacao> = {
  [EnumDestaqueSolicitacao.Processo]: 'Processo',
  [EnumDestaqueSolicitacao.Endereco]: 'Endereço',
  [EnumDestaqueSolicitacao.UC]: 'UC',
};
