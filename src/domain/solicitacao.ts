/*
 * Maps a request to its table and ties it to the parts stored in other tables, then derives two
 * answers from a loaded request: whether it has a bulletin and how far its time has run. Relations
 * declared with `CARREGADA` arrive with the request, as null or an empty list where there is no
 * row. Those declared with `persistence: false` stay undefined until a query names them.
 * `statusValidade` needs no relation, just the dates and the origin, while `temBoletim` depends on
 * `dadosSolicitacao` being loaded.
 */
import { Entity, JoinColumn, ManyToOne, OneToMany, OneToOne } from 'typeorm';

import { CARREGADA, data, inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { EnumSituacaoPeriodoExecucao, EnumSolicitacoesOrigem } from '@/enums';
import { Bairros } from '@/listas/bairros';
import { Regiao } from '@/listas/regioes';
import { ServicosSolicitados } from '@/listas/servicosSolicitados';

import { NovaFaseSolictacao, ObservacaoAdicionalSolicitacoes } from './anotacoesSolicitacao';
import { Apr } from './apr';
import { BoletimAfericaoSolictacao } from './boletimAfericaoSolicitacao';
import { ComplementoSolicitacao, DadoSolicitacao } from './dadosSolicitacao';
import { Encaminhamento } from './encaminhamento';
import { EquipamentosSolicitacao } from './equipamentosSolicitacao';
import { FaturaAbertaSolicitacao, FaturaSolicitacao } from './faturasSolicitacao';
import { LacresSolicitacao } from './lacresSolicitacao';
import { ManobraSolicitacao } from './manobraSolicitacao';
import { MateriaisSolicitacao } from './materiaisSolicitacao';
import { MedicaoTensaoSolicitacao } from './medicaoTensaoSolicitacao';
import { NotaServicoSolicitacao } from './notaServicoSolicitacao';
import {
  AnaliseVistoriaPedidoLigacaoSolicitacao,
  VistoriaPedidoLigacaoSolicitacao,
} from './pedidoLigacaoSolicitacao';
import { TermoItemNotificacaoSolicitacao, TermoNotificacaoSolicitacao } from './termoNotificacao';
import { UcSolicitacao } from './ucSolicitacao';
import { VistoriaPadraoSolicitacao } from './vistoriaPadraoSolicitacao';
import { VistoriaUnidadeConsumidoraSolicitacao } from './vistoriaUcSolicitacao';

/** A service that the back office asks for, at a consumer unit or on the network. */
@Entity({ name: 'SOLICITACOES' })
export class Solicitacao extends EntidadeBase {
  /** The back office's request code; the key that the parts carry is `id`. */
  @inteiro('IDSOLICITACAO', { default: 0 }) codigoSolicitacao!: number;
  /**
   * Absent text is the word 'VAZIO' here, in `endereco` and in `codigoProcessoVisual`, but an
   * empty string in `requerente`; a check for missing text has to tell them apart.
   */
  @texto('DESCRICAO', 255, { default: 'VAZIO' }) descricao!: string;
  /**
   * Chooses which date counts as the deadline in `statusValidade`.
   */
  @inteiro('ORIGEM', { default: 1 }) origem!: EnumSolicitacoesOrigem;
  @texto('REQUERENTE', 60, { default: '' }) requerente!: string;
  @inteiro('IDSERVICO', { nullable: true }) codigoServico!: number | null;
  /**
   * Start of the time that `statusValidade` divides, so a wrong value moves the boundaries of the
   * statuses as well.
   */
  @data('DATA_SOLICITACAO', { default: '1900-01-01' }) dataSolicitacao!: Date;
  @texto('ENDERECO', 100, { default: 'VAZIO' }) endereco!: string;
  /**
   * The unit's own number. `uc` is not joined through it: that relation is owned by the unit's
   * row.
   */
  @inteiro('IDUC', { nullable: true }) codigoUc!: number | null;
  /**
   * Used by two joins, `regiao` and `bairro`, so changing it changes which neighbourhood
   * `codigoBairro` means.
   */
  @inteiro('IDREGIAO', { default: 0 }) codigoRegiao!: number;
  @inteiro('IDBAIRRO', { nullable: true }) codigoBairro!: number | null;
  /**
   * The default lies so far ahead that it works as no deadline: with a start in 2026 the first of
   * four slices lasts over two centuries, and the status stays at the first value.
   */
  @data('DATA_LIMITE', { default: '2900-01-01' }) dataLimite!: Date;
  @inteiro('PRIORIDADE', { default: 0 }) prioridade!: number;
  @inteiro('IDPROCESSO', { default: 0 }) codigoProcesso!: number;
  @texto('IDPROCESSO_VISUAL', 20, { default: 'VAZIO' }) codigoProcessoVisual!: string;
  @logico('QUEDA_ENERGIA', { default: false }) quedaEnergia!: boolean;
  @logico('EMERGENCIAL', { default: false }) emergencial!: boolean;
  /** The deadline of suspensions. */
  @data('VALIDADE_SOLICITACAO', { default: '1900-01-01' }) validadeSolicitacao!: Date;
  @inteiro('IDSEQUENCIAL_AGENDA', { default: 0 }) codigoSequencialAgenda!: number;

  /**
   * Joined on the column that `codigoServico` also maps, so it is null when that code is null or
   * matches no service.
   */
  @ManyToOne(() => ServicosSolicitados, CARREGADA)
  @JoinColumn({ name: 'IDSERVICO', referencedColumnName: 'id' })
  servico!: ServicosSolicitados | null;

  @ManyToOne(() => Regiao, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO', referencedColumnName: 'id' })
  regiao!: Regiao | null;

  /** The same neighbourhood code occurs in several regions. */
  @ManyToOne(() => Bairros, CARREGADA)
  @JoinColumn([
    { name: 'IDBAIRRO', referencedColumnName: 'id' },
    { name: 'IDREGIAO', referencedColumnName: 'codigoRegiao' },
  ])
  bairro!: Bairros | null;

  /**
   * The joining column is on the part's side, as for the other single parts below; this table
   * holds no reference to them. Null means that the request has no such row.
   */
  @OneToOne(() => DadoSolicitacao, dados => dados.solicitacao, CARREGADA)
  dadosSolicitacao!: DadoSolicitacao | null;

  @OneToOne(() => EquipamentosSolicitacao, equipamentos => equipamentos.solicitacao, CARREGADA)
  equipamentos!: EquipamentosSolicitacao | null;

  @OneToOne(() => ComplementoSolicitacao, complemento => complemento.solicitacao, CARREGADA)
  complementoSolicitacao!: ComplementoSolicitacao | null;

  @OneToOne(() => UcSolicitacao, uc => uc.solicitacao, CARREGADA)
  uc!: UcSolicitacao | null;

  @OneToOne(() => VistoriaPadraoSolicitacao, vistoria => vistoria.solicitacao, CARREGADA)
  vistoriaPadrao!: VistoriaPadraoSolicitacao | null;

  @OneToOne(() => MedicaoTensaoSolicitacao, medicao => medicao.solicitacao, CARREGADA)
  medicaoTensao!: MedicaoTensaoSolicitacao | null;

  @OneToOne(() => BoletimAfericaoSolictacao, boletim => boletim.solicitacao, CARREGADA)
  boletimAfericao!: BoletimAfericaoSolictacao | null;

  @OneToOne(() => VistoriaUnidadeConsumidoraSolicitacao, vistoria => vistoria.solicitacao, CARREGADA)
  vistoriaUc!: VistoriaUnidadeConsumidoraSolicitacao | null;

  @OneToOne(() => VistoriaPedidoLigacaoSolicitacao, vistoria => vistoria.solicitacao, CARREGADA)
  vistoriaPedidoLigacao!: VistoriaPedidoLigacaoSolicitacao | null;

  @OneToOne(() => ObservacaoAdicionalSolicitacoes, observacao => observacao.solicitacao, CARREGADA)
  observacaoAdicional!: ObservacaoAdicionalSolicitacoes | null;

  @OneToOne(() => NovaFaseSolictacao, novaFase => novaFase.solicitacao, CARREGADA)
  novaFase!: NovaFaseSolictacao | null;

  /**
   * Lists come back empty, not null, when the request has no rows, so they can be iterated without
   * a check once loaded.
   */
  @OneToMany(() => FaturaSolicitacao, fatura => fatura.solicitacao, CARREGADA)
  faturas!: FaturaSolicitacao[];

  @OneToMany(() => FaturaAbertaSolicitacao, fatura => fatura.solicitacao, CARREGADA)
  faturasAbertas!: FaturaAbertaSolicitacao[];

  @OneToMany(() => ManobraSolicitacao, manobra => manobra.solicitacao, CARREGADA)
  manobras!: ManobraSolicitacao[];

  @OneToMany(() => MateriaisSolicitacao, material => material.solicitacao, CARREGADA)
  materiais!: MateriaisSolicitacao[];

  @OneToMany(() => LacresSolicitacao, lacre => lacre.solicitacao, CARREGADA)
  lacresSolicitacao!: LacresSolicitacao[];

  /**
   * The inverse property is spelled `solictacao` in that entity, and the name here has to match
   * it.
   */
  @OneToMany(() => AnaliseVistoriaPedidoLigacaoSolicitacao, analise => analise.solictacao, CARREGADA)
  analiseVistoriaPedidoLigacao!: AnaliseVistoriaPedidoLigacaoSolicitacao[];

  @OneToMany(() => TermoItemNotificacaoSolicitacao, item => item.solicitacao, CARREGADA)
  termoItemNoficacoes!: TermoItemNotificacaoSolicitacao[];

  /**
   * Left out of ordinary reads, hence the optional type: undefined means not asked for, which is
   * different from an empty list. Saving a request does not write these rows.
   */
  @OneToMany(() => TermoNotificacaoSolicitacao, termo => termo.solicitacao, { persistence: false })
  termoNoficacoes?: TermoNotificacaoSolicitacao[];

  /**
   * A work order already brings its request when it is read. TypeORM refuses relations that are
   * eager on both sides, so this side has to be asked for.
   */
  @OneToMany(() => Encaminhamento, encaminhamento => encaminhamento.solicitacao, { persistence: false })
  encaminhamentos?: Encaminhamento[];

  /**
   * Undefined when the query did not name it, null when it did and no row exists.
   */
  @OneToOne(() => Apr, apr => apr.solicitacao, { persistence: false })
  apr?: Apr | null;

  @OneToOne(() => NotaServicoSolicitacao, nota => nota.solicitacao, { persistence: false })
  notaServico?: NotaServicoSolicitacao | null;
}

/**
 * A missing part gives `Number(undefined)`, which is NaN, and NaN > 0 is false; a code of null or
 * 0 gives false too. A request read without `dadosSolicitacao` therefore looks the same as one
 * without a bulletin.
 */
export const temBoletim = ({ dadosSolicitacao }: Pick<Solicitacao, 'dadosSolicitacao'>): boolean =>
  Number(dadosSolicitacao?.codigoBoletim) > 0;

/**
 * The four fields the status depends on, so callers can pass a plain object instead of a whole
 * request.
 */
type Prazo = Pick<Solicitacao, 'dataSolicitacao' | 'dataLimite' | 'validadeSolicitacao' | 'origem'>;

/** The time from the request to its deadline is cut into equal slices, one for each status. */
export function statusValidade(solicitacao: Prazo): EnumSituacaoPeriodoExecucao {
  const { dataSolicitacao, dataLimite, validadeSolicitacao, origem } = solicitacao;
  const agora = Date.now();
  // Drops the milliseconds of the start: 08:00:00.700 counts as 08:00:00.000. The deadline keeps
  // its own.
  const inicio = Math.floor(dataSolicitacao.getTime() / 1000) * 1000;
  // Suspensions ignore `dataLimite`. One whose validity date was left at the 1900 default is
  // therefore exceeded from the beginning.
  const prazo = (ehSuspensao(origem) ? validadeSolicitacao : dataLimite).getTime();
  // The instant of the deadline already counts as exceeded. Past this line the deadline is in the
  // future, or a date is unreadable.
  if (prazo <= agora) return EnumSituacaoPeriodoExecucao.PeriodoExcedido;
  const situacoes = EnumSituacaoPeriodoExecucao.valores;
  // The order and number of `valores` set the scale: four statuses over four hours give one hour
  // each, and adding or reordering a status moves the boundaries.
  const fatia = (prazo - inicio) / situacoes.length;
  // Takes the first slice that ends after now. At 2.5 hours of 4, the ends at 1 and 2 have passed
  // and the one at 3 has not, so index 2 is chosen. The strict comparison gives a boundary to the
  // next slice, and a time before the request falls in the first.
  const atual = situacoes.find((_, indice) => Math.trunc(inicio + (indice + 1) * fatia) > agora);
  // An unreadable date turns the sums into NaN, no comparison holds and nothing is found; such a
  // request is shown as exceeded rather than as on time.
  return atual ?? EnumSituacaoPeriodoExecucao.PeriodoExcedido;
}

/**
 * Declared after its use, which works because `statusValidade` runs after the module has been
 * evaluated.
 */
const ehSuspensao = (origem: EnumSolicitacoesOrigem): boolean =>
  origem === EnumSolicitacoesOrigem.Suspensao ||
  origem === EnumSolicitacoesOrigem.SuspensaoPorReligacaoARevelia;
