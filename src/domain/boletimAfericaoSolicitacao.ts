/*
 * Maps the part of a request that holds its calibration bulletin: scheduling and issue dates,
 * crew, the meter or meters taken out, the tariff choices and the span of the work. It has no
 * methods, so values pass through as they were set. Where a default is declared, it stands for
 * "not filled in": 0, empty text, or a date far outside real use.
 */
import { Entity } from 'typeorm';

import { data, inteiro, logico, texto } from '@/base/colunas';
import type { EnumEnergiaIrrigacao, EnumModalidadeTarifa, EnumOperacaoBoletimAfericao } from '@/enums';

import { ParteSolicitacao } from './parteSolicitacao';

/** The bulletin that asks the crew to calibrate, inspect or swap the consumer unit's meter. */
@Entity({ name: 'SOLICITACOES_BOLETIM_AFERICAO' })
export class BoletimAfericaoSolictacao extends ParteSolicitacao {
  @logico('AGENDAR_AFERICAO', { default: 0 }) agendarAfericao!: boolean;
  @logico('PEDIDO_CSM', { default: 0 }) pedidoCsm!: boolean;
  /**
   * 1900-01-01 means that no date was set. Test for it before showing or comparing the date, since
   * the type does not allow null.
   */
  @data('DATA_AGENDAMENTO', { default: '1900-01-01' }) dataAgendamento!: Date;
  @data('DATA_EMISSAO', { default: '1900-01-01' }) dataEmissao!: Date;
  /**
   * The default 1 is `EnumEnergiaIrrigacao.Nao`, so an untouched row says no.
   */
  @inteiro('ENERGIA_IRRIGACAO', { default: 1 }) energiaIrrigacao!: EnumEnergiaIrrigacao;
  /**
   * Both 0 and null can occur, so a check for a missing crew has to cover the two.
   */
  @inteiro('IDEQUIPE', { default: 0, nullable: true, lista: 'EQUIPES' }) codigoEquipe!: number | null;
  @texto('IDMARCA_RET_MICRO_GERA', 2, { default: '', lista: 'MARCAS_MEDIDOR' })
  codigoMarcaRetMicroGera!: string;
  @texto('IDMARCA_MED_RETIRADO', 2, { default: '', lista: 'MARCAS_MEDIDOR' }) codigoMarcaMedRetirado!: string;
  @inteiro('IDPROCESSO', { default: 0 }) codigoProcesso!: number;
  @inteiro('IDTIPO_BOLETIM', { default: 0, lista: 'BOLETIM_AFERICAO_TIPO' }) codigoTipoBoletim!: number;
  @inteiro('IDTIPO_VISTORIA', { default: 0, nullable: true }) codigoTipoVistoria!: number | null;
  @inteiro('IDUC', { default: 0 }) codigoUc!: number;
  @logico('MICROGERACAO', { default: 0 }) microgeracao!: boolean;
  @inteiro('MODALIDADE', { default: 1 }) modalidade!: EnumModalidadeTarifa;
  @texto('NOME_TIPO_BOLETIM', 100, { default: '' }) nomeTipoBoletim!: string;
  /**
   * Declares no default, unlike `nrMedMicroGeraRetirado` below, so whoever creates the row should
   * set it.
   */
  @inteiro('NR_MEDIDOR_RETIRADO') nrMedidorRetirado!: number;
  @inteiro('NR_MEDMICRO_GERA_RETIRADO', { default: 0 }) nrMedMicroGeraRetirado!: number;
  @inteiro('NUMERO_AFERICAO', { default: 0 }) numeroAfericao!: number;
  @texto('OBSERVACAO', undefined, { default: '' }) observacao!: string;
  @inteiro('OPERACAO', { default: 1 }) operacao!: EnumOperacaoBoletimAfericao;
  @data('HORA_INICIO_AFERICAO', { default: '1900-01-01' }) horaInicioAfericao!: Date;
  /**
   * The default end lies in 2900 and the default start in 1900, so an untouched pair encloses
   * present-day times and does not count as ended.
   */
  @data('HORA_FIM_AFERICAO', { default: '2900-01-01' }) horaFimAfericao!: Date;
  @data('DATA_PROXIMO_CALCULO_DADOS', { default: '1900-01-01' }) dataProximoCalculoDados!: Date;
}
