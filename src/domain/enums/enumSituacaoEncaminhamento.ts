import type { Tabela } from './tabela';

export enum EnumSituacaoEncaminhamento {
  Pendente = 0,
  Aceito = 1,
  Recusado = 2,
  DesistenciaNaUM = 3,
  Concluida = 4,
  Cancelada = 5,
  Resgatada = 6,
}

export const EnumSituacaoEncaminhamentoDescricao: Tabela<EnumSituacaoEncaminhamento> = {
  [EnumSituacaoEncaminhamento.Pendente]: 'Pendente',
  [EnumSituacaoEncaminhamento.Aceito]: 'Aceito',
  [EnumSituacaoEncaminhamento.Recusado]: 'Recusado',
  [EnumSituacaoEncaminhamento.DesistenciaNaUM]: 'Desistência na UM',
  [EnumSituacaoEncaminhamento.Concluida]: 'Concluída',
  [EnumSituacaoEncaminhamento.Cancelada]: 'Cancelada',
  [EnumSituacaoEncaminhamento.Resgatada]: 'Resgatada',
};
