import type { Tabela } from './tabela';

export enum EnumFormaEnergizacaoCarga {
  SemReforma = 0,
  Direta = 1,
  EmPadraoProvisorio = 2,
  SemEnergia = 3,
}

export const EnumFormaEnergizacaoCargaDescricao: Tabela<EnumFormaEnergizacaoCarga> = {
  [EnumFormaEnergizacaoCarga.SemReforma]: 'Sem reforma',
  [EnumFormaEnergizacaoCarga.Direta]: 'Direta',
  [EnumFormaEnergizacaoCarga.EmPadraoProvisorio]: 'Em padrão provisório',
  [EnumFormaEnergizacaoCarga.SemEnergia]: 'Sem energia',
};
