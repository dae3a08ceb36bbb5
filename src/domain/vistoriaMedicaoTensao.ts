/*
 * Maps the outcome of a voltage complaint visit to five tables: the supply as surveyed, the
 * readings, the checklist, its services and the closing analysis. Each class only adds columns to
 * RegistroSolicitacao, and none declares a relation to another. The tie visible in the columns is
 * codigoChecklist, which checklist entries and services share. Codes declared with a `lista` are
 * numbers that name the list they belong to.
 */
import { Entity } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** The survey of the supply. */
@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_VISTORIA_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoVistoriaSolicitacao extends RegistroSolicitacao {
  @decimal('TENSAO_BASE', 15, 2) tensaoBase!: number;
  /**
   * The id of a range, not a voltage: EnumFaixaTensao has 4 for 'TN <= 1kV (220/127)'. The voltage
   * itself belongs in tensaoBase.
   */
  @inteiro('FAIXA_TENSAO', { lista: 'MTFAIXAS_TENSAO' }) faixaTensao!: number;
  @inteiro('CODIGO_FUNCIONARIO', { lista: 'FUNCIONARIOS' }) codigoFuncionario!: number;
  @texto('TIPO_LIGACAO', 1) tipoLigacao!: string;
  @inteiro('CODIGO_EQUIPE', { lista: 'EQUIPES' }) codigoEquipe!: number;
  /**
   * Text, while the values of EnumTipoFornecimento are numbers, so a member can't be assigned here
   * directly; its `letra` table gives 'B', 'M' or 'A'.
   */
  @texto('TIPO_FORNECIMENTO', 1) tipoFornecimento!: string;
  /**
   * Three characters fit the longest code of EnumFase, 'ABC'.
   */
  @texto('FASE_UC', 3) faseUc!: string;
  @texto('CLASSIFICACAO', 1) classificacao!: string;
  @texto('TIPO_RAMAL', 1) tipoRamal!: string;
  @texto('TIPO_CONDUTOR', 1) tipoCondutor!: string;
  @decimal('COMPRIMENTO_CONDUTOR', 15, 2) comprimentoCondutor!: number;
  @decimal('BITOLA_CONDUTOR', 15, 2) bitolaCondutor!: number;
}

/** One voltage reading. */
@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_MEDICAO_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoMedicaoSolicitacao extends RegistroSolicitacao {
  @inteiro('CODIGO_SEQUENCIAL') codigoSequencial!: number;
  /**
   * The default 1900-01-01 takes the place of a missing date, so compare with that day instead of
   * testing for null.
   */
  @data('DATA_HORA_MEDICAO', { default: '1900-01-01' }) dataMedicao!: Date;
  @texto('TIPO_MEDICAO', 1) tipoMedicao!: string;
  @decimal('FASE_A', 15, 2) faseA!: number;
  @decimal('FASE_B', 15, 2) faseB!: number;
  @decimal('FASE_C', 15, 2) faseC!: number;
  @texto('CARGA', 1) carga!: string;
  /**
   * Voltages between two phases, kept apart from the single-phase ones above because neither set
   * replaces the other: in a balanced three-phase supply, 127 on each phase goes with about 220
   * between phases.
   */
  @decimal('FASE_AB', 15, 2) faseAB!: number;
  @decimal('FASE_AC', 15, 2) faseAC!: number;
  @decimal('FASE_BC', 15, 2) faseBC!: number;
}

/** The state in which the crew found and left one inspection item. */
@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_CHECK_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoCheckSolicitacao extends RegistroSolicitacao {
  @inteiro('CODIGO_CHECKLIST', { lista: 'MTCHECK_LIST' }) codigoChecklist!: number;
  @texto('SITUACAO_ENCONTRADO', 1) situacaoEncontrado!: string;
  @texto('SITUACAO_DEIXADO', 1) situacaoDeixado!: string;
}

/** One service of an inspection item. */
@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_MEDICAO_SERVICO_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoServicoSolicitacao extends RegistroSolicitacao {
  /**
   * Repeats the item's code so that a service can be matched to its checklist entry. Services of
   * the same item differ by sequencial.
   */
  @inteiro('CODIGO_CHECKLIST', { lista: 'MTCHECK_LIST' }) codigoChecklist!: number;
  /** Key of the service, not a running number. */
  @inteiro('SEQUENCIAL') sequencial!: number;
  @texto('EXECUTADO', 1) executado!: string;
}

/** The analysis of the complaint and its conclusion. */
@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_DADOS_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoDadosSolicitacao extends RegistroSolicitacao {
  @texto('SITUACAO_TENSAO', 1) situacaoTensao!: string;
  @data('DATA_SOLUCAO', { default: '1900-01-01' }) dataSolucao!: Date;
  @texto('ANALISE', 1) analise!: string;
  @texto('GERAR_PLANO', 1) gerarPlano!: string;
  /**
   * An integer, unlike the readings with their two decimals: 219.87 can't be kept here exactly.
   */
  @inteiro('TENSAO_VISTORIA') tensaoVistoria!: number;
  @data('DATA_ANALISE', { default: '1900-01-01' }) dataAnalise!: Date;
  @texto('ANALISE_COM', 1) analiseCom!: string;
  @data('DATA_ENCERRAMENTO', { default: '1900-01-01' }) dataEncerramento!: Date;
  @texto('SOFREU_NORMALIZACAO', 1) sofreuNormalizacao!: string;
  @texto('OBSERVACAO', 4000) observacao!: string;
  @texto('PROVIDENCIAS', 4000) providencias!: string;
}
