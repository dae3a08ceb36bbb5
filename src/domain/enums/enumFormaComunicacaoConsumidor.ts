import type { Tabela } from './tabela';

export enum EnumFormaComunicacaoConsumidor {
  Carta = 0,
  Email = 1,
  Telefone = 2,
}

export const EnumFormaComunicacaoDescricao: Tabela<EnumFormaComunicacaoConsumidor> = {
  [EnumFormaComunicacaoConsumidor.Carta]: 'Carta',
  [EnumFormaComunicacaoConsumidor.Email]: 'E-mail',
  [EnumFormaComunicacaoConsumidor.Telefone]: 'Telefone',
};
