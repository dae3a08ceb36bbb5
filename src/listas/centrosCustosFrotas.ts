/*
 * Keeps the fleet's cost centres, with the travel types that belong to each. The picker searches
 * name and id, and its matches come by name.
 */
import { OneToMany } from 'typeorm';

import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';
import { TipoDeslocamentoFrotas } from './tiposDeslocamentoFrotas';

@TabelaDeLista('VECCUSTOS')
export class CentroCustoFrotas extends EntidadeBase {
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @texto('NOME', undefined, { default: 'VAZIO' }) nome!: string;

  /**
   * The inverse side: it adds no column here, as the link is stored with the travel type.
   */
  @OneToMany(() => TipoDeslocamentoFrotas, tipo => tipo.centroCusto)
  tiposDeslocamento!: TipoDeslocamentoFrotas[];
}

export const getAplicCentrosCustosFrotas = lista<CentroCustoFrotas>({
  entidade: CentroCustoFrotas,
  caminho: 'v1/CentroCustosFrotas',
  responde: 'nenhuma',
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
});
