import type { Tabela } from './tabela';

export enum EnumSimNao {
  Sim = 1,
  Nao = 0,
}

export const EnumSimNaoDescricao: Tabela<EnumSimNao> = {
  [EnumSimNao.Sim]: 'Sim',
  [EnumSimNao.Nao]: 'Não',
};
