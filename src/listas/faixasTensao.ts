/*
 * Keeps the voltage ranges as a list that is searched and ordered by voltage class. A refresh
 * fetches all rows and answers the date it was given.
 */
import { decimal } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('FAIXA_TENSAO')
export class FaixaTensao extends EntidadeBase {
  @decimal('TENSAO_FINAL', undefined, undefined, { default: 0 }) tensaoFinal!: number;
  @decimal('TENSAO_INICIAL', undefined, undefined, { default: 0 }) tensaoInicial!: number;
  @decimal('CLASSE_TENSAO', undefined, undefined, { default: 0 }) classeTensao!: number;

  /**
   * Computed and not stored, so a query can't use it; a class of 15 reads "15".
   */
  get descricao(): string {
    return this.classeTensao.toString();
  }
}

export const getAplicFaixasTensao = lista<FaixaTensao>({
  entidade: FaixaTensao,
  caminho: 'v1/FaixaTensao',
  responde: 'recebida',
  busca: { campos: ['classeTensao', 'id'], ordem: ['classeTensao', 'id'] },
});
