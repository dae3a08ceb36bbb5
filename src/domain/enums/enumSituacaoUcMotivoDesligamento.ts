import type { Tabela } from './tabela';

export enum EnumSituacaoUcMotivoDesligamento {
  Suspenso = 1,
  DesligadoPedido = 2,
  Suprimido = 3,
}

export const EnumSituacaoUcMotivoDesligamentoDescricao: Tabela<EnumSituacaoUcMotivoDesligamento> = {
  [EnumSituacaoUcMotivoDesligamento.Suspenso]: 'Suspenso',
  [EnumSituacaoUcMotivoDesligamento.DesligadoPedido]: 'Desligado a pedido',
  [EnumSituacaoUcMotivoDesligamento.Suprimido]: 'Suprimido',
};
