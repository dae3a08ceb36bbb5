/*
 * Maps what a crew reports from four kinds of visit to a consumer unit, with one table for each:
 * suspended supply, barred access, microgeneration and change of load. The classes extend
 * RegistroSolicitacao and don't refer to one another. Several fields declare ordinary values as
 * defaults, such as 'N', 0 or 1900-01-01, so an answer that was never given can look like a real
 * one. Code that reads these records has to allow for that.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { data, decimal, inteiro, texto } from '@/base/colunas';
import { MotivoDesligamento } from '@/listas/motivosDesligamento';

import { RegistroSolicitacao } from './registroSolicitacao';

/**
 * The outcome of a visit to a unit whose supply was suspended: where it was cut, whether it was
 * found reconnected and whether a new suspension follows.
 */
@Entity({ name: 'VISTORIA_SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaSuspensaoSolicitacao extends RegistroSolicitacao {
  /**
   * Starts at 'S', so a record that leaves the field out answers yes.
   */
  @texto('RELIGACAO_REVELIA', 1, { default: 'S' }) religacaoRevelia!: string;
  @inteiro('LOCAL_CORTE') localCorte!: number;
  /** 0 for none. */
  @inteiro('CODIGO_MOTIVO_DESLIGAMENTO', { lista: 'MOTIVO_DESLIGAMENTO' }) codigoMotivoDesligamento!: number;
  @data('DATA_NOVA_SUSPENSAO', { default: '1900-01-01' }) dataNovaSuspensao!: Date;
  /**
   * Typed as a plain number, as is the next field, so the compiler doesn't hold either to the
   * members of an enumeration.
   */
  @inteiro('SITUACAO_RELIGACAO') situacaoReligacao!: number;
  @inteiro('SITUACAO_NOVA_SUSPENSAO') situacaoNovaSupensao!: number;
  @data('DATA_RELIGACAO', { default: '1900-01-01' }) dataReligacao!: Date;
}

/**
 * The outcome of a visit made because the crew had been kept from reaching the unit.
 */
@Entity({ name: 'VISTORIA_IMPEDIMENTO_ACESSO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaImpedimentoAcessoSolicitacao extends RegistroSolicitacao {
  @inteiro('RESULTADO', { default: 0 }) resultado!: number;
  @texto('SUSPENSO_VISTORIA', 1, { default: 'N' }) suspensoVistoria!: string;
  @data('DATA_NOVA_VISTORIA', { default: '1900-01-01' }) dataNovaVistoria!: Date;
  /** 0 for none. */
  @inteiro('CODIGO_MOTIVO_DESLIGAMENTO') codigoMotivoDesligamento!: number;

  /**
   * Reads the same column as codigoMotivoDesligamento. With `persistence: false` TypeORM doesn't
   * save changes made through this property, so set the code to change the reason. The property
   * stays undefined unless a query loads the relation.
   */
  @ManyToOne(() => MotivoDesligamento, { persistence: false })
  @JoinColumn({ name: 'CODIGO_MOTIVO_DESLIGAMENTO', referencedColumnName: 'id' })
  motivoDesligamento?: MotivoDesligamento;
}

/**
 * The inspection of a unit that generates power: the meter's readings, its data and the approval
 * or refusal.
 */
@Entity({ name: 'VISTORIA_MICROGERACAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMicrogeracaoSolicitacao extends RegistroSolicitacao {
  /**
   * Current and previous readings come in four matching pairs, C1 to C4. All eight default to 0,
   * so a 0 may be a true reading or one that was never entered.
   */
  @decimal('LEITURA_ATUAL_KWH_C1', 13, 3, { default: 0 }) leituraAtualKwhC1!: number;
  @decimal('LEITURA_ATUAL_KWH_C2', 13, 3, { default: 0 }) leituraAtualKwhC2!: number;
  @decimal('LEITURA_ATUAL_KWH_C3', 13, 3, { default: 0 }) leituraAtualKwhC3!: number;
  @decimal('LEITURA_ATUAL_KWH_C4', 13, 3, { default: 0 }) leituraAtualKwhC4!: number;
  @decimal('LEITURA_ANTERIOR_KWH_C1', 13, 3, { default: 0 }) leituraAnteriorKwhC1!: number;
  @decimal('LEITURA_ANTERIOR_KWH_C2', 13, 3, { default: 0 }) leituraAnteriorKwhC2!: number;
  @decimal('LEITURA_ANTERIOR_KWH_C3', 13, 3, { default: 0 }) leituraAnteriorKwhC3!: number;
  @decimal('LEITURA_ANTERIOR_KWH_C4', 13, 3, { default: 0 }) leituraAnteriorKwhC4!: number;
  @texto('MESMO_MEDIDOR_ATUAL_UC', 1, { default: 'N' }) mesmoMedidorAtualUC!: string;
  @inteiro('CODIGO_MEDIDOR') codigoMedidor!: number;
  /**
   * A brand code is text of up to two characters, unlike the numeric codes of the other lists in
   * these classes.
   */
  @texto('CODIGO_MARCA', 2, { default: '', lista: 'MARCAS_MEDIDOR' }) codigoMarca!: string;
  /**
   * Defaults to 1, the factor that leaves a product unchanged; a default of 0 would wipe out
   * whatever is multiplied by it.
   */
  @decimal('CONSTANTE', 15, 5, { default: 1 }) constante!: number;
  @inteiro('DIGITOS', { default: 3 }) digitos!: number;
  @texto('TIPO_LEITURA_KWH', 1) tipoLeitura!: string;
  /**
   * Approval is the default: a refusal has to set 'N' explicitly, and motivoReprovacao has room
   * for its reason.
   */
  @texto('APROVAR', 1, { default: 'S' }) aprovar!: string;
  @inteiro('CLASSE_GERACAO') classeGeracao!: number;
  @texto('MOTIVO_REPROVACAO', 4000, { default: '' }) motivoReprovacao!: string;
  @inteiro('RESULTADO', { default: 0 }) resultado!: number;
}

/**
 * The outcome of a visit about a change of load, with the follow-up work it calls for. The
 * follow-ups are separate 'S' or 'N' flags, so one visit can ask for several.
 */
@Entity({ name: 'VISTORIA_ALTERACAO_CARGA_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaAlteracaoCargaSolicitacao extends RegistroSolicitacao {
  @inteiro('RESULTADO', { default: 0 }) resultado!: number;
  @texto('GERAR_OBRA', 1, { default: 'N' }) gerarObra!: string;
  @texto('GERAR_REFORMA_PADRAO_ATUAL', 1, { default: 'N' }) gerarReformaPadraoAtual!: string;
  @inteiro('FORMA_ENERGIZACAO', { default: 0 }) formaEnergizacao!: number;
  @texto('DESLIGAMENTO_EFETUADO_VISTORIA', 1, { default: 'N' }) desligamentoEfetuadoVistoria!: string;
  @texto('AGENDAR_DESLIGAMENTO', 1, { default: 'N' }) agendarDesligamento!: string;
  /**
   * Goes with agendarDesligamento. While that flag is 'N', expect the default 1900-01-01 here and
   * don't read it as an appointment.
   */
  @data('DATA_AGENDAIMENTO_DESLIG', { default: '1900-01-01' }) dataAgendamentoDeslig!: Date;
  @texto('GERAR_TROCA_MEDIDOR', 1, { default: 'N' }) gerarTrocaMedidor!: string;
  @inteiro('CODIGO_TIPO_BOLETIM', { lista: 'BOLETIM_AFERICAO_TIPO' }) codigoTipoBoletim!: number;
  @texto('MEDIDOR_TROCA_NA_VISTORIA', 1, { default: 'N' }) medidorTrocaNaVistoria!: string;
  @inteiro('NECESSIDADE') necessidade!: number;
}
