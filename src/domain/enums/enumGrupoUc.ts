import type { Tabela } from './tabela';

export enum EnumGrupoUc {
  Alta = 'A',
  Baixa = 'B',
}

export const EnumGrupoUcDescricao: Tabela<EnumGrupoUc> = {
  [EnumGrupoUc.Alta]: 'Alta',
  [EnumGrupoUc.Baixa]: 'Baixa',
};
