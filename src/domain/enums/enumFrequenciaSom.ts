import type { Tabela } from './tabela';

/** Minutes between two alerts, except for the first two: 1 plays once and 2 repeats every minute. */
export enum EnumFrequenciaSom {
  ApenasUmaVez = 1,
  CadaUmMinuto = 2,
  CadaCincoMinutos = 5,
  CadaDezMinutos = 10,
  CadaQuinzeMinutos = 15,
}

export const EnumFrequenciaSomDescricao: Tabela<EnumFrequenciaSom> = {
  [EnumFrequenciaSom.ApenasUmaVez]: 'Apenas uma vez',
  [EnumFrequenciaSom.CadaUmMinuto]: 'A cada um minuto',
  [EnumFrequenciaSom.CadaCincoMinutos]: 'A cada cinco minutos',
  [EnumFrequenciaSom.CadaDezMinutos]: 'A cada dez minutos',
  [EnumFrequenciaSom.CadaQuinzeMinutos]: 'A cada quinze minutos',
};
