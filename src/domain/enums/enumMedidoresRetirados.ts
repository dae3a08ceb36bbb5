import type { Tabela } from './tabela';

export enum EnumMedidoresRetirados {
  NaoInformado = 0,
  MedidorConsumo = 1,
  MedidorGeracao = 2,
  Ambos = 9,
}

export const EnumMedidoresRetiradosDescricao: Tabela<EnumMedidoresRetirados> = {
  [EnumMedidoresRetirados.NaoInformado]: 'Não Informado',
  [EnumMedidoresRetirados.MedidorConsumo]: 'Medidor de consumo',
  [EnumMedidoresRetirados.MedidorGeracao]: 'Medidor de geração',
  [EnumMedidoresRetirados.Ambos]: 'Ambos',
};
