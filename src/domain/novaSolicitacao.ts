/*
 * Maps a request that starts on the device, so it has no relation to Solicitacao and carries a
 * GUID beside its own id. It holds the applicant, the place and the service, the crew and mobile
 * unit that take it, and the equipment concerned.
 */
import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

/** A request that the crew created in the field and dispatched to itself. */
@Entity({ name: 'NOVA_SOLICITACOES' })
export class NovaSolicitacao extends EntidadeBase {
  @texto('GUID', 255, { default: '' }) guid!: string;
  @inteiro('CODIGO_UNIDADE_MOVEL', { default: 0, lista: 'UNIDADE_MOVEL' }) codigoUnidadeMovel!: number;
  @inteiro('CODIGO_UC', { default: 0 }) codigoUc!: number;
  @texto('REQUERENTE', 255, { default: '' }) requerente!: string;
  @texto('DESCRICAO', 255, { default: '' }) descricao!: string;
  @inteiro('CODIGO_REGIAO', { default: 0, lista: 'REGIAO' }) codigoRegiao!: number;
  @inteiro('CODIGO_BAIRRO', { default: 0 }) codigoBairro!: number;
  @texto('ENDERECO', 255, { default: '' }) endereco!: string;
  @inteiro('CODIGO_SERVICO', { default: 0, lista: 'SERVICOS_SOLICITADOS' }) codigoServico!: number;
  /**
   * The default is one second after midnight, so a test for a missing date that compares with
   * midnight of 1900-01-01 doesn't match.
   */
  @data('DATA_SOLICITACAO', { default: '1900-01-01 00:00:01' }) dataSolicitacao!: Date;
  @inteiro('CODIGO_EQUIPE', { default: 0, lista: 'EQUIPES' }) codigoEquipe!: number;
  @texto('QUEDA_ENERGIA', 255, { default: '' }) quedaEnergia!: string;
  /**
   * The equipment type has no default, so the caller must set it even when the numbers below are
   * left at 0.
   */
  @texto('TIPO_EQUIPTO', 255) tipoEquipto!: string;
  /**
   * An absent number can be 0 or null: 0 when the insert leaves the column out, null when it is
   * written as such.
   */
  @inteiro('CODIGO_REGIAO_SC', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoSc!: number | null;
  @inteiro('CODIGO_SECCIONADOR', { nullable: true, default: 0 }) codigoSeccionador!: number | null;
  @texto('CODIGO_TIPO_SECCIONADOR', 255, { nullable: true, default: '' })
  codigoTipoSeccionador!: string | null;
  @inteiro('CODIGO_REGIAO_IT', { nullable: true, default: 0, lista: 'REGIAO' })
  codigoRegiaoIt!: number | null;
  @inteiro('CODIGO_ITRANSFOR', { nullable: true, default: 0 }) codigoItransfor!: number | null;
  @inteiro('CODIGO_ALIMENTADOR', { nullable: true, default: 0 }) codigoAlimentador!: number | null;
  @inteiro('CODIGO_BARRAMENTO', { nullable: true, default: 0 }) codigoBarramento!: number | null;
  /**
   * Not nullable, unlike the number columns above; an absent substation is an empty text.
   */
  @texto('CODIGO_SUBESTACAO', 255, { default: '' }) codigoSubestacao!: string;
  @texto('FASES', 255, { nullable: true, default: '' }) fases!: string | null;
  @inteiro('TENSAO_NOMINAL_PDF', { default: 0 }) tensaoNominalPdf!: number;
  @texto('AUTO_ENCAMINHAR', 255, { default: '' }) autoEncaminhar!: string;
}
