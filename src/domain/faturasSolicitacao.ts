/*
 * Maps two lists of bills that belong to a request: the billing history with its consumption and
 * readings, and the unpaid bills with what is needed to pay them. The two are tied only by equal
 * values of codigoFatura, with no relation declared, so the caller has to match them. Amounts,
 * dates and texts have defaults, while the bill code has none and must be supplied.
 */
import { Entity } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';

import { ItemSolicitacao } from './registroSolicitacao';

/**
 * A month of the consumer unit's billing history. The white tariff has three posts: off-peak (FP),
 * intermediate (INT) and peak (NP).
 */
@Entity({ name: 'SOLICITACOES_FATURAS' })
export class FaturaSolicitacao extends ItemSolicitacao {
  /**
   * A month is kept as a full date. The default is 1 January 1900 and not null, so a missing month
   * has to be recognised by that date.
   */
  @data('ANO_MES', { default: '1900-01-01' }) anoMes!: Date;
  @inteiro('CODIGO_FATURA') codigoFatura!: number;
  @data('VENCIMENTO', { default: '1900-01-01' }) vencimento!: Date;
  @decimal('VALOR_TOTAL', 18, 2, { default: 0 }) valorTotal!: number;
  /** The reminder sent for this bill; 0 when none was. */
  @inteiro('NUMERO_REAVISO', { default: 0 }) numeroReaviso!: number;
  /**
   * Billed consumption is kept as one figure, one for each post of the white tariff, and one for
   * the conventional tariff. The columns default to 0, so 0 may mean that a figure was not given.
   */
  @decimal('CONSUMO_FATURADO', 9, 0, { default: 0 }) consumoFaturado!: number;
  @decimal('CONSUMO_FAT_BRANCA_FP', 9, 0, { default: 0 }) consumoFatBrancaFp!: number;
  @decimal('CONSUMO_FAT_BRANCA_INT', 9, 0, { default: 0 }) consumoFatBrancaInt!: number;
  @decimal('CONSUMO_FAT_BRANCA_NP', 9, 0, { default: 0 }) consumoFatBrancaNp!: number;
  @decimal('CONSUMO_FAT_CONVENCIONAL', 9, 0, { default: 0 }) consumoFatConvencional!: number;
  /**
   * Readings keep three decimal places, where consumption keeps none.
   */
  @decimal('LEITURA_INFORMADA', 13, 3, { default: 0 }) leituraInformada!: number;
  @decimal('LEITURA_LIDA', 13, 3, { default: 0 }) leituraLida!: number;
  @decimal('LEITURA_LIDA_BRANCA_FP', 13, 3, { default: 0 }) leituraLidaBrancaFp!: number;
  @decimal('LEITURA_LIDA_BRANCA_INT', 13, 3, { default: 0 }) leituraLidaBrancaInt!: number;
  @decimal('LEITURA_LIDA_BRANCA_NP', 13, 3, { default: 0 }) leituraLidaBrancaNp!: number;
  /**
   * Repeats the same split as the billed consumption, so a change to the posts concerns both
   * groups and the readings.
   */
  @decimal('KWH_REAL', 9, 0, { default: 0 }) kwhReal!: number;
  @decimal('KWH_REAL_BRANCA_FP', 9, 0, { default: 0 }) kwhRealBrancaFp!: number;
  @decimal('KWH_REAL_BRANCA_INT', 9, 0, { default: 0 }) kwhRealBrancaInt!: number;
  @decimal('KWH_REAL_BRANCA_NP', 9, 0, { default: 0 }) kwhRealBrancaNp!: number;
  @decimal('KWH_REAL_CONVENCIONAL', 9, 0, { default: 0 }) kwhRealConvencional!: number;
}

/** An unpaid bill; its `codigoFatura` finds it in the history. */
@Entity({ name: 'SOLICITACOES_FATURAS_ABERTAS' })
export class FaturaAbertaSolicitacao extends ItemSolicitacao {
  @data('ANO_MES', { default: '1900-01-01' }) anoMes!: Date;
  /**
   * Carries the same code as the bill's row in the history, and has no default.
   */
  @inteiro('CODIGO_FATURA') codigoFatura!: number;
  /**
   * Kept as text because a JavaScript number is exact only to about 15 digits and would drop
   * leading zeros.
   */
  @texto('BARRA', 44, { default: '' }) barra!: string;
  @texto('LEGENDA1', 14, { default: '' }) legenda1!: string;
  @texto('LEGENDA2', 14, { default: '' }) legenda2!: string;
  @texto('LEGENDA3', 14, { default: '' }) legenda3!: string;
  @texto('LEGENDA4', 14, { default: '' }) legenda4!: string;
  @texto('LINHA_DIGITAVEL', 64, { default: '' }) linhaDigitavel!: string;
  @inteiro('NUMERO_FISCAL', { default: 0 }) numeroFiscal!: number;
  @decimal('VALOR_TOTAL', 15, 2, { default: 0 }) valorTotal!: number;
  @data('VENCIMENTO', { default: '1900-01-01' }) vencimento!: Date;
}
