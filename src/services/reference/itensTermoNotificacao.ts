/*
 * Maps the ITENS_TERMO_NOTIFICACAO table and describes how it is read, filtered and searched. The
 * description feeds the repository and the API client, and the application object joins the two;
 * the subclasses add no behaviour, so changes to this list belong in the description.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'ITENS_TERMO_NOTIFICACAO' })
export class ItemTermoNotificacao extends EntidadeBase {
  @texto('DESCRICAO', 100, { default: 'VAZIO' }) descricao!: string;
  /**
   * The column default is 0, so a row inserted without this value doesn't meet the { ativo: true }
   * condition below.
   */
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

/**
 * The received ativo is read through simNao. In busca, ordem puts descricao first, so id matters
 * only between items with equal descriptions.
 */
const itensTermoNotificacao: Lista<ItemTermoNotificacao> = {
  entidade: ItemTermoNotificacao,
  caminho: 'v1/ItensTermoNotificacao',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'] },
};

export class RepItensTermoNotificacao extends RepLista<ItemTermoNotificacao> {}
export class CliApiItensTermoNotificacao extends CliApiLista<ItemTermoNotificacao> {}
export class AplicItensTermoNotificacao extends AplicLista<ItemTermoNotificacao> {}

export const getRepItensTermoNotificacao = unico(() => new RepItensTermoNotificacao(itensTermoNotificacao));
export const getCliApiItensTermoNotificacao = unico(
  () => new CliApiItensTermoNotificacao(itensTermoNotificacao),
);
export const getAplicItensTermoNotificacao = unico(
  () => new AplicItensTermoNotificacao(getRepItensTermoNotificacao(), getCliApiItensTermoNotificacao()),
);

export const useAplicItensTermoNotificacao = getAplicItensTermoNotificacao;
