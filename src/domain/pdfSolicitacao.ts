/*
 * Maps the confirmed fault point: the time of confirmation, the equipment type with the numbers
 * that locate it, the phases and the nominal voltage. The numbers for different kinds of equipment
 * stand side by side in the row, so they have to be read together with `tipoEquipto`.
 */
import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** The network element at which the crew confirmed the fault; at most one row for each request. */
@Entity({ name: 'PDF_ATENDIMENTO_ENCAMINHAMENTO' })
export class PdfSolicitacao extends RegistroSolicitacao {
  @data('HORA_CONFIRMACAO_PDF', { default: '1900-01-01' }) horaConfirmacaoPdf!: Date;
  @texto('QUEDA_ENERGIA', 1, { default: '' }) quedaEnergia!: string;
  @texto('TIPO_EQUIPTO', 2, { default: '' }) tipoEquipto!: string;
  @inteiro('CODIGO_REGIAO_SC', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoSc!: number | null;
  /**
   * An insert without this column stores 0, but null is allowed too, so check for both.
   */
  @inteiro('CODIGO_CONSUMIDOR', { nullable: true, default: 0 }) codigoConsumidor!: number | null;
  @inteiro('CODIGO_SECCIONADOR', { nullable: true, default: 0 }) codigoSeccionador!: number | null;
  @inteiro('CODIGO_REGIAO_IT', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoIt!: number | null;
  @inteiro('CODIGO_ITRANSFOR', { nullable: true, default: 0 }) codigoItransfor!: number | null;
  @inteiro('CODIGO_ALIMENTADOR', { nullable: true, default: 0 }) codigoAlimentador!: number | null;
  @inteiro('CODIGO_BARRAMENTO', { nullable: true, default: 0 }) codigoBarramento!: number | null;
  /**
   * It has no default and isn't typed as nullable, so a new row must supply a value.
   */
  @texto('CODIGO_SUBESTACAO') codigoSubestacao!: string;
  @texto('FASES', 255, { nullable: true, default: '' }) fases!: string | null;
  @inteiro('TENSAO_NOMINAL_PDF', { default: 0 }) tensaoNominalPdf!: number;
}
