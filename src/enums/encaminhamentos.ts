/*
 * Defines the codes that follow a request sent out to a crew: the actions taken on it, its status,
 * the stage of the work and the marks left on arrival, start and departure. Action, status and
 * stage are numbered independently, so a number means nothing without its enumeration.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * Numbers start at 1, so 0 is no action here.
 */
export const EnumAcaoAtualizacaoEncaminhamento = enumeracao({
  AceiteDeSolicitacao: [1, 'Aceite'],
  RecusaDeSolicitacao: [2, 'Recusa'],
  DesistenciaDeSolicitacao: [3, 'Desistência'],
  CancelamentoDeSolicitacao: [4, 'Cancelamento'],
  AtualizacaoDeExecucao: [5, 'Atualização de execução'],
  ConclusaoDeSolicitacao: [6, 'Conclusão de solicitação'],
  EstornoDeExecucao: [7, 'Estorno de execução'],
  ResgateSolicitacao: [8, 'Resgate'],
  SaidaLocal: [9, 'Saída do Local'],
});
export type EnumAcaoAtualizacaoEncaminhamento = Membro<typeof EnumAcaoAtualizacaoEncaminhamento>;

/**
 * Shares names with the enumeration above but not numbers: cancelling is 1 here and 4 there, and
 * `ResgateSolicitacao` is 2 here and 8 there. Convert by name, never by value.
 */
export const EnumAcaoEncaminhamento = enumeracao({
  EncaminhamentoDeSolicitacao: [0, 'Encaminhamento'],
  CancelamentoDeSolicitacao: [1, 'Cancelamento'],
  ResgateSolicitacao: [2, 'Resgate'],
});
export type EnumAcaoEncaminhamento = Membro<typeof EnumAcaoEncaminhamento>;

export const EnumDestaqueSolicitacao = enumeracao({
  Processo: [1, 'Processo'],
  Endereco: [2, 'Endereço'],
  UC: [3, 'UC'],
});
export type EnumDestaqueSolicitacao = Membro<typeof EnumDestaqueSolicitacao>;

/**
 * The numbers rise in the order of the work, from pending through travel and execution to the
 * return and the end. A new stage in between would break that order or shift stored values.
 */
export const EnumEtapaEncaminhamento = enumeracao({
  Pendente: [0, 'Pendente'],
  Deslocamento: [1, 'Deslocamento'],
  Execucao: [2, 'Execução'],
  Retorno: [3, 'Retornando para a empresa'],
  Concluida: [4, 'Concluída'],
});
export type EnumEtapaEncaminhamento = Membro<typeof EnumEtapaEncaminhamento>;

/** Minutes between two alerts, except for the first two: 1 plays once and 2 repeats every minute. */
export const EnumFrequenciaSom = enumeracao({
  ApenasUmaVez: [1, 'Apenas uma vez'],
  CadaUmMinuto: [2, 'A cada um minuto'],
  CadaCincoMinutos: [5, 'A cada cinco minutos'],
  CadaDezMinutos: [10, 'A cada dez minutos'],
  CadaQuinzeMinutos: [15, 'A cada quinze minutos'],
});
export type EnumFrequenciaSom = Membro<typeof EnumFrequenciaSom>;

/**
 * Not the stage of the work: 1 is accepted here, but travelling in EnumEtapaEncaminhamento. Only
 * 0, pending, and 4, concluded, agree.
 */
export const EnumSituacaoEncaminhamento = enumeracao({
  Pendente: [0, 'Pendente'],
  Aceito: [1, 'Aceito'],
  Recusado: [2, 'Recusado'],
  DesistenciaNaUM: [3, 'Desistência na UM'],
  Concluida: [4, 'Concluída'],
  Cancelada: [5, 'Cancelada'],
  Resgatada: [6, 'Resgatada'],
});
export type EnumSituacaoEncaminhamento = Membro<typeof EnumSituacaoEncaminhamento>;

/** The time up to the deadline is divided into as many equal parts as there are members. */
export const EnumSituacaoPeriodoExecucao = enumeracao({
  Normal: [0, 'Normal'],
  Proximo: [1, 'Alerta'],
  Perigo: [2, 'Perigo'],
  PeriodoExcedido: [3, 'Periodo excedido'],
});
export type EnumSituacaoPeriodoExecucao = Membro<typeof EnumSituacaoPeriodoExecucao>;

/**
 * Arrival, start of service and departure each have their own enumeration with the same three
 * numbers. The compiler treats them as interchangeable, so a mix-up goes unnoticed.
 */
export const EnumStatusChegadaLocal = enumeracao({
  Ativo: [0, 'Ativo'],
  Estornado: [1, 'Estornado'],
  Cancelado: [2, 'Cancelado'],
});
export type EnumStatusChegadaLocal = Membro<typeof EnumStatusChegadaLocal>;

export const EnumStatusInicioAtendimento = enumeracao({
  Ativo: [0, 'Ativo'],
  Estornado: [1, 'Estornado'],
  Cancelado: [2, 'Cancelado'],
});
export type EnumStatusInicioAtendimento = Membro<typeof EnumStatusInicioAtendimento>;

export const EnumStatusSaidaLocal = enumeracao({
  Ativo: [0, 'Ativo'],
  Estornado: [1, 'Estornado'],
  Cancelado: [2, 'Cancelado'],
});
export type EnumStatusSaidaLocal = Membro<typeof EnumStatusSaidaLocal>;
