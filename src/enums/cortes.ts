/*
 * Defines the codes around cutting and restoring supply: why and where it was cut, what state the
 * unit is left in and what follows a reconnection. Each constant is paired with a type of the same
 * name, which covers its values.
 */
import { enumeracao, type Membro } from './enumeracao';

export const EnumAcaoZelCorteIndevido = enumeracao({
  BloqueiaAtendimento: [0, 'Bloquer o atendimento'],
  AvisaAoAtender: [1, 'Avisar ao atender'],
});
export type EnumAcaoZelCorteIndevido = Membro<typeof EnumAcaoZelCorteIndevido>;

/**
 * 'S' is the scheduled case and 'N' the definitive one.
 */
export const EnumDesligamentoProgramadoMotivoDesligamento = enumeracao({
  Programado: ['S', 'Programado'],
  Definitivo: ['N', 'Definitivo'],
});
export type EnumDesligamentoProgramadoMotivoDesligamento = Membro<
  typeof EnumDesligamentoProgramadoMotivoDesligamento
>;

/**
 * Also 'S' and 'N', but with another meaning: here 'N' is non-payment. The compiler accepts a
 * value of the enumeration above in its place, so don't mix them.
 */
export const EnumDesligamentoTecnicoMotivoDesligamento = enumeracao({
  FaltaPagamento: ['N', 'Falta de pagamento'],
  DesligamentoTecnico: ['S', 'Desligamento técnico'],
});
export type EnumDesligamentoTecnicoMotivoDesligamento = Membro<
  typeof EnumDesligamentoTecnicoMotivoDesligamento
>;

/**
 * 0 is a member too and stands first in `valores`, so a picker that must not offer it has to
 * filter it out.
 */
export const EnumLocalCorte = enumeracao({
  NaoUtilizavel: [0, ''],
  Ramal: [1, 'Ramal'],
  Disjuntor: [2, 'Disjuntor'],
  Pontalete: [3, 'Pontalete'],
  CaixaProtecao: [4, 'Caixa de proteção'],
  Medidor: [5, 'Medidor'],
});
export type EnumLocalCorte = Membro<typeof EnumLocalCorte>;

export const EnumMotivosDesligSituacaoUC = enumeracao({
  Suspenso: [1, 'Suspenso'],
  DesligadoPedido: [2, 'Desligado a pedido'],
  Suprimido: [3, 'Suprimido'],
});
export type EnumMotivosDesligSituacaoUC = Membro<typeof EnumMotivosDesligSituacaoUC>;

export const EnumSituacaoReligacao = enumeracao({
  SemReligacao: [0, 'Sem religação'],
  ManterReligado: [1, 'Manter religado'],
  NovaSuspensao: [2, 'Nova suspensão'],
});
export type EnumSituacaoReligacao = Membro<typeof EnumSituacaoReligacao>;

export const EnumSituacaoSuspensao = enumeracao({
  NaoSeAplica: [0, 'Não se aplica'],
  SuspensaoEfetuado: [1, 'Suspensão já efetuada'],
  GerarServico: [2, 'Gerar Serviço'],
});
export type EnumSituacaoSuspensao = Membro<typeof EnumSituacaoSuspensao>;

/**
 * Has the same numbers and labels as EnumMotivosDesligSituacaoUC, so a change to one probably
 * concerns the other.
 */
export const EnumSituacaoUcMotivoDesligamento = enumeracao({
  Suspenso: [1, 'Suspenso'],
  DesligadoPedido: [2, 'Desligado a pedido'],
  Suprimido: [3, 'Suprimido'],
});
export type EnumSituacaoUcMotivoDesligamento = Membro<typeof EnumSituacaoUcMotivoDesligamento>;

/**
 * Three states share one label, so tell them apart by value: the text alone doesn't show whether a
 * suspension is inactive, running or finished.
 */
export const EnumSuspensao = enumeracao({
  Inativo: [0, 'SUSPENSÃO DE FORNECIMENTO'],
  Execucao: [1, 'SUSPENSÃO DE FORNECIMENTO'],
  Concluido: [2, 'SUSPENSÃO DE FORNECIMENTO'],
  Edicao: [3, 'EDIÇÃO'],
});
export type EnumSuspensao = Membro<typeof EnumSuspensao>;
