import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

/** Points to a photo on the device; the image itself is never stored in the database. */
@Entity({ name: 'FOTO_ATENDIMENTO_ENCAMINHAMENTO' })
export class FotoAtendimentoEncaminhamento extends EntidadeBase {
  @texto('NOME_ARQUIVO', 200, { default: '' }) nomeArquivo!: string;
  @inteiro('CODIGO_SEQUENCIAL', { default: 0 }) codigoSequencial!: number;
  /** The request's number, not its key. */
  @inteiro('IDSOLICITACAO', { default: 0 }) codigoSolicitacao!: number;
  @texto('NOME_TEMP', 200, { default: '' }) nomeTemp!: string;
  /** Media type, as the camera or the gallery reports it. */
  @texto('EXTENSAO', 200, { default: '' }) extensao!: string;
  @inteiro('TAMANHO_KB', { default: 0 }) tamanhoKb!: number;
  @texto('CAMINHO_COMPLETO', 500, { default: '' }) caminhoCompleto!: string;
  @logico('SINCRONISMO', { default: 0 }) sincronismo!: boolean;
  /** Taken on an earlier visit to the request. */
  @logico('VISITA_ANTERIOR', { default: 0 }) visitaAnterior!: boolean;
}
