import type { Tabela } from './tabela';

export enum EnumRedeSecDistr {
  Cobre = 'C',
  Aluminio = 'A',
  IsoladaMultiplexada = 'M',
  Subterraneo = 'S',
  Outros = 'O',
}

export const EnumRedeSecDistrDescricao: Tabela<EnumRedeSecDistr> = {
  [EnumRedeSecDistr.Cobre]: 'Cobre',
  [EnumRedeSecDistr.Aluminio]: 'Alumínio',
  [EnumRedeSecDistr.IsoladaMultiplexada]: 'Isolada/Multiplexada',
  [EnumRedeSecDistr.Subterraneo]: 'Subterrâneo',
  [EnumRedeSecDistr.Outros]: 'Outros',
};
