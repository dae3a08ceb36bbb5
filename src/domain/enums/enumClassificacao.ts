/*
 * Gives the consumer classes as number, label and one-letter code.
 */
import { inverter, type Tabela } from './tabela';

export enum EnumClassificacao {
  Residencial = 0,
  Industrial = 1,
  Comercial = 2,
  Rural = 3,
  Outros = 4,
}

export const EnumClassificacaoDescricao: Tabela<EnumClassificacao> = {
  [EnumClassificacao.Residencial]: 'Residencial',
  [EnumClassificacao.Industrial]: 'Industrial',
  [EnumClassificacao.Comercial]: 'Comercial',
  [EnumClassificacao.Rural]: 'Rural',
  [EnumClassificacao.Outros]: 'Outros',
};

/**
 * R is Residencial, so Rural has U; the letters must differ to be invertible.
 */
export const EnumClassificacaoValue: Tabela<EnumClassificacao> = {
  [EnumClassificacao.Residencial]: 'R',
  [EnumClassificacao.Industrial]: 'I',
  [EnumClassificacao.Comercial]: 'C',
  [EnumClassificacao.Rural]: 'U',
  [EnumClassificacao.Outros]: 'O',
};

/**
 * Built from the table above, so a new letter is added only there.
 */
export const EnumClassificacaoDescricaoValue = inverter(EnumClassificacaoValue);
