/*
 * Maps the voltage measurement sent with a request: who asked, where the demand came from, the
 * kind of abnormality and the consumer unit. It extends ParteSolicitacao, so its `id` is the
 * request's id: the measurement of request 5 is the row with ID 5, and `codigoMedicaoTensao` is a
 * separate number.
 */
import { Entity } from 'typeorm';

import { data, inteiro, logico, texto } from '@/base/colunas';
import type { EnumFormaComunicacaoConsumidor, EnumOrigemMedicaoTensao } from '@/enums';

import { ParteSolicitacao } from './parteSolicitacao';

/** The voltage measurement that a consumer, a sample or the utility asks for. */
@Entity({ name: 'SOLICITACOES_MEDICAO_TENSAO' })
export class MedicaoTensaoSolicitacao extends ParteSolicitacao {
  @inteiro('IDMEDICAO_TENSAO') codigoMedicaoTensao!: number;
  @texto('REQUERENTE', 60, { default: '' }) requerente!: string;
  @logico('POSSUI_MEDICAO_168', { default: false }) possuiMedicao168!: boolean;
  @inteiro('ORIGEM', { default: 0 }) origem!: EnumOrigemMedicaoTensao;
  @texto('DESCRICAO', undefined, { default: '' }) descricao!: string;
  @inteiro('FORMA_COMUNICACAO_CONSUMIDOR', { default: '' })
  formaComunicacaoConsumidor!: EnumFormaComunicacaoConsumidor;
  @inteiro('IDTIPO_ANORMALIDADE', { default: 0 }) codigoTipoAnormalidade!: number;
  @inteiro('IDUC', { default: 0 }) codigoUc!: number;
  @inteiro('IDPROCESSO', { default: 0 }) codigoProcesso!: number;
  /**
   * A missing date is stored as 1900-01-01, not as null.
   */
  @data('DATA_PEDIDO', { default: '1900-01-01' }) dataPedido!: Date;
  @texto('TIPO_ANORMALIDADE', 60, { default: '' }) tipoAnormalidade!: string;
}
