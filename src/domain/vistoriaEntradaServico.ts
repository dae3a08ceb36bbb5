/*
 * Maps what crews record in inspections: two kinds that share a long set of entrance and metering
 * columns, and two kinds of transformer rows. The shared columns sit in an abstract base, so both
 * inspection tables carry them under the same names, and each entity adds its own outcome. The
 * rows are tied to the request by the key inherited from `RegistroSolicitacao`, not to one
 * another: a transformer row has no column that points to an inspection.
 */
import { Entity } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** The entrance and metering standard of a unit, as both kinds of inspection record it. */
abstract class VistoriaEntradaServico extends RegistroSolicitacao {
  /**
   * The one-letter columns of this class mostly begin with a letter already chosen, so an
   * untouched record cannot be told from one where the crew picked that same letter.
   */
  @texto('NATUREZA_LIG', 1, { default: 'L' }) naturezaLig!: string;
  @texto('REDE_SEC_DISTR', 1, { default: 'C' }) redeSecDistr!: string;
  @texto('REDE_SEC_BITOLA', 10, { default: '' }) redeSecBitola!: string;
  @texto('RAMAL_LIG_AEREO', 1, { default: 'C' }) ramalLigAereo!: string;
  /**
   * Kept with two decimals; 0 is also the value when no length was entered.
   */
  @decimal('COMPRI_COND_AEREO', 10, 2, { default: 0 }) compriCondAereo!: number;
  @texto('COND_BITOLA_AEREO', 10, { default: '' }) condBitolaAereo!: string;
  @texto('CONECTORES', 10, { default: '' }) conectores!: string;
  @texto('RAMAL_ENTRADA', 1, { default: 'E' }) ramalEntrada!: string;
  @texto('TIPO_COND_ENTRADA', 1, { default: 'F' }) tipoCondEntrada!: string;
  @texto('COND_BITOLA_ENTRADA', 10, { default: '' }) condBitolaEntrada!: string;
  @texto('ELETRODUTO', 10, { default: '' }) eletroduto!: string;
  @texto('ELETRODUTO_UC', 10, { default: '' }) eletrodutoUc!: string;
  @texto('ENTRADA_MEDICAO_UC', 10, { default: '' }) entradaMedicaoUc!: string;
  @texto('SAIDA_CARGA_UC', 10, { default: '' }) saidaCargaUc!: string;
  @texto('SUSTENTACAO_FERRAG', 1, { default: 'P' }) sustentacaoFerrag!: string;
  @texto('BITOLA_SUST_FERRAG', 10, { default: '' }) bitolaSustFerrag!: string;
  @texto('PADRAO_POPULAR', 1, { default: 'L' }) padraoPopular!: string;
  @texto('PROT_GER_CHAVE', 10, { default: '' }) protGerChave!: string;
  @texto('PROT_GER_FUSIVEL', 10, { default: '' }) protGerFusivel!: string;
  @texto('PROT_GER_DISJUNTOR', 10, { default: '' }) protGerDisjuntor!: string;
  @texto('LOCAL_MEDICAO', 30, { default: '' }) localMedicao!: string;
  @texto('PROT_MED_FUSIVEL', 10, { default: '' }) protMedFusivel!: string;
  @texto('PROT_MED_DISJUNTOR', 10, { default: '' }) protMedDisjuntor!: string;
  /**
   * The property spells out the digit of its column, here 2. A third pair exists just in the
   * connection inspection below.
   */
  @texto('PROT_MED_FUSIVEL2', 10, { default: '' }) protMedFusivelDois!: string;
  @texto('PROT_MED_DISJUNTOR2', 10, { default: '' }) protMedDisjuntorDois!: string;
  @texto('OBS_TECNICA', 200, { default: '' }) obsTecnica!: string;
  /**
   * Holds a code of the named list, with 0 as the starting value; the free text for the same
   * rejection goes in `obsReprovacao`.
   */
  @inteiro('CODIGO_MOTIVO_REPROVACAO', { default: 0, lista: 'MOTIVOS_REPROVACAO_VISTORIA' })
  codigoMotivoReprovacao!: number;
  @texto('OBS_REPROVACAO', 255, { default: '' }) obsReprovacao!: string;
  /**
   * Starts at 1900, so a date is present even where nothing was rejected; the outcome has to be
   * read from `situacaoVistoria`.
   */
  @data('DATA_REPROVACAO', { default: '1900-01-01' }) dataReprovacao!: Date;
  /**
   * Formation, material and gauge of the overhead cable are three separate codes, each from its
   * own list, and are empty until chosen.
   */
  @texto('CODIGO_FORMACAO_CABO_AEREO', 1, { default: '', lista: 'FORMACAO_CABO' })
  codigoFormacaoCaboAereo!: string;
  @texto('CODIGO_MATERIAL_CABO_AEREO', 3, { default: '', lista: 'MATERIAL_CABO' })
  codigoMaterialCaboAereo!: string;
  @texto('CODIGO_BITOLA_CABO_AEREO', 6, { default: '', lista: 'BITOLA_CABO' }) codigoBitolaCaboAereo!: string;
}

/**
 * Its `situacaoVistoria` counts differently from that of the other inspection: 1 means rejected
 * here and approved there. Code that handles both must look at the type first, which is also why
 * the column is not in the shared base.
 */
@Entity({ name: 'VISTORIA_PEDIDO_LIGACAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaPedidoLigacaoConclusaoSolicitacao extends VistoriaEntradaServico {
  @texto('PROT_MED_FUSIVEL3', 10, { default: '' }) protMedFusivelTres!: string;
  @texto('PROT_MED_DISJUNTOR3', 10, { default: '' }) protMedDisjuntorTres!: string;
  @texto('LIGACAO_EFETUADA_VISTORIA', 1, { default: 'N' }) ligacaoEfetuadaVistoria!: string;
  /** 0 approved, 1 rejected. */
  @inteiro('SITUACAO_VISTORIA', { default: 0 }) situacaoVistoria!: number;
}

/**
 * Has a separate value for no outcome yet, so a fresh row with 0 is undecided here, whereas 0 in
 * the connection inspection is an approval.
 */
@Entity({ name: 'VISTORIA_PADRAO_MEDICAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaPadraoMedicaoConclusaoSolicitacao extends VistoriaEntradaServico {
  @data('DATA_VISTORIA', { default: '1900-01-01' }) dataVistoria!: Date;
  @texto('OBSERVACAO', 4000) observacao!: string;
  @texto('TROCA_EFETUADA_VISTORIA', 1) trocaEfetuadaVistoria!: string;
  /** 0 nothing recorded, 1 approved, 2 rejected. */
  @inteiro('SITUACAO_VISTORIA', { default: 0 }) situacaoVistoria!: number;
}

/** Service transformer found by a high-voltage inspection. */
@Entity({ name: 'VISTORIA_PEDIDO_LIGACAO_TRANSFORMADOR_SERVICO_SOLICITACAO' })
export class VistoriaPedidoLigacaoTransformadorServicoSolicitacao extends RegistroSolicitacao {
  /**
   * A number apart from the row's own key; a request can have several of these rows.
   */
  @inteiro('CODIGO_SEQUENCIAL') codigoSequencial!: number;
  @texto('MARCA', 20) marca!: string;
  @texto('POTENCIA', 20) potencia!: string;
  /**
   * Text, like the other ratings and numbers here, so leading zeros, letters and units are kept as
   * typed.
   */
  @texto('NUMERO_FABRICA', 20) numeroFabrica!: string;
  @texto('NUMERO_CIA', 20) numeroCia!: string;
  @texto('TENSAO_PRIMARIA', 20) tensaoPrimaria!: string;
  @texto('TENSAO_SECUNDARIA', 20) tensaoSecundaria!: string;
}

/** Current or potential transformer found by a high-voltage inspection. */
@Entity({ name: 'VISTORIA_PEDIDO_LIGACAO_TRANSFORMADOR_CORRENTE_POTENCIAL_SOLICITACAO' })
export class VistoriaPedidoLigacaoTransformardorCorrentePotencial extends RegistroSolicitacao {
  /**
   * Counted in this table, independently of the service transformers above.
   */
  @inteiro('CODIGO_SEQUENCIAL') codigoSequencial!: number;
  /**
   * One letter, in a table that holds both current and potential transformers.
   */
  @texto('TIPO', 1) tipo!: string;
  @texto('NUMERO_EQUIPAMENTO', 20) numeroEquipamento!: string;
  @texto('RELACAO', 20) relacao!: string;
}
