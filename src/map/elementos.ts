import { comoDadosNaoBaixados, faltamDados, padraoDeBusca, SearchFieldQueryResult } from '@/base/pesquisa';
import { unico } from '@/base/unico';
import { LINHAS_POR_PAGINA } from '@/listas/busca';
import type { Area, Posicao } from '@/platform/posicao';

import { getDatabaseMapa, type Valor } from './databaseMapa';

/** A column, and what stands in for a value that the file lacks. */
interface Coluna<V> {
  coluna: string;
  vazio: V;
}

export const numero = (coluna: string): Coluna<number> => ({ coluna, vazio: 0 });
export const texto = (coluna: string): Coluna<string> => ({ coluna, vazio: '' });

type Colunas = Record<string, Coluna<Valor>>;

/** A row of the map. Its `id` is the element's own key. */
type Elemento<C extends Colunas> = { id: number } & { [K in keyof C]: C[K]['vazio'] };

/** One kind of network element as data. */
interface Familia<C extends Colunas> {
  tabela: string;
  colunas: C;
  chave: keyof C & string;
  /** The field that a picker sorts by and, beside the key, searches. */
  busca?: keyof C & string;
  /** Where the lists look for a text. */
  lista?: (keyof C & string)[];
  /** How the lists are sorted; else their rows come as the file has them. */
  ordem?: string;
  /** Too many for a picker to read at once: it gets the pages of the lists. */
  paginada?: true;
  /** What every row that the map draws has in common. */
  noMapa?: string;
}

/** Cells to a degree: a screen of the map covers few of them, and each holds few elements. */
const CELULAS = 500;
const CELULA = `CAST(latitude * ${CELULAS} AS INTEGER)`;

const NA_AREA = `${CELULA} IN (
    WITH RECURSIVE celulas (n) AS (SELECT ? UNION ALL SELECT n + 1 FROM celulas WHERE n < ?) SELECT n FROM celulas
  ) AND latitude BETWEEN ? AND ? AND longitude BETWEEN ? AND ?`;

/** Reads the elements of one kind from the network map. */
class AplicElementos<C extends Colunas> {
  constructor(private readonly familia: Familia<C>) {}

  get tabela(): string {
    return this.familia.tabela;
  }

  /** What the searches need of a downloaded file. */
  get indices(): string[] {
    const { tabela, ordem, lista = [] } = this.familia;
    // In its order a search reads no more of each row than where it looks for the text.
    const procuradas = lista.map(campo => this.coluna(campo));
    return [
      `${tabela}_area ON ${tabela} (${CELULA}, longitude)`,
      ...(ordem ? [`${tabela}_ordem ON ${tabela} (${[ordem, ...procuradas]})`] : []),
    ];
  }

  /** What fails on a file that lacks a column or a page. */
  get provas(): string[] {
    return [this.selecao('LIMIT 1'), `SELECT count(*) FROM ${this.tabela} NOT INDEXED`];
  }

  /** Before the first download there is no map to find anything in. */
  async recuperarPorId(id: Valor): Promise<Elemento<C> | null> {
    try {
      const [elemento] = await this.recuperarPor({ [this.familia.chave]: id } as Partial<Elemento<C>>);
      return elemento ?? null;
    } catch (falha) {
      if (faltamDados(falha)) return null;
      throw falha;
    }
  }

  /** Every element with exactly these values. */
  recuperarPor(valores: Partial<Elemento<C>>): Promise<Elemento<C>[]> {
    const campos = Object.keys(valores);
    // As a text a value equals its like in columns of numbers and of texts.
    return this.ler(
      `WHERE ${campos.map(campo => `${this.coluna(campo)} = ?`).join(' AND ')}`,
      Object.values(valores).map(String),
    );
  }

  /** What a picker offers. */
  async recuperarSearchField(
    posicao: number,
    digitado: string,
  ): Promise<SearchFieldQueryResult<Elemento<C>>> {
    const { paginada, busca, chave, tabela } = this.familia;
    if (paginada) {
      const pagina = await this.recuperarPaginado(LINHAS_POR_PAGINA, posicao, digitado);
      return new SearchFieldQueryResult(LINHAS_POR_PAGINA, pagina);
    }
    if (!busca) throw new Error(`A tabela ${tabela} não tem pesquisa.`);
    const ordem = `ORDER BY ${this.coluna(busca)}, ${this.coluna(chave)}`;
    try {
      const dados = await this.contendo(digitado ? [busca, chave] : [busca], digitado, ordem);
      return new SearchFieldQueryResult(dados.length, dados);
    } catch (falha) {
      throw comoDadosNaoBaixados(falha);
    }
  }

  recuperarPaginado(take: number, skip: number, digitado: string): Promise<Elemento<C>[]> {
    const { lista = [], ordem } = this.familia;
    const resto = `${ordem ? `ORDER BY ${ordem}` : ''} LIMIT ${Number(take)} OFFSET ${Number(skip)}`;
    return this.contendo(lista, digitado, resto);
  }

  /** What stands in a part of the map. Of a line its own point counts, not the one that it comes from. */
  recuperarPorArea(area: Area): Promise<Elemento<C>[]> {
    return this.naArea(area, this.familia.noMapa);
  }

  /** All elements at exactly this place, also those that the map draws as one. */
  recuperarPorLugar({ latitude, longitude }: Posicao): Promise<Elemento<C>[]> {
    return this.naArea({ sul: latitude, norte: latitude, oeste: longitude, leste: longitude });
  }

  /** Whether a place lies in the rectangle around all elements. If it does, few of them have to be read. */
  async cercam({ latitude, longitude }: Posicao): Promise<boolean> {
    const lados = ['latitude <=', 'latitude >=', 'longitude <=', 'longitude >='];
    const cercado = lados.map(lado => `EXISTS (SELECT 1 ${this.comPosicao} AND ${lado} ?)`).join(' AND ');
    const valores = [latitude, latitude, longitude, longitude];
    return (await getDatabaseMapa().consultar(`SELECT 1 WHERE ${cercado}`, valores)).length > 0;
  }

  /** The first of these places in that rectangle, else where one of the elements stands. */
  async lugarEntreEles(lugares: Posicao[]): Promise<Posicao | undefined> {
    const [{ sul, norte, oeste, leste }] = await getDatabaseMapa().consultar<Area>(
      `SELECT min(latitude) AS sul, max(latitude) AS norte, min(longitude) AS oeste, max(longitude) AS leste
      ${this.comPosicao}`,
    );
    const cercado = lugares.find(
      ({ latitude, longitude }) =>
        latitude >= sul && latitude <= norte && longitude >= oeste && longitude <= leste,
    );
    if (cercado) return cercado;
    const [elemento] = await getDatabaseMapa().consultar<Posicao>(
      `SELECT latitude, longitude ${this.comPosicao} LIMIT 1`,
    );
    return elemento;
  }

  private get comPosicao(): string {
    return `FROM ${this.tabela} WHERE latitude <> 0 AND longitude <> 0`;
  }

  private naArea({ sul, norte, oeste, leste }: Area, somente = 'TRUE'): Promise<Elemento<C>[]> {
    const celulas = [sul, norte].map(latitude => Math.trunc(latitude * CELULAS));
    return this.ler(`WHERE ${NA_AREA} AND ${somente}`, [...celulas, sul, norte, oeste, leste]);
  }

  private contendo(campos: string[], digitado: string, resto: string): Promise<Elemento<C>[]> {
    // Letters are in no number: half a million of them needn't be looked through.
    const textos = campos.filter(campo => this.familia.colunas[campo].vazio === '');
    const onde = textos.length && /[^\d%_]/.test(digitado) ? textos : campos;
    const alternativas = onde.map(campo => `${this.coluna(campo)} GLOB ?`).join(' OR ');
    return this.ler(
      `WHERE (${alternativas}) ${resto}`,
      onde.map(() => padraoDeBusca(digitado)),
    );
  }

  private ler(resto: string, valores: Valor[]): Promise<Elemento<C>[]> {
    return getDatabaseMapa().consultar(this.selecao(resto), valores);
  }

  private selecao(resto: string): string {
    const { tabela, colunas, chave } = this.familia;
    const campos = Object.entries(colunas).map(
      ([campo, { coluna, vazio }]) => `ifnull(${coluna}, ${vazio === '' ? "''" : vazio}) AS ${campo}`,
    );
    const lidos = [`${this.coluna(chave)} AS id`, ...campos].join(', ');
    return `SELECT ${lidos} FROM ${tabela} ${resto}`;
  }

  private coluna(campo: string): string {
    return this.familia.colunas[campo].coluna;
  }
}

/** The service of one kind. */
export const elementos = <C extends Colunas>(familia: Familia<C>) => unico(() => new AplicElementos(familia));

export type ElementoDe<G> = G extends () => AplicElementos<infer C> ? Elemento<C> : never;
