export enum EnumFluxoEtapas {
  Padrao = 0,
  PularEtapa = 1,
  SeguirEtapa = 2,
  ValidarDoInicio = 3,
}
