/*
 * Numbers the weather conditions that can be recorded, with their labels.
 */
import type { Tabela } from './tabela';

export enum EnumCondicaoClimatica {
  /**
   * Not the same as Normal: 0 says that nobody stated the weather.
   */
  NaoInformado = 0,
  Normal = 1,
  Temporal = 2,
  Chuvas = 3,
  Descarga = 4,
  Ventos = 5,
}

export const EnumCondicaoClimaticaDescricao: Tabela<EnumCondicaoClimatica> = {
  [EnumCondicaoClimatica.NaoInformado]: 'Não informado',
  [EnumCondicaoClimatica.Normal]: 'Normal',
  [EnumCondicaoClimatica.Temporal]: 'Temporal',
  [EnumCondicaoClimatica.Chuvas]: 'Chuvas',
  [EnumCondicaoClimatica.Descarga]: 'Descarga',
  [EnumCondicaoClimatica.Ventos]: 'Ventos',
};
