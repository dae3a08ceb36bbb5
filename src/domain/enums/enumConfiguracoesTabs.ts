/**
 * Numbers the settings tabs from 0: general, printing, resources.
 */
export enum EnumConfiguracoesTabs {
  Geral = 0,
  Impressao = 1,
  Recursos = 2,
}
