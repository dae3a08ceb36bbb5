import type { Tabela } from './tabela';

export enum EnumOrientacao {
  Direita = 0,
  Esquerda = 1,
}

export const EnumOrientacaoDescricao: Tabela<EnumOrientacao> = {
  [EnumOrientacao.Direita]: 'Direita',
  [EnumOrientacao.Esquerda]: 'Esquerda',
};
