/*
 * Maps the survey of a requested connection, the transformers listed in it and the rejections of
 * earlier inspections. The survey extends ParteSolicitacao and so has the request's id, and the
 * transformers point back to that id: for request 5, the survey has ID 5 and its transformers have
 * IDZTSOLICITACAO 5. A rejection points straight to the request instead, so its link doesn't go
 * through the survey. Relations declared with persistence off are for reading, and their links are
 * written through the number columns.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { CARREGADA, data, decimal, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import type {
  EnumNaturezaLig,
  EnumPadraoPopular,
  EnumRamalEntrada,
  EnumRamalLigAereo,
  EnumRedeSecDistr,
  EnumSustentacaoFerrrag,
  EnumTipoBccTransforCorr,
  EnumTipoCondEntrada,
} from '@/enums';
import { BitolaCabo } from '@/listas/bitolasCabos';
import { FormacaoCabo } from '@/listas/formacoesCabo';
import { MaterialCabo } from '@/listas/materiaisCabo';

import { ParteSolicitacao } from './parteSolicitacao';
import { Solicitacao } from './solicitacao';

/** The back office's survey of the entrance and metering of a connection that a consumer asks for. */
@Entity({ name: 'SOLICITACOES_PEDIDO_LIGACAO' })
export class VistoriaPedidoLigacaoSolicitacao extends ParteSolicitacao {
  /**
   * The length is a number or an empty text. Number('') gives 0 in JavaScript, so check for the
   * empty text before converting, or a missing length turns into a length of zero.
   */
  @decimal('COMPRI_COND_AEREO', 15, 2, { default: '' }) compriCondAereo!: number | string;
  /**
   * This letter and the six after it have preset values, so a row that leaves them out reads as if
   * the survey had chosen those options.
   */
  @texto('PADRAO_POPULAR', 1, { default: 'L' }) padraoPopular!: EnumPadraoPopular;
  @texto('SUSTENTACAO_FERRAG', 1, { default: 'P' }) sustentacaoFerrrag!: EnumSustentacaoFerrrag;
  @texto('TIPO_COND_ENTRADA', 1, { default: 'F' }) tipoCondEntrada!: EnumTipoCondEntrada;
  @texto('RAMAL_ENTRADA', 1, { default: 'E' }) ramalEntrada!: EnumRamalEntrada;
  @texto('RAMAL_LIG_AEREO', 1, { default: 'C' }) ramalLigAereo!: EnumRamalLigAereo;
  @texto('REDE_SEC_DISTR', 1, { default: 'C' }) redeSecDistr!: EnumRedeSecDistr;
  @texto('NATUREZA_LIG', 1, { default: 'L' }) naturezaLig!: EnumNaturezaLig;
  /**
   * This code and the two below are also the join columns of the three cable relations further
   * down, so changing a code changes which list entry it leads to.
   */
  @texto('IDFORMACAOCABO_AEREO', 1, { default: '' }) codigoFormacaoCaboAereo!: string;
  @texto('IDMATERIALCABO_AEREO', 3, { default: '' }) codigoMaterialCaboAereo!: string;
  @texto('IDBITOLACABO_AEREO', 6, { default: '' }) codigoBitolaCaboAereo!: string;
  /**
   * The column names end in DISJUNTO3 and DISJUNTO2, without the R that the fields have, which
   * matters in SQL written by hand.
   */
  @texto('PROT_MED_DISJUNTO3', 10, { default: '' }) protMedDisjuntor3!: string;
  @texto('PROT_MED_FUSIVEL3', 10, { default: '' }) protMedFusivel3!: string;
  @texto('PROT_MED_DISJUNTO2', 10, { default: '' }) protMedDisjuntor2!: string;
  @texto('PROT_MED_FUSIVEL2', 10, { default: '' }) protMedFusivel2!: string;
  @texto('PROT_MED_DISJUNTOR', 10, { default: '' }) protMedDisjuntor!: string;
  @texto('PROT_MED_FUSIVEL', 10, { default: '' }) protMedFusivel!: string;
  @texto('BITOLA_SUST_FERRAG', 10, { default: '' }) bitolaSustFerrag!: string;
  @texto('PROT_GER_DISJUNTOR', 10, { default: '' }) protGerDisjuntor!: string;
  @texto('PROT_GER_FUSIVEL', 10, { default: '' }) protGerFusivel!: string;
  @texto('PROT_GER_CHAVE', 10, { default: '' }) protGerChave!: string;
  @texto('CONECTORES', 10, { default: '' }) conectores!: string;
  @texto('ELETRODUTO', 10, { default: '' }) eletroduto!: string;
  @texto('SAIDA_CARGA_UC', 10, { default: '' }) saidaCargaUc!: string;
  @texto('ENTRADA_MEDICAO_UC', 10, { default: '' }) entradaMedicaoUc!: string;
  @texto('ELETRODUTO_UC', 10, { default: '' }) eletrodutoUc!: string;
  @texto('COND_BITOLA_ENTRADA', 10, { default: '' }) condBitolaEntrada!: string;
  @texto('COND_BITOLA_AEREO', 10, { default: '' }) condBitolaAereo!: string;
  @texto('REDE_SEC_BITOLA', 10, { default: '' }) redeSecBitola!: string;
  @texto('OBS_TECNICA', 300, { default: '' }) obsTecnica!: string;
  @texto('LOCAL_MEDICAO', 30, { default: '' }) localMedicao!: string;

  /**
   * Null when the stored code has no matching entry in the list, so test it before reading the
   * cable's data; the same holds for the size and the material.
   */
  @ManyToOne(() => FormacaoCabo, CARREGADA)
  @JoinColumn({ name: 'IDFORMACAOCABO_AEREO', referencedColumnName: 'id' })
  formacaoCaboAereo!: FormacaoCabo | null;

  @ManyToOne(() => BitolaCabo, CARREGADA)
  @JoinColumn({ name: 'IDBITOLACABO_AEREO', referencedColumnName: 'id' })
  bitolaCaboAereo!: BitolaCabo | null;

  @ManyToOne(() => MaterialCabo, CARREGADA)
  @JoinColumn({ name: 'IDMATERIALCABO_AEREO', referencedColumnName: 'id' })
  materialCaboAereo!: MaterialCabo | null;

  /**
   * The arrow functions delay the use of the transformer class, which is declared further down and
   * doesn't exist yet when this decorator runs. The rows are matched by their
   * `codigoZtSolicitacao`.
   */
  @OneToMany(() => TrafoCorrentePedidoLigacaoSolicitacao, trafo => trafo.vistoriaPedidoLigacao, CARREGADA)
  trafosCorrentes!: TrafoCorrentePedidoLigacaoSolicitacao[];

  @OneToMany(() => TrafoServicoPedidoLigacaoSolicitacao, trafo => trafo.vistoriaPedidoLigacao, CARREGADA)
  trafosServico!: TrafoServicoPedidoLigacaoSolicitacao[];
}

/** A current or potential transformer of the survey. */
@Entity({ name: 'SOLICITACOES_PEDIDO_LIGACAO_TRAFO_CORRENTE' })
export class TrafoCorrentePedidoLigacaoSolicitacao extends EntidadeBase {
  /** The server's number of the transformer. */
  @inteiro('SEQUENCIAL', { default: 0 }) sequencial!: number;
  @texto('NUMERO_EQUIPAMENTO', 20, { default: '' }) numeroEquipamento!: string;
  /**
   * Must equal the survey's `id`, which is also the request's, or the transformer won't appear in
   * `trafosCorrentes`.
   */
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  /**
   * Tells the two kinds apart within the one table; a row saved without it counts as C.
   */
  @texto('TIPO', 1, { default: 'C' }) tipo!: EnumTipoBccTransforCorr;
  @texto('RELACAO', 20, { default: '' }) relacao!: string;

  @ManyToOne(() => VistoriaPedidoLigacaoSolicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  vistoriaPedidoLigacao?: VistoriaPedidoLigacaoSolicitacao;
}

/**
 * A service transformer of the survey, in a table of its own: it has voltages, power, maker and
 * serial number where the current and potential ones have a type and a ratio.
 */
@Entity({ name: 'SOLICITACOES_PEDIDO_LIGACAO_TRAFO_SERVICO' })
export class TrafoServicoPedidoLigacaoSolicitacao extends EntidadeBase {
  /** The server's number of the transformer. */
  @inteiro('SEQUENCIAL', { default: 0 }) sequencial!: number;
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  /**
   * The voltages and the power are texts, so comparing them as they are goes character by
   * character: '1000' comes before '220'.
   */
  @texto('TENSAO_SECUNDARIA', 20, { default: '' }) tensaoSecundaria!: string;
  @texto('TENSAO_PRIMARIA', 20, { default: '' }) tensaoPrimaria!: string;
  @texto('NR_CIA', 20, { default: '' }) nrCia!: string;
  @texto('POTENCIA', 20, { default: '' }) potencia!: string;
  @texto('MARCA', 20, { default: '' }) marca!: string;
  @texto('NR_FABRICA', 20, { default: '' }) nrFabrica!: string;

  @ManyToOne(() => VistoriaPedidoLigacaoSolicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  vistoriaPedidoLigacao?: VistoriaPedidoLigacaoSolicitacao;
}

/** The back office's rejection of an earlier inspection of the connection. */
@Entity({ name: 'SOLICITACAO_VISTORIA_PEDIDO_LIGACAO_ANALISE' })
export class AnaliseVistoriaPedidoLigacaoSolicitacao extends EntidadeBase {
  /**
   * Several rejections may carry the same number, since the relation below is many to one.
   */
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  @inteiro('IDPROCESSO') codigoProcesso!: number;
  @inteiro('IDBOLETIM') codigoBoletim!: number;
  @data('DATA_CADASTRO', { default: '1900-01-01' }) dataCadastro!: Date;
  @texto('OBSERVACAO', 255, { default: '' }) observacao!: string;
  @texto('DESCRICAO_MOTIVO', 60, { default: '' }) descricaoMotivo!: string;
  @texto('OBSERVACAO_ANALISE', undefined, { default: '' }) observacaoAnalise!: string;
  @data('DATA_REPROVACAO', { default: '1900-01-01' }) dataReprovacao!: Date;

  /**
   * The function delays the lookup of the class until the files have loaded, as the request's file
   * needs the files of its parts in turn.
   */
  @ManyToOne(() => Solicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  solictacao?: Solicitacao;
}
