import type { Tabela } from './tabela';

/** The values are the ids of the server's voltage ranges. */
export enum EnumFaixaTensao {
  Tn230kv = 1,
  Tn69x230kv = 2,
  Tn1x69kv = 3,
  Tn1x220x127 = 4,
  Tn1x380x220 = 5,
  Tn1x254x127 = 6,
  Tn1x440x120 = 7,
  Tn1x208x120 = 8,
  Tn1x230x115 = 9,
  Tn1x240x120kv = 10,
  Tn1x220x110 = 11,
}

export const EnumFaixaTensaoDescricao: Tabela<EnumFaixaTensao> = {
  [EnumFaixaTensao.Tn230kv]: 'TN >= 230kV',
  [EnumFaixaTensao.Tn69x230kv]: '69kV <= TN < 230kV',
  [EnumFaixaTensao.Tn1x69kv]: '1kV < TN < 69kV',
  [EnumFaixaTensao.Tn1x220x127]: 'TN <= 1kV (220/127)',
  [EnumFaixaTensao.Tn1x380x220]: 'TN <= 1kV (380/220)',
  [EnumFaixaTensao.Tn1x254x127]: 'TN <= 1kV (254/127)',
  [EnumFaixaTensao.Tn1x440x120]: 'TN <= 1kV (440/220)',
  [EnumFaixaTensao.Tn1x208x120]: 'TN <= 1kV (208/120)',
  [EnumFaixaTensao.Tn1x230x115]: 'TN <= 1kV (230/115)',
  [EnumFaixaTensao.Tn1x240x120kv]: 'TN <= 1kV (240/120)',
  [EnumFaixaTensao.Tn1x220x110]: 'TN <= 1kV (220/110)',
};

export const EnumFaixaTensaoDescricaoPorId: Partial<Record<number, string>> = EnumFaixaTensaoDescricao;
