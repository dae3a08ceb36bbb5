/*
 * Numbers the four map views from 0 and gives each its accented display label.
 */
import type { Tabela } from './tabela';

export enum EnumTipoMapa {
  Normal = 0,
  Satelite = 1,
  Hibrido = 2,
  Terreno = 3,
}

export const EnumTipoMapaDescricao: Tabela<EnumTipoMapa> = {
  [EnumTipoMapa.Normal]: 'Normal',
  [EnumTipoMapa.Satelite]: 'Satélite',
  [EnumTipoMapa.Hibrido]: 'Híbrido',
  [EnumTipoMapa.Terreno]: 'Terreno',
};
