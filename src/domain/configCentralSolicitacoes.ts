/*
 * Maps the device's settings row: the server address, the mobile unit, the connection text and the
 * synchronisation interval.
 */
import { Entity } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

/** What an administrator sets once per device: one row, with id 1. */
@Entity({ name: 'CONFIG_CENTRAL_SOLICITACOES' })
export class ConfigCentralSolicitacoes extends EntidadeBase {
  @texto('URL_API', 500) urlApi!: string;
  @inteiro('IDUNIDADE_MOVEL', { nullable: true, lista: 'UNIDADE_MOVEL' }) idUnidadeMovel!: number | null;
  @texto('STRING_CONEXAO', 500) stringConexao!: string;
  /**
   * Null is allowed beside the default 2, so readers need an answer for null too.
   */
  @inteiro('TEMP_SINCRONIZACAO_SERVIDOR', { nullable: true, default: 2 })
  tempoSincronizacaoServidor!: number | null;
}
