/*
 * Holds the coded outcomes and reasons of inspections as separate tables, each with a type of the
 * same name derived from it. Codes are numbers; five of the tables add a letter in third place,
 * and the same letter has different meanings from table to table.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * The letters are not initials throughout: A stands for not yet analysed and N for Improcedente.
 * Two entries count as well-founded, P and R, so a test for Procedente alone leaves out the
 * regularised case.
 */
export const EnumAnaliseSituacaoVistoria = enumeracao({
  NaoAnalisado: [0, 'Não analisado', 'A'],
  Procedente: [1, 'Procedente', 'P'],
  Improcedente: [2, 'Improcedente', 'N'],
  ProcedenteRegularizado: [3, 'Procedente regularizado', 'R'],
});
export type EnumAnaliseSituacaoVistoria = Membro<typeof EnumAnaliseSituacaoVistoria>;

export const EnumClasseGeracao = enumeracao({
  TipoI: [1, 'Tipo 1'],
  TipoII: [2, 'Tipo 2'],
});
export type EnumClasseGeracao = Membro<typeof EnumClasseGeracao>;

export const EnumFormaEnergizacaoCarga = enumeracao({
  SemReforma: [0, 'Sem reforma'],
  Direta: [1, 'Direta'],
  EmPadraoProvisorio: [2, 'Em padrão provisório'],
  SemEnergia: [3, 'Sem energia'],
});
export type EnumFormaEnergizacaoCarga = Membro<typeof EnumFormaEnergizacaoCarga>;

/**
 * Numbers and labels equal those of `EnumItemVistoriaSituacao`, but the letters don't. N means not
 * informed here and inadequate there, so a letter read with the wrong table yields a wrong finding
 * without any error.
 */
export const EnumItemVistoriaMedicaoTensaoSituacao = enumeracao({
  Adequado: [0, 'Adequado', 'A'],
  Inadequado: [1, 'Inadequado', 'I'],
  NaoInformado: [2, 'Não Informado', 'N'],
});
export type EnumItemVistoriaMedicaoTensaoSituacao = Membro<typeof EnumItemVistoriaMedicaoTensaoSituacao>;

/**
 * Here the letters answer yes or no, S for adequate and N for inadequate, with X for not informed.
 */
export const EnumItemVistoriaSituacao = enumeracao({
  Adequado: [0, 'Adequado', 'S'],
  Inadequado: [1, 'Inadequado', 'N'],
  NaoInformado: [2, 'Não Informado', 'X'],
});
export type EnumItemVistoriaSituacao = Membro<typeof EnumItemVistoriaSituacao>;

export const EnumNecessidadeCarga = enumeracao({
  OrcamentoParaObra: [0, 'Orçamento para obra'],
  ReformaPadraoAtual: [1, 'Reforma do padrão atual'],
  TrocaDoMedidor: [2, 'Troca de medidor'],
});
export type EnumNecessidadeCarga = Membro<typeof EnumNecessidadeCarga>;

export const EnumOrigemMedicaoTensao = enumeracao({
  Amostral: [0, 'Amostral (sorteio)'],
  Eventual: [1, 'Eventual (reclamação)'],
  Empresa: [2, 'Empresa'],
});
export type EnumOrigemMedicaoTensao = Membro<typeof EnumOrigemMedicaoTensao>;

/**
 * The codes 4 and 5 are not in use: the list goes from 3 to 6. Don't derive a code from the
 * position; the fifth entry is 6, not 5.
 */
export const EnumRazaoVistoriaUC = enumeracao({
  Avulsa: [0, 'Avulsa'],
  DeficienciaTecnica: [1, 'Deficiência técnica'],
  ImpedimentoAcesso: [2, 'Impedimento de acesso'],
  AlteracaoCarga: [3, 'Alteração carga'],
  SuspensaoDeFornecimento: [6, 'Suspensão de fornecimento'],
  LigacaoDeMicrogeracao: [7, 'Ligação de microgeração'],
  IrregularidadeDeConsumo: [8, 'Irregularidade de consumo'],
  IrregularidadeDeConsumoPericiaTecnica: [9, 'Irregularidade de consumo (Pericia técnica)'],
  ServicoDeAtendimento: [10, 'Serviço de atendimento'],
});
export type EnumRazaoVistoriaUC = Membro<typeof EnumRazaoVistoriaUC>;

/**
 * Starts at 1, while `EnumNecessidadeCarga` starts at 0, so the two can't share an index.
 */
export const EnumResultadoCarga = enumeracao({
  NecessidadeDe: [1, 'Necessidade de'],
  NenhumaAcaoNecessaria: [2, 'Nenhuma ação necessária'],
  ReprovarVistoria: [3, 'Reprovar vistoria'],
});
export type EnumResultadoCarga = Membro<typeof EnumResultadoCarga>;

/**
 * Codes 2 and 3 both mean not regularised and differ in what follows, so "not regularised" is a
 * test for either of them. Aguardando, 0, is neither outcome.
 */
export const EnumResultadoImpedimentoAcesso = enumeracao({
  Aguardando: [0, 'Aguardando'],
  Regularizado: [1, 'Regularizado'],
  ConcederNovoPrazo: [2, 'Não Regularizado - Conceder Novo Prazo'],
  GerarSuspensao: [3, 'Não Regularizado - Gerar Desligamento'],
});
export type EnumResultadoImpedimentoAcesso = Membro<typeof EnumResultadoImpedimentoAcesso>;

export const EnumTensao = enumeracao({
  Normal: [0, 'Normal', 'N'],
  Oscilando: [1, 'Oscilando', 'O'],
});
export type EnumTensao = Membro<typeof EnumTensao>;

/**
 * N is Normalizacao here but Normal in `EnumTensao`.
 */
export const EnumTipoMedicao = enumeracao({
  Inspecao: [0, 'Inspeção', 'I'],
  Normalizacao: [1, 'Normalização', 'N'],
});
export type EnumTipoMedicao = Membro<typeof EnumTipoMedicao>;
