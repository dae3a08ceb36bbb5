/**
 * Ranks button emphasis from 0, low, to 2, high.
 */
export enum EnumEnfaseBotao {
  Baixa = 0,
  Media = 1,
  Alta = 2,
}
