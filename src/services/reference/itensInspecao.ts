/*
 * Maps the MTCHECK_LIST table and plugs it into the shared list classes. One description object,
 * itensInspecao, goes to both the repository and the API client, and the application object is
 * built from those two, so entity, path and active filter are stated once. Each item also carries
 * its services.
 */
import { Entity, OneToMany } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';
import { ItemInspecaoServico } from './itensInspecaoServico';

@Entity({ name: 'MTCHECK_LIST' })
export class ItemInspecao extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;

  /**
   * Being eager, the services come with the item in find calls, while a query builder needs its
   * own join. TypeORM rejects eager on both sides, so ItemInspecaoServico.itemInspecao must stay
   * lazy or explicit. The arrow functions delay the class lookup, because the two entity files
   * import each other.
   */
  @OneToMany(() => ItemInspecaoServico, servico => servico.itemInspecao, { eager: true })
  itensIsptecaoServico!: ItemInspecaoServico[];
}

const itensInspecao: Lista<ItemInspecao> = {
  entidade: ItemInspecao,
  caminho: 'v1/ItensInspecao',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
};

export class RepItensInspecao extends RepLista<ItemInspecao> {}
export class CliApiItensInspecao extends CliApiLista<ItemInspecao> {}
export class AplicItensInspecao extends AplicLista<ItemInspecao> {}

export const getRepItensInspecao = unico(() => new RepItensInspecao(itensInspecao));
export const getCliApiItensInspecao = unico(() => new CliApiItensInspecao(itensInspecao));
export const getAplicItensInspecao = unico(
  () => new AplicItensInspecao(getRepItensInspecao(), getCliApiItensInspecao()),
);

export const useAplicItensInspecao = getAplicItensInspecao;
