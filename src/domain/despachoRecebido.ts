import { Entity } from 'typeorm';

import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

/**
 * One entry of the server's replies. The key tells in which order they came: an order may be sent, taken back and
 * sent again under the same code.
 */
@Entity({ name: 'DESPACHOS_RECEBIDOS' })
export class DespachoRecebido extends EntidadeBase {
  @inteiro('IDENCAMINHAMENTO') codigoEncaminhamento!: number;
  @inteiro('IDZTSOLICITACAO') codigoZtSolicitacao!: number;
  /** Whether the server knows that it has arrived. */
  @logico('CONFIRMADO', { default: 0 }) confirmado!: boolean;
  /** Whether it still has to be stored. Only until then its texts are kept. */
  @logico('RETIDO', { default: 1 }) retido!: boolean;
  /** It could not be stored, or not all of it. */
  @logico('RECUSADO', { default: 0 }) recusado!: boolean;
  /** The crew has got the order all the same. */
  @logico('EM_PARTE', { default: 0 }) emParte!: boolean;
  /** The order and its request, as JSON. */
  @texto('ENCAMINHAMENTO', undefined, { nullable: true }) encaminhamento!: string | null;
  @texto('SOLICITACAO', undefined, { nullable: true }) solicitacao!: string | null;
}
