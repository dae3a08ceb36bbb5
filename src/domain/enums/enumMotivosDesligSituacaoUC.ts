import type { Tabela } from './tabela';

export enum EnumMotivosDesligSituacaoUC {
  Suspenso = 1,
  DesligadoPedido = 2,
  Suprimido = 3,
}

export const EnumMotivosDesligSituacaoUCDescricao: Tabela<EnumMotivosDesligSituacaoUC> = {
  [EnumMotivosDesligSituacaoUC.Suspenso]: 'Suspenso',
  [EnumMotivosDesligSituacaoUC.DesligadoPedido]: 'Desligado a pedido',
  [EnumMotivosDesligSituacaoUC.Suprimido]: 'Suprimido',
};
