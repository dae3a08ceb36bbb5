import type { Tabela } from './tabela';

export enum EnumSimNaoString {
  sim = 'S',
  nao = 'N',
}

export const EnumSimNaoStringDescricao: Tabela<EnumSimNaoString> = {
  [EnumSimNaoString.sim]: 'Sim',
  [EnumSimNaoString.nao]: 'Não',
};
