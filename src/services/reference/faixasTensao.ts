/*
 * Stores voltage ranges, each with a start, an end and a class, and searches them by class and id.
 * The rows have no text of their own, so a description is derived from the class for display.
 */
import { Entity } from 'typeorm';

import { decimal } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';

@Entity({ name: 'FAIXA_TENSAO' })
export class FaixaTensao extends EntidadeBase {
  @decimal('TENSAO_FINAL', undefined, undefined, { default: 0 }) tensaoFinal!: number;
  @decimal('TENSAO_INICIAL', undefined, undefined, { default: 0 }) tensaoInicial!: number;
  @decimal('CLASSE_TENSAO', undefined, undefined, { default: 0 }) classeTensao!: number;

  /**
   * Computed on reading and not a column, so queries can't filter or sort by it; the search uses
   * classeTensao instead. A class of 13.8 gives '13.8' and 0 gives '0', while null or undefined
   * gives 'VAZIO'.
   */
  get descricao(): string {
    return this.classeTensao?.toString() ?? 'VAZIO';
  }
}

const faixasTensao: Lista<FaixaTensao> = {
  entidade: FaixaTensao,
  caminho: 'v1/FaixaTensao',
  responde: 'recebida',
  busca: { campos: ['classeTensao', 'id'], ordem: ['classeTensao', 'id'] },
};

export class RepFaixasTensao extends RepLista<FaixaTensao> {}
export class CliApiFaixasTensao extends CliApiLista<FaixaTensao> {}
export class AplicFaixasTensao extends AplicLista<FaixaTensao> {}

export const getRepFaixasTensao = unico(() => new RepFaixasTensao(faixasTensao));
export const getCliApiFaixasTensao = unico(() => new CliApiFaixasTensao(faixasTensao));
export const getAplicFaixasTensao = unico(
  () => new AplicFaixasTensao(getRepFaixasTensao(), getCliApiFaixasTensao()),
);

export const useAplicFaixasTensao = getAplicFaixasTensao;
