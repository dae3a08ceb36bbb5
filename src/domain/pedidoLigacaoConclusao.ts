/*
 * Maps what the crew did for a connection: the connection itself, the metering and the drop. The
 * three parts share one row, and each has its own date that tells when it was saved, so a later
 * step has to update the row that an earlier one created and leave the other parts' columns as
 * they are. The columns up to the distance have defaults, while the cable columns after it have
 * none.
 */
import { Entity } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** The connection that the crew made or refused: one row, which three steps fill one after the other. */
@Entity({ name: 'PEDIDO_LIGACAO_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class PedidoLigacaoConclusaoSolicitacao extends RegistroSolicitacao {
  @inteiro('ENTRADA_SERVICO', { default: 1, lista: 'ENTRADA_SERVICO' }) entradaServico!: number;
  @inteiro('TENSAO_NOMINAL', { default: 0, lista: 'TENSAO_FORNEC_COM' }) tensaoNominal!: number;
  @inteiro('CODIGO_CONJUNTO', { default: 0, lista: 'CONJUNTOS' }) codigoConjunto!: number;
  @inteiro('CODIGO_ITRANSFOR', { default: 0 }) codigoITransfor!: number;
  @inteiro('CODIGO_TIPO_CONDUTOR', { default: 0, lista: 'TIPOCONDUTOR' }) codigoTipoCondutor!: number;
  @inteiro('CODIGO_REGIAO_ITRANSFOR', { default: 0, lista: 'REGIAO' }) codigoRegiaoITransfor!: number;
  @inteiro('TOMADA_ENERGIA', { default: 0 }) tomadaEnergia!: number;
  @texto('FASE', 3, { default: 'A' }) fase!: string;
  @inteiro('NR_MEDIDOR_KWH', { default: 0 }) nrMedidorKwh!: number;
  /**
   * The default is one space, not an empty text, so trim before testing for a missing brand; the
   * QH brand follows the same rule.
   */
  @texto('CODIGO_MARCA_MEDIDOR_KWH', 2, { default: ' ', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorKwh!: string;
  @texto('CODIGO_MARCA_MEDIDOR_QH', 2, { default: ' ', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaMedidorQh!: string;
  /**
   * Thirteen digits with five after the point leave eight before it, so the largest value declared
   * is 99999999.99999.
   */
  @decimal('CONSTANTE_KWH', 13, 5, { default: 0 }) constanteKwh!: number;
  @decimal('LEITURA_ATUAL_KWH', 13, 3, { default: 0 }) leituraAtualKwh!: number;
  @inteiro('DIGITOS_MEDIDOR', { default: 0 }) digitosMedidor!: number;
  @inteiro('CONDICAO_ACESSO', { default: 1, lista: 'CONDICAO_ACESSO' }) condicaoAcesso!: number;
  @decimal('KVA_DISPONIVEL', 15, 3, { default: 0 }) kvaDisponivel!: number;
  @inteiro('DISJUNTOR', { default: 0 }) disjuntor!: number;
  /**
   * A new row starts with S here and 0 in `situacaoLigacao`, which reads as a connection made; a
   * refusal has to set its own values and can't rely on the defaults.
   */
  @texto('LIGADO', 1, { default: 'S' }) ligado!: string;
  @inteiro('CODIGO_TIPOESPECIAL', { default: 0 }) codigoTipoEspecial!: number;
  @inteiro('RAMAL', { default: 0 }) ramal!: number;
  @inteiro('CHAVE', { default: 0 }) chave!: number;
  @texto('TIPO_MED_QH', 1, { default: ' ' }) tipoMedQh!: string;
  /**
   * It has the same three decimals as the current reading, so the two can be compared without
   * rounding either.
   */
  @decimal('LEITURA_ANTERIOR_KWH', 13, 3, { default: 0 }) leituraAnteriorKwh!: number;
  @data('DT_LIGACAO_KWH', { default: '1900-01-01' }) dtLigacaoKwh!: Date;
  @texto('TIPO_LEITURA_KWH', 1, { default: 'L' }) tipoLeituraKwh!: string;
  /**
   * The QH meter repeats the number, constant and readings of the kWh meter; a save that leaves
   * them out stores 0 in them.
   */
  @inteiro('NR_MEDIDOR_QH', { default: 0 }) nrMedidorQh!: number;
  @decimal('CONSTANTE_QH', 13, 5, { default: 0 }) constanteQh!: number;
  @decimal('LEITURA_ATUAL_QH', 13, 3, { default: 0 }) leituraAtualQh!: number;
  @decimal('LEITURA_ANTERIOR_QH', 13, 3, { default: 0 }) leituraAnteriorQh!: number;
  @texto('COBRAR_QH', 1, { default: 'N' }) cobrarQh!: string;
  @texto('AVISO_DESL_PROGRAMADO', 1, { default: 'N' }) avisoDeslProgramado!: string;
  @texto('OBSERVACAO', 255, { default: ' ' }) observacao!: string;
  @data('DATA_REPROVACAO', { default: '1900-01-01' }) dataReprovacao!: Date;
  @texto('ENVIAR_SPOOL', 1, { default: 'N' }) enviarSpool!: string;
  /**
   * Nine digits with three decimals allow up to 999999.999 here, and the ten digits of Y allow up
   * to 9999999.999.
   */
  @decimal('COORDENADAX', 9, 3, { default: 0 }) coordenadaX!: number;
  @decimal('COORDENADAY', 10, 3, { default: 0 }) coordenadaY!: number;
  /** 1 when the connection was refused. */
  @inteiro('SITUACAO_LIGACAO', { default: 0 }) situacaoLigacao!: number;
  @inteiro('CODIGO_MOTIVO_DESLIG_UC', { default: 0, lista: 'MOTIVO_DESLIGAMENTO' })
  codigoMotivoDesligUc!: number;
  @inteiro('CODIGO_PONTOSC', { default: 0 }) codigoPontosc!: number;
  /** Latitude of the derivation point; Y holds its longitude. */
  @decimal('COORDENADAX_PONTOSC', 9, 3, { default: 0 }) coordenadaXPontosc!: number;
  @decimal('COORDENADAY_PONTOSC', 10, 3, { default: 0 }) coordenadaYPontosc!: number;
  @decimal('LATITUDE_PONTOSC', 17, 3, { default: 0 }) latitudePontosc!: number;
  @decimal('LONGITUDE_PONTOSC', 17, 3, { default: 0 }) longitudePontosc!: number;
  @decimal('COORDENADAX_LIGACAO', 9, 3, { default: 0 }) coordenadaXLigacao!: number;
  @decimal('COORDENADAY_LIGACAO', 9, 3, { default: 0 }) coordenadaYLigacao!: number;
  /** The same place in degrees, by which the drop is measured. It isn't sent. */
  @decimal('LATITUDE_LIGACAO', 9, 3, { default: 0 }) latitudeLigacao!: number;
  @decimal('LONGITUDE_LIGACAO', 9, 3, { default: 0 }) longitudeLigacao!: number;
  @decimal('DISTANCIA', 15, 2, { default: 0 }) distancia!: number;
  /**
   * From here on the cable columns name list entries and have no default, so the save that inserts
   * the row can't count on the database to fill them, even if the drop is recorded in a later
   * step.
   */
  @texto('CODIGO_FORMACAO_CABO', undefined, { lista: 'FORMACAO_CABO' }) codigoFormacaoCabo!: string;
  @texto('DISPOSICAO', undefined, { lista: 'DISPOSICAO_CABO' }) disposicao!: string;
  @texto('CODIGO_BITOLA_FASE', undefined, { lista: 'BITOLA_CABO' }) codigoBitolaFase!: string;
  @texto('CODIGO_MATERIAL_CABO_FASE', undefined, { lista: 'MATERIAL_CABO' }) codigoMaterialCaboFase!: string;
  @inteiro('ISOLACAO_FASE', { lista: 'ISOLACAO_CABO' }) isolacaoFase!: number;
  @texto('CODIGO_BITOLA_NEUTRO', undefined, { lista: 'BITOLA_CABO' }) codigoBitolaNeutro!: string;
  @texto('CODIGO_MATERIAL_NEUTRO', undefined, { lista: 'MATERIAL_CABO' }) codigoMaterialNeutro!: string;
  @inteiro('ISOLACAO_NEUTRO', { lista: 'ISOLACAO_CABO' }) isolacaoNeutro!: number;
  /** The moments at which the three steps were saved; null before. */
  @data('DATA_LIGACAO', { nullable: true, default: '1900-01-01' }) dataLigacao!: Date | null;
  /**
   * A step not yet done has to be written as null explicitly: a date left out of the insert
   * becomes 1900-01-01 and would look like a saved step.
   */
  @data('DATA_MEDICAO', { nullable: true, default: '1900-01-01' }) dataMedicao!: Date | null;
  @data('DATA_RAMAL', { nullable: true, default: '1900-01-01' }) dataRamal!: Date | null;
  @inteiro('CODIGO_FAIXA', { lista: 'FAIXA_TENSAO' }) codigoFaixa!: number;
  @decimal('DISTANCA_RAMAL_UC', 15, 2) distanciaRamalUc!: number;
  /**
   * Kept apart from `fase`, so changing one doesn't change the other.
   */
  @texto('FASE_RAMAL', 3) faseRamal!: string;
  @inteiro('POSICAO') posicao!: number;
  @texto('CODIGO_PROPRIETARIO', undefined, { lista: 'PROPRIETARIOS' }) codigoProprietario!: string;
  @inteiro('CODIGO_UC') codigoUc!: number;
  @texto('MEDIDO_EM_BAIXA') medidoEmBaixa!: string;
}
