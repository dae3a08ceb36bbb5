import { Entity, JoinColumn, ManyToOne, type FindOptionsWhere } from 'typeorm';

import { chaveInteira, logico, texto } from '@/base/colunas';
import { unico } from '@/base/unico';

import { ItemInspecao } from './itensInspecao';
import { AplicLista, RepLista } from './lista';

@Entity({ name: 'MTCHECK_LIST_SERVICOS' })
export class ItemInspecaoServico {
  @chaveInteira('ID') id!: number;
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @chaveInteira('IDCHECKLIST', { default: 0 }) codigoItemInspecao!: number;

  @ManyToOne(() => ItemInspecao, item => item.itensIsptecaoServico)
  @JoinColumn({ name: 'IDCHECKLIST' })
  itemInspecao!: ItemInspecao;
}

class RepItensInspecaoServico extends RepLista<ItemInspecaoServico> {
  override recuperarAtivos(filtro?: FindOptionsWhere<ItemInspecaoServico>): Promise<ItemInspecaoServico[]> {
    return this.recuperar({ where: { ...this.lista.ativos, ...filtro }, relations: { itemInspecao: true } });
  }
}

export const getAplicItensInspecaoServico = unico(
  () =>
    new AplicLista<ItemInspecaoServico>(
      new RepItensInspecaoServico({
        entidade: ItemInspecaoServico,
        caminho: 'v1/ItensInspecaoServico',
        alteracao: 'dataUltimaModificacao',
        responde: 'recebida',
        chaveDaPoda: ['id'],
        ativos: { ativo: true },
      }),
    ),
);
