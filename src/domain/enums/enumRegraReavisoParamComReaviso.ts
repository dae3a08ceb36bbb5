import type { Tabela } from './tabela';

export enum EnumRegraReavisoParamComReaviso {
  Resolucao456 = 1,
  Resolucao414 = 2,
}

export const EnumRegraReavisoParamComReavisoDescricao: Tabela<EnumRegraReavisoParamComReaviso> = {
  [EnumRegraReavisoParamComReaviso.Resolucao456]: 'Resolução 456',
  [EnumRegraReavisoParamComReaviso.Resolucao414]: 'Resolução 414',
};
