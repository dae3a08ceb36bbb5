import type { Tabela } from './tabela';

export enum EnumImpressao {
  Rw420 = 1,
  Zq520 = 2,
}

export const EnumImpressaoDescricao: Tabela<EnumImpressao> = {
  [EnumImpressao.Rw420]: 'RW420',
  [EnumImpressao.Zq520]: 'ZQ520',
};
