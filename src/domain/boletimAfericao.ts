/*
 * Stores the meter inspection that goes with a concluded request, spread over four tables. One
 * holds the inspection's number and two flags, one the full data of the meters placed and removed,
 * and two the seals found and the seals left. The classes have no relations to each other here;
 * what they share comes from `RegistroSolicitacao`. Many columns have defaults, so a value of 0,
 * 'N' or 1900-01-01 may only mean that nothing was entered.
 */
import { Entity } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/**
 * The head of the inspection. Its flags are letters with 'N' as the default, so test them against
 * a letter, not for truthiness.
 */
@Entity({ name: 'BOLETIM_AFERICAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class BoletimAfericaoConclusaoSolicitacao extends RegistroSolicitacao {
  @inteiro('NUMERO_AFERICAO', { default: 0 }) numeroAfericao!: number;
  @texto('MEDIDOR_RETIRADO_VISTORIA', 1, { default: 'N' }) medidorRetiradoVistoria!: string;
  @texto('MEDIDOR_INSTALADO_RETIRADA', 1, { default: 'N' }) medidorInstaladoRetirada!: string;
}

/**
 * The meters that the crew removed and placed. "Mg" is the micro-generation meter, "Qh" the one of reactive
 * energy; NP, INT and FP are the readings of the tariff periods.
 */
@Entity({ name: 'BOLETIM_AFERICAO_RESULT_ATENDIMENTO_ENCAMINHAMENTO' })
export class BoletimAfericaoResultSolicitacao extends RegistroSolicitacao {
  /**
   * The default has no time part beyond midnight, unlike the 00:00:01 of `MarcoAtendimento`, so
   * one constant does not match both.
   */
  @data('DATA_COLOCADO', { default: '1900-01-01' }) dataColocado!: Date;
  /**
   * Fifteen digits stay below 9007199254740991, the largest integer up to which a JavaScript
   * number is exact. There is no default, unlike for the other meter numbers, so set it on each
   * new row.
   */
  @decimal('NUMERO_MEDIDOR_COLOCADO', 15, 0) numeroMedidorColocado!: number;
  /**
   * Two characters, as wide as the key of MARCAS_MEDIDOR. This brand and the one of the placed Mg
   * meter have no default, while those of the removed meters do.
   */
  @texto('CODIGO_MARCA_MEDIDOR_COLOCADO', 2, { lista: 'MARCAS_MEDIDOR' }) codigoMarcaMedidorColocado!: string;
  @decimal('LEITURA_COLOCADO', 13, 3, { default: 0 }) leituraColocado!: number;
  @decimal('LEITURA_IRRIG_COLOCADO', 13, 3, { default: 0 }) leituraIrrigColocado!: number;
  @decimal('LEITURA_COLOCADO_NP', 13, 3, { default: 0 }) leituraColocadoNp!: number;
  @decimal('LEITURA_COLOCADO_INT', 13, 3, { default: 0 }) leituraColocadoInt!: number;
  @decimal('LEITURA_MG_COLOCADO_NP', 13, 3, { default: 0 }) leituraMgColocadoNp!: number;
  @decimal('LEITURA_MG_COLOCADO_INT', 13, 3, { default: 0 }) leituraMgColocadoInt!: number;
  /** Of the micro-generation meter, in spite of its name. */
  @decimal('LEITURA_COLOCADO_FP', 13, 3, { default: 0 }) leituraColocadoFp!: number;
  /**
   * Completes `leituraColocadoNp` and `leituraColocadoInt`; the shorter name `leituraColocadoFp`
   * is taken by the Mg meter. The removed meter follows the same pattern.
   */
  @decimal('LEITURA_COLOCADO_CONSUMO_FP', 13, 3, { default: 0 }) leituraColocadoConsumoFp!: number;
  @decimal('NUMERO_MEDIDOR_MG_COLOCADO', 15, 0, { default: 0 }) numeroMedidorMgColocado!: number;
  @texto('CODIGO_MARCA_MEDIDOR_MG_COLOCADO', 2, { lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorMgColocado!: string;
  @decimal('LEITURA_MG_KWH_COLOCADO', 13, 3, { default: 0 }) leituraMgKwhColocado!: number;
  @decimal('LEITURA_MG_IRRIG_COLOCADO', 13, 3, { default: 0 }) leituraMgIrrigColocado!: number;
  @inteiro('CODIGO_MOTIVO_RETIRADA', { default: 0, lista: 'MOTIVO_TROCA_MEDIDOR' })
  codigoMotivoRetirada!: number;
  @inteiro('MEDIDORES_RETIRADOS', { default: 0 }) medidoresRetirados!: number;
  @data('DATA_RETIRADO', { default: '1900-01-01' }) dataRetirado!: Date;
  /**
   * Keeps a whole date for a billing month, and nothing here fixes the day, so compare by year and
   * month.
   */
  @data('MES_FATURAMENTO_TROCA', { default: '1900-01-01' }) mesFaturamento!: Date;
  @inteiro('NUMERO_MEDIDOR_RETIRADO', { default: 0 }) numeroMedidorRetirado!: number;
  @texto('CODIGO_MARCA_MEDIDOR_RETIRADO', 2, { default: '', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorRetirado!: string;
  @decimal('LEITURA_RETIRADO', 13, 3, { default: 0 }) leituraRetirado!: number;
  @decimal('LEITURA_RETIRADO_NP', 13, 3, { default: 0 }) leituraRetiradoNp!: number;
  /**
   * The column puts the period before RETIRADO, whereas the placed meter has
   * LEITURA_MG_COLOCADO_NP. Mind the word order in handwritten SQL.
   */
  @decimal('LEITURA_MG_NP_RETIRADO', 13, 3, { default: 0 }) leituraMgRetiradoNp!: number;
  @decimal('LEITURA_IRRIG_RETIRADO', 13, 3, { default: 0 }) leituraIrrigRetirado!: number;
  @decimal('LEITURA_RETIRADO_INT', 13, 3, { default: 0 }) leituraRetiradoInt!: number;
  @decimal('LEITURA_MG_INT_RETIRADO', 13, 3, { default: 0 }) leituraMgRetiradoInt!: number;
  /** Of the micro-generation meter, in spite of its name. */
  @decimal('LEITURA_RETIRADO_FP', 13, 3, { default: 0 }) leituraRetiradoFp!: number;
  @decimal('LEITURA_RETIRADO_CONSUMO_FP', 13, 3, { default: 0 }) leituraRetiradoConsumoFp!: number;
  @decimal('NUMERO_MEDIDOR_MG_RETIRADO', 15, 0, { default: 0 }) numeroMedidorMgRetirado!: number;
  @texto('CODIGO_MARCA_MEDIDOR_MG_RETIRADO', 2, { default: '', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorMgRetirado!: string;
  @decimal('LEITURA_MG_KWH_RETIRADO', 13, 3, { default: 0 }) leituraMgKwhRetirado!: number;
  @decimal('LEITURA_MG_IRRIG_RETIRADO', 13, 3, { default: 0 }) leituraMgIrrigRetirado!: number;
  @texto('OBSERVACAO', 500, { default: '' }) observacao!: string;
  @texto('USA_TP_TC_CONST', 1, { default: '' }) usaTpTcConst!: string;
  /**
   * One decimal in eight digits allows up to 9999999.9, and a finer fraction does not fit the
   * declared scale.
   */
  @decimal('TP1', 8, 1, { default: 0 }) tp1!: number;
  @decimal('TP2', 8, 1, { default: 0 }) tp2!: number;
  @decimal('TC1', 8, 1, { default: 0 }) tc1!: number;
  @decimal('TC2', 8, 1, { default: 0 }) tc2!: number;
  @decimal('CONSTANTE_MEDIDOR_KWH_INSTA', 10, 5, { default: 0 }) constanteMedidorKwhInsta!: number;
  /**
   * A row stored without a phase reads 'A', so this value alone does not prove that the crew chose
   * it.
   */
  @texto('NOVA_FASE', 3, { default: 'A' }) novaFase!: string;
  /**
   * Starts as 'S', the opposite of the flags that start as 'N': an omitted value counts as yes.
   */
  @texto('NEUTRO_COLOCADO', 1, { default: 'S' }) neutroColocado!: string;
  @decimal('NOVO_DIGITOS_MEDIDOR', 2, 0, { default: 0 }) novoDigitosMedidor!: number;
  /**
   * The default is code 4 of the list, not 0, so an omitted entry looks like a real choice. The
   * same holds for the access condition below.
   */
  @inteiro('CODIGO_ENTRADA_SERVICO_COLOCADO', { default: 4, lista: 'ENTRADA_SERVICO' })
  codigoEntradaServicoColocado!: number;
  @inteiro('CODIGO_CONDICAO_ACESSO_COLOCADO', { default: 4, lista: 'CONDICAO_ACESSO' })
  codigoCondicaoAcessoColocado!: number;
  @inteiro('TENSAO_NOMINAL_COLOCADO', { default: 0, lista: 'TENSAO_FORNEC_COM' })
  tensaoNominalColocado!: number;
  @inteiro('DISJUNTOR_COLOCADO', { default: 0 }) disjuntorColocado!: number;
  /** Number of the supplying transformer. */
  @inteiro('SUBESTACAO_COLOCADO', { default: 0 }) subestagaoColocado!: number;
  @texto('TIPO_MEDIDOR_QH_COLOCADO', 3, { default: '' }) tipoMedidorQhColocado!: string;
  @decimal('NUMERO_MEDIDOR_QH_COLOCADO', 15, 0, { default: 0 }) numeroMedidorQhColocado!: number;
  @texto('CODIGO_MARCA_MEDIDOR_QH_COLOCADO', 2, { default: '', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorQhColocado!: string;
  /**
   * Five decimals in ten digits allow up to 99999.99999; the constants declared with fifteen
   * digits hold larger values.
   */
  @decimal('CONSTANTE_MED_QH_INSTA', 10, 5, { default: 0 }) constanteMedQhInsta!: number;
  @decimal('LEITURA_QH_COLOCADO', 13, 3, { default: 0 }) leituraQhColocado!: number;
  @texto('COBRAR_QH_COLOCADO', 1, { default: 'N' }) cobrarQhColocado!: string;
  @decimal('LKWH_FP_RECOLOCADO', 13, 3, { default: 0 }) lkwhFpRecolocado!: number;
  @decimal('CONSTANTE_KWH_FP_COLOCADO', 15, 5, { default: 0 }) constanteKwhFpColocado!: number;
  @decimal('LKW_NP_RE_COLOCADO', 13, 3, { default: 0 }) lkwNpReColocado!: number;
  @decimal('CONSTANTE_MEDIDOR_MG_COLOCADO', 15, 5, { default: 0 }) constanteMedidorMgColocado!: number;
  @inteiro('DIGITOS_MEDIDOR_MG_COLOCADO', { default: 0 }) digitosMedidorMgColocado!: number;
  @inteiro('SITUACAO_LAUDO_LABORATORIO', { default: 0 }) situacaoLaudoLaboratorio!: number;
  /**
   * The property says removed but the column is MEDIDOR_TROCADO, so searching for one name does
   * not find the other. It is also distinct from `medidorRetiradoVistoria` in the head table.
   */
  @texto('MEDIDOR_TROCADO', undefined, { default: 'N' }) medidorRetirado!: string;
  @texto('NOVO_MEDIDOR_INSTALADO_RETIRADA', undefined, { default: 'N' })
  novoMedidorInstaladoRetirada!: string;
}

abstract class LacreAfericao extends RegistroSolicitacao {
  @inteiro('CODIGO_LOCAL', { default: 0, lista: 'LOCAL_LACRES' }) codigoLocal!: number;
  @inteiro('CODIGO_UC', { default: 0 }) codigoUc!: number;
  /**
   * Kept as text, so leading zeros count: '00123' and '123' are two different seals.
   */
  @texto('LACRE', 12, { default: '' }) lacre!: string;
}

/**
 * Seals that were in place. No column tells found from left, so the class chosen for saving is the
 * only mark of it.
 */
@Entity({ name: 'BOLETIM_AFERICAO_LACRE_ENCONTRADO_ATENDIMENTO_ENCAMINHAMENTO' })
export class BoletimAfericaoLacreEncontradoSolicitacao extends LacreAfericao {}

/**
 * Seals that the crew put on. A change to the columns of `LacreAfericao` needs a migration for
 * this table and for the one above.
 */
@Entity({ name: 'BOLETIM_AFERICAO_LACRE_DEIXADO_ATENDIMENTO_ENCAMINHAMENTO' })
export class BoletimAfericaoLacreDeixadoSolicitacao extends LacreAfericao {}
