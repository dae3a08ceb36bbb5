/*
 * Maps the consumer unit of a request, with its billing and its meter in two further tables. The
 * three rows share one key, the request's `id`, so the unit is found from the request and the
 * other two from the unit without extra reference columns. Reading goes downwards: the unit brings
 * billing, meter and most looked-up names, while the way back through `uc` is loaded on demand.
 * Codes are stored beside the relations that resolve them, and a code without a matching list row
 * leaves the relation null.
 */
import { Entity, JoinColumn, ManyToOne, OneToOne } from 'typeorm';

import { CARREGADA, chaveInteira, data, decimal, inteiro, logico, texto } from '@/base/colunas';
import type {
  EnumFase,
  EnumGrupoUc,
  EnumModalidadeTarifa,
  EnumRede,
  EnumSituacaoUcMotivoDesligamento,
  EnumTipoInscricao,
} from '@/enums';
import { Bairros } from '@/listas/bairros';
import { Conjunto } from '@/listas/conjuntos';
import { MarcaMedidor } from '@/listas/marcasMedidor';
import { MotivoDesligamento } from '@/listas/motivosDesligamento';
import { Regiao } from '@/listas/regioes';
import { TensaoFornecimento } from '@/listas/tensaoFornecimento';

import { ParteSolicitacao } from './parteSolicitacao';

/** The consumer unit of a request. Its own number is the request's `codigoUc`. */
@Entity({ name: 'SOLICITACOES_UCS' })
export class UcSolicitacao extends ParteSolicitacao {
  @logico('LIGADO', { default: false }) ligado!: boolean;
  @data('DATA_LIGACAO_KWH', { default: '1900-01-01' }) dataLigacaoKwh!: Date;
  @texto('GRUPO', 1, { default: 'B' }) grupo!: EnumGrupoUc;
  @texto('TENSAO_NOMINAL_KWH', 10, { default: '' }) tensaoNominalKwh!: string;
  @texto('COMPLEMENTO', 60, { default: '' }) complemento!: string;
  @texto('CEP', 8, { default: '' }) cep!: string;
  @inteiro('IDRUA', { default: 0 }) codigoRua!: number;
  @inteiro('SEQUENCIA_LEITURA', { default: 0 }) sequenciaLeitura!: number;
  @inteiro('IDROTA', { default: 0 }) codigoRota!: number;
  /**
   * Not unique alone: the neighbourhood is identified by this code together with `codigoRegiao`.
   */
  @inteiro('IDBAIRRO') codigoBairro!: number;
  @inteiro('IDREGIAO') codigoRegiao!: number;
  @inteiro('IDCONJUNTO') codigoConjunto!: number;
  /**
   * Has no default, so a unit without a registration still needs a value; an empty string is
   * accepted.
   */
  @texto('INSCRICAO', 18) inscricao!: string;
  @inteiro('TIPO_INSCRICAO', { default: 1 }) tipoInscricao!: EnumTipoInscricao;
  @texto('CELULAR', 20, { default: '' }) celular!: string;
  @texto('FONE', 20, { default: '' }) fone!: string;
  @texto('NOME_CONSUMIDOR', 60, { default: '' }) nomeConsumidor!: string;
  @texto('NOME_RUA', 60, { default: '' }) nomeRua!: string;
  @inteiro('IDENTRADA_SERVICO', { lista: 'ENTRADA_SERVICO' }) codigoEntradaServico!: number;
  @inteiro('IDCONDICAO_ACESSO', { lista: 'CONDICAO_ACESSO' }) codigoCondicaoAcesso!: number;
  @inteiro('IDTOMADA_ENERGIA') codigoTomadaEnergia!: number;
  @texto('LACRE_ENCONTRADO', 12, { default: '' }) lacreEncontrado!: string;
  @inteiro('IDTENSAO_NOMINAL') codigoTensaoNominal!: number;
  /**
   * Maps IDTRANSFORMADOR. Like a neighbourhood, the transformer is stored with a region code
   * beside it.
   */
  @inteiro('IDTRANSFORMADOR') codigoItransfor!: number;
  @inteiro('IDREGIAO_TRANSFORMADOR') codigoRegiaoItransfor!: number;
  @inteiro('DISJUNTOR', { default: 0 }) disjuntor!: number;
  /**
   * The default is one space, not an empty string, so a comparison with '' does not detect an
   * unset phase.
   */
  @texto('FASE', 3, { default: ' ' }) fase!: EnumFase;
  @inteiro('RAMAL') ramal!: number;
  @inteiro('CHAVE') chave!: number;

  /**
   * The region of the unit itself, joined on the same column that takes part in the neighbourhood
   * key.
   */
  @ManyToOne(() => Regiao, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO', referencedColumnName: 'id' })
  regiao!: Regiao | null;

  /**
   * Needs both columns, since the code recurs across regions: code 5 may be one place in region 1
   * and another in region 2. It stays undefined in ordinary reads; the request loads a
   * neighbourhood from its own columns.
   */
  @ManyToOne(() => Bairros, { persistence: false })
  @JoinColumn([
    { name: 'IDBAIRRO', referencedColumnName: 'id' },
    { name: 'IDREGIAO', referencedColumnName: 'codigoRegiao' },
  ])
  bairro?: Bairros | null;

  /**
   * A second link to the same list through a column of its own, because the transformer's region
   * is recorded separately from the unit's.
   */
  @ManyToOne(() => Regiao, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO_TRANSFORMADOR', referencedColumnName: 'id' })
  regiaoTransformador!: Regiao | null;

  @ManyToOne(() => Conjunto, CARREGADA)
  @JoinColumn({ name: 'IDCONJUNTO', referencedColumnName: 'id' })
  conjunto!: Conjunto | null;

  @ManyToOne(() => TensaoFornecimento, CARREGADA)
  @JoinColumn({ name: 'IDTENSAO_NOMINAL', referencedColumnName: 'id' })
  tensaoNominal!: TensaoFornecimento | null;

  /**
   * The meter's table holds the join. Null when no meter row was stored under this unit's key.
   */
  @OneToOne(() => MedidorUcSolicitacao, medidor => medidor.uc, CARREGADA)
  medidorUc!: MedidorUcSolicitacao | null;

  /**
   * Joined like the meter, from the other table's key, and null when the unit has no billing row.
   */
  @OneToOne(() => FaturamentoUcSolicitacao, faturamento => faturamento.uc, CARREGADA)
  faturamentoUc!: FaturamentoUcSolicitacao | null;
}

/** What the consumer unit is billed by. */
@Entity({ name: 'SOLICITACOES_UC_FATURAMENTO' })
export class FaturamentoUcSolicitacao {
  /**
   * Equal to the unit's key and therefore to the request's. It has to be set when the row is
   * written, as it is also the column that `uc` joins on.
   */
  @chaveInteira('ID') id!: number;
  @inteiro('IDCLASSE') codigoClasse!: number;
  @inteiro('IDSUB_CLASSE') codigoSubClasse!: number;
  @texto('NOME_CLASSE', 60, { default: '' }) nomeClasse!: string;
  @texto('NOME_SUBCLASSE', 60, { default: '' }) nomeSubClasse!: string;
  @decimal('KVA_DISPONIVEL', 15, 3, { default: 0 }) kvaDisponivel!: number;
  @decimal('LEITURA_ATUAL_KWH', 15, 3, { default: 0 }) leituraAtualKwh!: number;
  /**
   * This code and the next draw on the same list of reasons but are resolved separately, so one
   * may be filled without the other.
   */
  @inteiro('IDMOTIVO_DESLIG_UC') codigoMotivoDesligamentoUc!: number;
  @inteiro('IDMOTIVO_DESLIG_CORTE_INDEVIDO') codigoMotivoDesligamentoCorteIndevido!: number;
  @inteiro('SITUACAO_MOTIVO_DESLIGAMENTO', { default: 2 })
  situacaoMotivoDesligamento!: EnumSituacaoUcMotivoDesligamento;
  @inteiro('IDGRUPO_FAT') codigoGrupoFaturamento!: number;
  @inteiro('IDTIPO_ESPECIAL') codigoTipoEspecial!: number;
  @data('ULTIMO_FATURAMENTO', { default: '1900-01-01' }) ultimoFaturamento!: Date;
  @logico('ENERGIA_IRRIGACAO', { default: 0 }) energiaIrrigacao!: boolean;
  @inteiro('MODALIDADE', { default: 1 }) modalidade!: EnumModalidadeTarifa;
  @logico('MICRO_GERACAO', { default: 0 }) microGeracao!: boolean;
  @data('PROXIMO_CALCULO_DADOS', { default: '1900-01-01' }) proximoCalculoDados!: Date;

  /**
   * Primary key and join column are the same, which allows at most one billing row for a unit. Not
   * loaded by default, as the unit already brings this row.
   */
  @OneToOne(() => UcSolicitacao, { persistence: false })
  @JoinColumn({ name: 'ID', referencedColumnName: 'id' })
  uc?: UcSolicitacao;

  /**
   * Null when the code matches no reason; the relation below behaves the same for the other code.
   */
  @ManyToOne(() => MotivoDesligamento, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_DESLIG_UC', referencedColumnName: 'id' })
  motivoDesligamentoUc!: MotivoDesligamento | null;

  @ManyToOne(() => MotivoDesligamento, CARREGADA)
  @JoinColumn({ name: 'IDMOTIVO_DESLIG_CORTE_INDEVIDO', referencedColumnName: 'id' })
  motivoDesligamentoCorteIndevido!: MotivoDesligamento | null;
}

/** The meter installed at the consumer unit. */
@Entity({ name: 'SOLICITACOES_UC_MEDIDOR' })
export class MedidorUcSolicitacao {
  /**
   * The unit's key again: a meter row for request 1 has id 1. The meter's own number is
   * `nrMedidorKwh`.
   */
  @chaveInteira('ID') id!: number;
  @texto('TIPO_MED_QH', 1, { default: ' ' }) tipoMedQh!: string;
  @data('DATA_FABRICACAO', { default: '1900-01-01' }) dataFabricacao!: Date;
  @texto('CORRENTE_MAXIMA', 10, { default: '0' }) correnteMaxima!: string;
  @decimal('KD', 16, 3, { default: 0 }) kd!: number;
  @decimal('KH_ATIVA', 12, 3, { default: 0 }) khAtiva!: number;
  @texto('REDE', 1, { default: 'M' }) rede!: EnumRede;
  @inteiro('NR_MEDIDOR_KWH', { default: 0 }) nrMedidorKwh!: number;
  /**
   * Text, because leading zeros count: '02' and '2' are different keys, and turning the code into
   * a number would break the join.
   */
  @texto('IDMARCA_MEDIDOR_KWH', 2) codigoMarcaMedidorKwh!: string;
  @decimal('CONSTANTE_KWH', 15, 6, { default: 0 }) constanteKwh!: number;
  @inteiro('DIGITOS_MEDIDOR', { default: 0 }) digitosMedidor!: number;
  @inteiro('NR_MEDIDOR_QH', { default: 0 }) nrMedidorQh!: number;
  @decimal('LEITURA_ATUAL_QH', 13, 3, { default: 0 }) leituraAtualQh!: number;
  @decimal('CONSTANTE_QH', 13, 5, { default: 0 }) constanteQh!: number;
  @logico('COBRAR_QH', { default: 0 }) cobrarQh!: boolean;
  /** Other than 0: the request is about micro-generation. */
  @inteiro('NR_MEDIDOR_MG_RETIRADO', { default: 0 }) nrMedidorMicroGeracaoRetirado!: number;
  /**
   * Follows the same text key as the brand above. With '02' in the list, a stored '2' leaves
   * `marcaMedidorMicroGeracaoRetirado` null.
   */
  @texto('IDMARCA_MEDIDOR_MG_RETIRADO', 2) codigoMarcaMedidorMicroGeracaoRetirado!: string;

  /**
   * Joined on this row's own key and left undefined unless a query names it, so reading a meter
   * alone does not pull in the unit.
   */
  @OneToOne(() => UcSolicitacao, { persistence: false })
  @JoinColumn({ name: 'ID', referencedColumnName: 'id' })
  uc?: UcSolicitacao;

  /**
   * Brand of the meter in `nrMedidorKwh`; the next relation looks up the removed micro-generation
   * meter in the same list.
   */
  @ManyToOne(() => MarcaMedidor, CARREGADA)
  @JoinColumn({ name: 'IDMARCA_MEDIDOR_KWH', referencedColumnName: 'id' })
  marcaMedidor!: MarcaMedidor | null;

  @ManyToOne(() => MarcaMedidor, CARREGADA)
  @JoinColumn({ name: 'IDMARCA_MEDIDOR_MG_RETIRADO', referencedColumnName: 'id' })
  marcaMedidorMicroGeracaoRetirado!: MarcaMedidor | null;
}
