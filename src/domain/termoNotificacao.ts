/*
 * Maps a notification term and its ticked items. Both hang from the request by its key, and an
 * item has no column that points to a term. A request read normally brings the items, while the
 * term has to be asked for.
 */
import { Entity, JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, data, decimal, inteiro, texto } from '@/base/colunas';
import { ItemTermoNotificacao } from '@/listas/itensTermoNotificacao';

import { RegistroSolicitacao } from './registroSolicitacao';

/** The notification term that the crew hands to the customer. */
@Entity({ name: 'SOLICITACOES_TERMO_NOTIFICACAO' })
export class TermoNotificacaoSolicitacao extends RegistroSolicitacao {
  /**
   * Null, not 0, marks a term without a number.
   */
  @inteiro('NUMERO_NOTIFICACAO', { nullable: true }) numeroNotificacao!: number | null;
  @data('DATA', { default: '1900-01-01 00:00:00' }) data!: Date;
  @texto('OBSERVACAO', 500, { nullable: true }) observacao!: string | null;
  @decimal('LATITUDE', 17, 13, { default: 0 }) latitude!: number;
  @decimal('LONGITUDE', 17, 13, { default: 0 }) longitude!: number;
}

/** An item ticked on the request's term. */
@Entity({ name: 'SOLICITACOES_TERMO_ITENS_NOTIFICACAO' })
export class TermoItemNotificacaoSolicitacao extends RegistroSolicitacao {
  @inteiro('IDITEMNOTIFICACAO') codigoItemNotificacao!: number;

  /**
   * Brings the list entry along with the ticked item, joined on the code above.
   */
  @ManyToOne(() => ItemTermoNotificacao, CARREGADA)
  @JoinColumn({ name: 'IDITEMNOTIFICACAO', referencedColumnName: 'id' })
  itemTermoNotificacao!: ItemTermoNotificacao;
}
