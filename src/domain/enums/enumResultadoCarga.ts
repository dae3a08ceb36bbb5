import type { Tabela } from './tabela';

export enum EnumResultadoCarga {
  NecessidadeDe = 1,
  NenhumaAcaoNecessaria = 2,
  ReprovarVistoria = 3,
}

export const EnumEnumResultadoCargaDescricao: Tabela<EnumResultadoCarga> = {
  [EnumResultadoCarga.NecessidadeDe]: 'Necessidade de',
  [EnumResultadoCarga.NenhumaAcaoNecessaria]: 'Nenhuma ação necessária',
  [EnumResultadoCarga.ReprovarVistoria]: 'Reprovar vistoria',
};
