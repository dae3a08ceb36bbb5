/*
 * Numbers two reasons for rejection, 1 and 9, with nothing in between.
 */
import type { Tabela } from './tabela';

export enum EnumTipoReprovacao {
  NecessidadeDeObra = 1,
  Outros = 9,
}

export const EnumTipoReprovacaoDescricao: Tabela<EnumTipoReprovacao> = {
  [EnumTipoReprovacao.NecessidadeDeObra]: 'Necessidade de obra',
  [EnumTipoReprovacao.Outros]: 'Outros',
};
