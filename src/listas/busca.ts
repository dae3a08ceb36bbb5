import type { FindManyOptions, FindOptionsOrder, FindOptionsWhere } from 'typeorm';

import type { Registro } from '@/base/entidadeBase';
import { contem, emOrdem, SearchFieldQueryResult } from '@/base/pesquisa';

/** How the pickers search a list. */
export interface Busca<T extends Registro> {
  /** Where the typed text may stand; "regiao.nome" looks into a relation. */
  campos: string[] | ((texto: string) => string[]);
  ordem: (keyof T & string)[];
  /** What every row that is offered has in common. */
  somente?: FindOptionsWhere<T>;
  /** The picker's own filter counts until a text is typed; then only for matches in the first field, or not at all. */
  filtro?: 'primeiroCampo' | 'semTexto';
  /** Long lists answer a page at a time, unless the picker asks for all of them with null; some do so always. */
  paginada?: true | 'sempre';
  /** Failures reach the picker as "not downloaded yet". */
  avisaFaltaDeDados?: boolean;
}

export const LINHAS_POR_PAGINA = 20;

/** A picker's filter may hold fields without a value: they bind nothing. */
const comValor = (filtro: object = {}) =>
  Object.fromEntries(Object.entries(filtro).filter(([, valor]) => valor !== undefined && valor !== null));

/** `regiao.nome` contains the text: `{ regiao: { nome: … } }`. */
const campoContem = (campo: string, texto: string) =>
  campo.split('.').reduceRight<object>((valor, parte) => ({ [parte]: valor }), contem(texto));

/** The alternatives of which a row must meet one. */
function condicoes<T extends Registro>(
  { campos, somente, filtro: modo }: Busca<T>,
  texto: string | null | undefined,
  filtro: FindOptionsWhere<T> | undefined,
) {
  const escolhido = modo ? comValor(filtro) : {};
  if (!texto) return { ...somente, ...escolhido } as FindOptionsWhere<T>;
  const onde = typeof campos === 'function' ? campos(texto) : campos;
  return onde.map((campo, i) => ({
    ...somente,
    ...(modo === 'primeiroCampo' && i === 0 ? escolhido : {}),
    ...campoContem(campo, texto),
  })) as FindOptionsWhere<T>[];
}

function consulta<T extends Registro>(
  busca: Busca<T>,
  skip?: number | null,
  texto?: string | null,
  filtro?: FindOptionsWhere<T>,
): FindManyOptions<T> {
  const { ordem, paginada } = busca;
  const where = condicoes(busca, texto, filtro);
  if (!paginada || (skip === null && paginada !== 'sempre')) return { where };
  const order = Object.fromEntries(ordem.map(campo => [campo, 'ASC'])) as FindOptionsOrder<T>;
  return { where, order, skip: skip ?? 0, take: LINHAS_POR_PAGINA };
}

/** Pages come in the database's own order, which puts accented letters last. */
export async function pesquisar<T extends Registro>(
  ler: (opcoes: FindManyOptions<T>) => Promise<T[]>,
  busca: Busca<T>,
  ...pedido: [skip?: number | null, texto?: string | null, filtro?: FindOptionsWhere<T>]
): Promise<SearchFieldQueryResult<T>> {
  const opcoes = consulta(busca, ...pedido);
  const dados = await ler(opcoes);
  return new SearchFieldQueryResult(dados.length, opcoes.take ? dados : emOrdem(dados, busca.ordem));
}
