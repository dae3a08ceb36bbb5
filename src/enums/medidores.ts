/*
 * Defines the codes for meters: how readings are entered and charged, which meters were removed,
 * why and how a meter is tested or exchanged, and how reactive energy is measured. Some
 * enumerations carry a server letter beside a numeric value; others use the letter itself as the
 * value.
 */
import { enumeracao, type Membro } from './enumeracao';

/**
 * The server's 'N' and 'S' become 0 and 1 through `daLetra`.
 */
export const EnumCobrarQh = enumeracao({
  NaoFatura: [0, 'Não fatura', 'N'],
  Fatura: [1, 'Fatura', 'S'],
});
export type EnumCobrarQh = Membro<typeof EnumCobrarQh>;

/**
 * Three answers, not a yes or no: 1 asks for confirmation and only 2 is a plain yes, so a truth
 * test would merge the two.
 */
export const EnumExigeLeituraMedidorDisjuntor = enumeracao({
  Nao: [0, 'Não'],
  SolicitarConfirmacao: [1, 'Solicitar confirmação'],
  Sim: [2, 'Sim'],
});
export type EnumExigeLeituraMedidorDisjuntor = Membro<typeof EnumExigeLeituraMedidorDisjuntor>;

export const EnumLancamento = enumeracao({
  Leitura: [0, 'Leitura', 'L'],
  Quantidade: [1, 'Quantidade', 'Q'],
});
export type EnumLancamento = Membro<typeof EnumLancamento>;

/**
 * Same numbers and labels as EnumLancamento but no letters, so `letra` gives undefined here.
 */
export const EnumLancamentoLeitura = enumeracao({
  Leitura: [0, 'Leitura'],
  Quantidade: [1, 'Quantidade'],
});
export type EnumLancamentoLeitura = Membro<typeof EnumLancamentoLeitura>;

/**
 * These aren't flags to be added: both meters together are 9, whereas 1 + 2 = 3 is no member.
 */
export const EnumMedidoresRetirados = enumeracao({
  NaoInformado: [0, 'Não Informado'],
  MedidorConsumo: [1, 'Medidor de consumo'],
  MedidorGeracao: [2, 'Medidor de geração'],
  Ambos: [9, 'Ambos'],
});
export type EnumMedidoresRetirados = Membro<typeof EnumMedidoresRetirados>;

export const EnumMotivoBoletimAfericaoTipo = enumeracao({
  PorDeficienciaDoMedidor: ['D', 'Por deficiência do medidor'],
  OutrosMotivos: ['O', 'Outros motivos'],
  AlteracaoDeCarga: ['A', 'Alteração de carga'],
});
export type EnumMotivoBoletimAfericaoTipo = Membro<typeof EnumMotivoBoletimAfericaoTipo>;

/**
 * Five of the seven operations are meter exchanges: 2, 4, 5, 6 and 7. A test for an exchange that
 * looks only at 2 misses the other four.
 */
export const EnumOperacaoBoletimAfericao = enumeracao({
  Afericao: [1, 'Aferição'],
  TrocaDeMedicao: [2, 'Troca de medição'],
  Inspecao: [3, 'Inspeção'],
  TrocaDeMedicaoZEL: [4, 'Troca de medição - ZEL'],
  TrocaDeMedicaoInterno: [5, 'Troca de medição - Interno'],
  TrocaDeMedicaoPorIrregularidade: [6, 'Troca de medição - Por irregularidade'],
  TrocaDeMedicaoPorModalidadeTarifaria: [7, 'Troca de medição - Por modalidade tarifaria'],
});
export type EnumOperacaoBoletimAfericao = Membro<typeof EnumOperacaoBoletimAfericao>;

/**
 * A single blank is a real code here, for no reactive metering. Trimming the value before the
 * lookup would lose it.
 */
export const EnumPedidoLigacaoTipoMedQh = enumeracao({
  ComMedidorEletrReativaEmBt: ['B', 'Com medidor eletr. reativa em BT'],
  SemMedidorReativaEmBt: ['N', 'Sem medidor reativa em BT'],
  MecanicoEmAt: ['M', 'Mecânico em AT'],
  EletronicoEmAt: ['E', 'Eletrônico em AT'],
  SemMedReativa: [' ', 'Sem med reativa'],
  EletronicoEmAtUfer: ['U', 'Eletrônico em AT (UFER)'],
  ComMedidorMecanReativaEmBt: ['C', 'Com medidor mecân. reativa em BT'],
});
export type EnumPedidoLigacaoTipoMedQh = Membro<typeof EnumPedidoLigacaoTipoMedQh>;

/** The code 'Sem' is the one the server knows here; connection requests have 'N' in its place. */
export const EnumTipoMedQh = enumeracao({
  ComMedidorEletrReativaEmBt: ['B', 'Com medidor eletr. reativa em BT'],
  SemMedidorReativaEmBt: ['Sem', 'Sem medidor reativa em BT'],
  MecanicoEmAt: ['M', 'Mecânico em AT'],
  EletronicoEmAt: ['E', 'Eletrônico em AT'],
  SemMedReativa: [' ', 'Sem med reativa'],
  EletronicoEmAtUfer: ['U', 'Eletrônico em AT (UFER)'],
  ComMedidorMecanReativaEmBt: ['C', 'Com medidor mecân. reativa em BT'],
});
export type EnumTipoMedQh = Membro<typeof EnumTipoMedQh>;
