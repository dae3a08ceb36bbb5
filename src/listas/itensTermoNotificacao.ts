/*
 * Keeps the items of the notification term. As `responde` is 'nenhuma', a refresh ignores the date
 * it was given and answers the newest change date among the rows, or the date that stands for none
 * if there are no rows.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('ITENS_TERMO_NOTIFICACAO')
export class ItemTermoNotificacao extends EntidadeBase {
  @texto('DESCRICAO', 100, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicItensTermoNotificacao = lista<ItemTermoNotificacao>({
  entidade: ItemTermoNotificacao,
  caminho: 'v1/ItensTermoNotificacao',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
});
