/*
 * Maps an inspection of a consumer unit and its checklist to two tables. One record carries both
 * the request and the answer: the back office's fields come first, and the crew's result is kept
 * in the same row. The checklist items point back to the inspection through its id. The
 * enumerations are imported as types only, so nothing here checks at run time that a stored number
 * is a member.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import type { EnumRazaoVistoriaUC, EnumResultadoImpedimentoAcesso } from '@/enums';

import { ParteSolicitacao } from './parteSolicitacao';

/** The inspection that the back office asks for, up to `codigoAlteracaoCarga`, and the crew's result. */
@Entity({ name: 'SOLICITACOES_VISTORIA_UC' })
export class VistoriaUnidadeConsumidoraSolicitacao extends ParteSolicitacao {
  /**
   * Has no default, unlike the columns that follow it, so whoever creates the record must supply
   * it.
   */
  @inteiro('IDVISTORIA') codigoVistoria!: number;
  @inteiro('IDTIPO_VISTORIA', { default: 0 }) codigoTipoVistoria!: number;
  @texto('DESCRICAO_TIPO_VISTORIA', 60, { default: '' }) descricaoTipoVistoria!: string;
  @texto('OBSERVACAO', undefined, { default: '' }) observacao!: string;
  @inteiro('RAZAO', { default: 0 }) razao!: EnumRazaoVistoriaUC;
  /**
   * This code and the next two default to 0.
   */
  @inteiro('IDIMPEDIMENTO_ACESSO', { default: 0 }) codigoImpedimentoAcesso!: number;
  @inteiro('IDDESLIGAMENTO_TECNICO', { default: 0 }) codigoDesligamentoTecnico!: number;
  @inteiro('IDALTERACAO_CARGA', { default: 0 }) codigoAlteracaoCarga!: number;
  @inteiro('RESULTADO_IMPEDIMENTO_ACESSO', { default: 0 })
  resultadoImpedimentoAcesso!: EnumResultadoImpedimentoAcesso;
  @texto('SUSPENSO_NA_VISTORIA', 1, { default: 'N' }) suspensoNaVistoria!: string;
  @data('DATA_NOVA_VISTORIA', { default: '1900-01-01' }) dataNovaVistoria!: Date;
  @inteiro('CODIGO_MOTIVO_DESLIGAMENTO', { default: 0, lista: 'MOTIVO_DESLIGAMENTO' })
  codigoMotivoDesligamento!: number;
  @inteiro('RESULTADO_ALTERACAO_CARGA', { default: 0 }) resultadoAlteracaoCarga!: number;
  @texto('GERAR_OBRA', 1, { default: 'N' }) gerarObra!: string;
  @texto('GERAR_TROCA_MEDIDOR', 1, { default: 'N' }) gerarTrocaMedidor!: string;
  @inteiro('CODIGO_TIPO_BOLETIM', { default: 0, lista: 'BOLETIM_AFERICAO_TIPO' }) codigoTipoBoletim!: number;
  /** The crew's remark. `observacao` is the back office's instruction. */
  @texto('OBSERVACAO_EQUIPE', undefined, { default: '' }) observacaoEquipe!: string;

  /**
   * The function delays the lookup of the item class, which is declared further down and doesn't
   * exist yet when this decorator runs. With `persistence: false`, saving an inspection neither
   * saves its items nor detaches those absent from the array; save the items themselves.
   */
  @OneToMany(() => ItemVistoriaUnidadeConsumidoraSolicitacao, item => item.vistoria, { persistence: false })
  itens?: ItemVistoriaUnidadeConsumidoraSolicitacao[];
}

/** An item of the inspection's checklist, with the crew's answer. */
@Entity({ name: 'SOLICITACOES_VISTORIA_UC_ITENS' })
export class ItemVistoriaUnidadeConsumidoraSolicitacao extends EntidadeBase {
  @inteiro('IDITEM') codigoItem!: number;
  @texto('DESCRICAO_ITEM', 60, { default: '' }) descricaoItem!: string;
  /**
   * Holds the id of the inspection, as the join below shows, so all items of one inspection share
   * it.
   */
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  @texto('VISTORIADO', 1, { default: 'N' }) vistoriado!: string;
  /** A letter of `EnumItemVistoriaSituacao`. */
  @texto('SITUACAO_ENCONTRADO', 1, { default: 'X' }) situacaoEncontrado!: string;

  /**
   * The other side of `itens`, on the same column as codigoZtSolicitacao. Assigning an inspection
   * here doesn't store the link; the code does.
   */
  @ManyToOne(() => VistoriaUnidadeConsumidoraSolicitacao, { persistence: false })
  @JoinColumn({ name: 'IDZTSOLICITACAO', referencedColumnName: 'id' })
  vistoria?: VistoriaUnidadeConsumidoraSolicitacao;
}
