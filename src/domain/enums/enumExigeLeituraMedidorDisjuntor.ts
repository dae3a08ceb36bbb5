import type { Tabela } from './tabela';

export enum EnumExigeLeituraMedidorDisjuntor {
  Nao = 0,
  SolicitarConfirmacao = 1,
  Sim = 2,
}

export const EnumExigeLeituraMedidorDisjuntorDescricao: Tabela<EnumExigeLeituraMedidorDisjuntor> = {
  [EnumExigeLeituraMedidorDisjuntor.Nao]: 'Não',
  [EnumExigeLeituraMedidorDisjuntor.SolicitarConfirmacao]: 'Solicitar confirmação',
  [EnumExigeLeituraMedidorDisjuntor.Sim]: 'Sim',
};
