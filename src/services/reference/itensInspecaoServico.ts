/*
 * Maps the services that belong to a checklist item and gives them a repository, an API client and
 * an application object. All three work from the description itensInspecaoServico: the first two
 * receive it directly, the last receives those two. The repository departs from the shared
 * behaviour in one place, where it loads the parent item with each active service.
 */
import { Entity, JoinColumn, ManyToOne, type FindOptionsWhere } from 'typeorm';

import { chaveInteira, logico, texto } from '@/app/colunas';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { ItemInspecao } from './itensInspecao';

@Entity({ name: 'MTCHECK_LIST_SERVICOS' })
export class ItemInspecaoServico {
  @chaveInteira('ID') id!: number;
  @texto('DESCRICAO', 60, { default: 'VAZIO' }) descricao!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  /**
   * Second half of a composite key and also the join column of itemInspecao. ID 3 under item 1 and
   * ID 3 under item 2 are therefore two different rows.
   */
  @chaveInteira('IDCHECKLIST', { default: 0 }) codigoItemInspecao!: number;

  @ManyToOne(() => ItemInspecao, item => item.itensIsptecaoServico)
  @JoinColumn({ name: 'IDCHECKLIST' })
  itemInspecao!: ItemInspecao;
}

const itensInspecaoServico: Lista<ItemInspecaoServico> = {
  entidade: ItemInspecaoServico,
  caminho: 'v1/ItensInspecaoServico',
  alteracao: 'dataUltimaModificacao',
  responde: 'recebida',
  chaveDaPoda: ['id'],
  ativos: { ativo: true },
};

export class RepItensInspecaoServico extends RepLista<ItemInspecaoServico> {
  /**
   * The filter is spread after the list's own condition, so a caller's value wins: passing {
   * ativo: false } replaces ativo: true, while an undefined filter adds nothing. The parent has to
   * be requested here because the many-to-one side isn't eager.
   */
  override recuperarAtivos(filtro?: FindOptionsWhere<ItemInspecaoServico>): Promise<ItemInspecaoServico[]> {
    return this.recuperar({ where: { ...this.lista.ativos, ...filtro }, relations: { itemInspecao: true } });
  }
}
export class CliApiItensInspecaoServico extends CliApiLista<ItemInspecaoServico> {}
export class AplicItensInspecaoServico extends AplicLista<ItemInspecaoServico> {}

export const getRepItensInspecaoServico = unico(() => new RepItensInspecaoServico(itensInspecaoServico));
export const getCliApiItensInspecaoServico = unico(
  () => new CliApiItensInspecaoServico(itensInspecaoServico),
);
export const getAplicItensInspecaoServico = unico(
  () => new AplicItensInspecaoServico(getRepItensInspecaoServico(), getCliApiItensInspecaoServico()),
);

export const useAplicItensInspecaoServico = getAplicItensInspecaoServico;
