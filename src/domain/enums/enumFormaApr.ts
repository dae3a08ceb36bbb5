import type { Tabela } from './tabela';

export enum EnumFormaApr {
  AprDigital = 0,
  VincularNumeroApr = 1,
}

export const EnumFormaAprDescricao: Tabela<EnumFormaApr> = {
  [EnumFormaApr.AprDigital]: 'APR digital',
  [EnumFormaApr.VincularNumeroApr]: 'Vincular numero da APR',
};
