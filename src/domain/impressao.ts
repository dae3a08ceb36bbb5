import { Entity } from 'typeorm';

import { data, inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

/** The printer in use: one row, with id 1, that never leaves the device. */
@Entity({ name: 'PARAMETROS_IMPRESSAO' })
export class ParametrosImpressao extends EntidadeBase {
  @texto('NOME', 255, { default: '' }) nome!: string;
  @texto('ENDERECO', 255, { default: '' }) endereco!: string;
  @inteiro('TIPO_IMPRESSAO', { default: 0 }) tipo!: number;
  /** From 0 to 200. */
  @inteiro('CONTRASTE_IMPRESSAO', { default: 0 }) contrasteImpressao!: number;
}

@Entity({ name: 'LOGS_IMPRESSAO' })
export class LogsImpressao extends EntidadeBase {
  @data('DATA_IMPRESSAO', { default: '1900-01-01 00:00:01' }) dataImpressao!: Date;
  @texto('IDPROCESSO_VISUAL', 20, { default: 'VAZIO' }) processoVisual!: string;
  /** Despite the column's name, the id of the work order. */
  @inteiro('IDSOLICITACAO', { default: 0 }) codigoSolicitacao!: number;
  @inteiro('TIPO_IMPRESSAO', { default: 0 }) tipoImpressao!: number;
}
