/*
 * Keeps the inspection items, each loaded with its services. The list defines no `busca`, so
 * asking it for a picker search throws.
 */
import { OneToMany } from 'typeorm';

import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { ItemInspecaoServico } from './itensInspecaoServico';
import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MTCHECK_LIST')
export class ItemInspecao extends EntidadeBase {
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;

  /**
   * The arrow puts off the use of the other class, as the two files import each other. Being
   * eager, the services come with each find.
   */
  @OneToMany(() => ItemInspecaoServico, servico => servico.itemInspecao, { eager: true })
  itensIsptecaoServico!: ItemInspecaoServico[];
}

export const getAplicItensInspecao = lista<ItemInspecao>({
  entidade: ItemInspecao,
  caminho: 'v1/ItensInspecao',
  campos: { ativo: simNao },
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  ativos: { ativo: true },
});
