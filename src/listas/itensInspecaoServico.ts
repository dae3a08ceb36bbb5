/*
 * Keeps the services of the inspection items, under a key made of the service and its item. List
 * screens load the item beside each service.
 */
import { JoinColumn, ManyToOne } from 'typeorm';

import { chaveInteira, logico, texto } from '@/base/colunas';

import { ItemInspecao } from './itensInspecao';
import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MTCHECK_LIST_SERVICOS')
export class ItemInspecaoServico {
  @chaveInteira('ID') id!: number;
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  /**
   * Half of the key and the relation's column at once: service 1 under items 1 and 2 makes two
   * rows.
   */
  @chaveInteira('IDCHECKLIST', { default: 0 }) codigoItemInspecao!: number;

  @ManyToOne(() => ItemInspecao, item => item.itensIsptecaoServico)
  @JoinColumn({ name: 'IDCHECKLIST' })
  itemInspecao!: ItemInspecao;
}

export const getAplicItensInspecaoServico = lista<ItemInspecaoServico>({
  entidade: ItemInspecaoServico,
  caminho: 'v1/ItensInspecaoServico',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  chaveDaPoda: ['id'],
  ativos: { ativo: true },
  relacoes: { itemInspecao: true },
});
