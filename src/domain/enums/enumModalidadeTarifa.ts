import type { Tabela } from './tabela';

export enum EnumModalidadeTarifa {
  Convencional = 1,
  Branca = 2,
}

export const EnumModalidadeTarifaDescricao: Tabela<EnumModalidadeTarifa> = {
  [EnumModalidadeTarifa.Convencional]: 'Convencional',
  [EnumModalidadeTarifa.Branca]: 'Branca',
};
