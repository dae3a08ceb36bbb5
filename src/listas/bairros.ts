/*
 * Keeps the neighbourhoods, each tied to a region, and answers the picker a page at a time. A row
 * is known by its own id together with the region's, so lookups need both.
 */
import { JoinColumn, ManyToOne } from 'typeorm';

import { CARREGADA, chaveInteira, texto } from '@/base/colunas';
import { unico } from '@/base/unico';

import { AplicLista, RepLista, type Lista, TabelaDeLista } from './lista';
import { Regiao } from './regioes';

@TabelaDeLista('BAIRROS')
export class Bairros {
  @chaveInteira('ID') id!: number;
  /**
   * Part of the key and, through the same column, the join to the region.
   */
  @chaveInteira('IDREGIAO') codigoRegiao!: number;
  @texto('NOME', undefined, { default: 'NC' }) nome!: string;

  @ManyToOne(() => Regiao, regiao => regiao.bairros, CARREGADA)
  @JoinColumn({ name: 'IDREGIAO' })
  regiao!: Regiao | null;
}

const bairros: Lista<Bairros> = {
  entidade: Bairros,
  caminho: 'v1/Bairros/SincronizarBairros',
  busca: {
    campos: ['nome', 'regiao.nome', 'id'],
    ordem: ['id', 'nome'],
    paginada: true,
    filtro: 'primeiroCampo',
  },
};

export class AplicBairros extends AplicLista<Bairros> {
  /** Whatever the typed text matches, the chosen municipality binds. */
  override recuperarSearchField(
    skip?: number | null,
    texto?: string | null,
    filtro?: Partial<Pick<Bairros, 'id' | 'codigoRegiao'>>,
  ) {
    const codigoRegiao = filtro?.codigoRegiao;
    // The configured filter joins just the first field's alternative: with "centro" typed and
    // region 5 chosen, a match on regiao.nome would escape it. The fourth argument carries the
    // region separately; a null or 0 adds nothing.
    return this.pesquisar(skip, texto, filtro, codigoRegiao ? { codigoRegiao } : undefined);
  }

  /** The same code stands for another neighbourhood in another municipality. */
  recuperarBairro(id: number, codigoRegiao: number): Promise<Bairros | null> {
    return this.recuperarUm({ where: { id, codigoRegiao } });
  }
}

export const getAplicBairros = unico(() => new AplicBairros(new RepLista(bairros)));
