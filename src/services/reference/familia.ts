import type { FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { ClienteApiZelto } from '@/app/clienteApi';
import { distinct } from '@/app/conversoes';
import type { Registro } from '@/app/entidadeBase';
import { comoDadosNaoBaixados, SearchFieldQueryResult } from '@/app/pesquisa';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/app/repositorios';

import { consulta, LINHAS_POR_PAGINA, type Busca } from './busca';
import { exigir, ler, lerAlteracao, type Campos, type Linha } from './leitura';
import { podar } from './poda';

/** A reference list as data: where it comes from, how its rows are read, which of them are offered. */
export interface Lista<T extends Registro> {
  entidade: new () => T;
  caminho: string;
  /** The fields that aren't simply the reply's value of the same name. */
  campos?: Campos<T>;
  /** The key of a row's change date. These lists are asked for since the beginning of time. */
  alteracao?: string;
  formatoAlteracao?: string;
  /** What a refresh answers when no row is newer: the date it was given, or a date that stands for none. */
  responde?: 'recebida' | 'nenhuma';
  /** What tells that a stored row is still listed; the whole key, unless said otherwise. */
  chaveDaPoda?: (keyof T & string)[];
  /** What the rows of a list screen have in common. */
  ativos?: FindOptionsWhere<T>;
  busca?: Busca<T>;
}

export const DESDE_SEMPRE = new Date(1900, 1, 1);
const NENHUMA_DATA = new Date('0001-01-01');

/** The newest of the given date and the rows' change dates. */
function ultimaAlteracao<T extends Registro>(lista: Lista<T>, linhas: Linha[], recebida?: Date) {
  const { alteracao, formatoAlteracao, responde } = lista;
  const inicio = responde === 'nenhuma' ? NENHUMA_DATA : responde && (recebida ?? DESDE_SEMPRE);
  if (!alteracao || !inicio) return inicio;
  return linhas.reduce((maior, linha) => {
    const data = lerAlteracao(exigir(linha, alteracao), formatoAlteracao);
    return data && data > maior ? data : maior;
  }, inicio);
}

export class RepLista<T extends Registro> extends RepCadBase<T> {
  constructor(readonly lista: Lista<T>) {
    super(lista.entidade);
  }

  get busca(): Busca<T> {
    const { busca, caminho } = this.lista;
    if (!busca) throw new Error(`A lista ${caminho} não tem pesquisa.`);
    return busca;
  }

  recuperarAtivos(filtro?: FindOptionsWhere<T>): Promise<T[]> {
    return this.recuperar({ where: { ...this.lista.ativos, ...filtro } as FindOptionsWhere<T> });
  }

  override async limparTabela(manter: Partial<T>[]): Promise<void> {
    await this.unidade(({ rep, lista }) => {
      const chave = lista.chaveDaPoda ?? rep.metadata.primaryColumns.map(coluna => coluna.propertyName);
      return podar(rep, chave, manter);
    });
  }
}

/** Lists so long that a search never answers more than a page. */
export class RepListaPaginada<T extends Registro> extends RepLista<T> {
  recuperarPaginado(take: number, skip?: number | null, texto?: string | null): Promise<T[]> {
    return this.recuperar({ ...consulta(this.busca, null, texto), skip: skip ?? 0, take });
  }
}

export class CliApiLista<T extends Registro> extends ClienteApiZelto {
  constructor(private readonly lista: Lista<T>) {
    super();
  }

  async sincronizar(dataBase?: Date): Promise<Linha[]> {
    const linhas = await this.get(this.lista.caminho, dataBase && { params: { dataBase } });
    if (!Array.isArray(linhas)) throw new Error('O servidor não respondeu com uma lista.');
    return linhas;
  }
}

export class AplicLista<
  T extends Registro,
  R extends RepLista<T> = RepLista<T>,
  C extends CliApiLista<T> = CliApiLista<T>,
> extends AplicCadBase<T, R> {
  constructor(
    rep: R,
    protected readonly clienteApi: C,
  ) {
    super(rep);
  }

  /** Replaces the stored list by the server's. Answers the newest change date, where the list has one. */
  async sincronizar(data?: Date): Promise<Date | undefined> {
    const { lista } = this.rep;
    const { campos } = lista;
    const linhas = this.escolher(await this.baixar());
    const registros = (
      campos ? linhas.map(linha => ({ ...linha, ...ler(campos, linha) })) : linhas
    ) as Partial<T>[];
    const alteracao = ultimaAlteracao(lista, linhas, data);
    await this.unidade(eu => eu.guardar(registros));
    await this.completar(registros);
    return alteracao;
  }

  recuperarAtivos(filtro?: FindOptionsWhere<T>): Promise<T[]> {
    return this.rep.recuperarAtivos(filtro);
  }

  recuperarSearchField(
    skip?: number | null,
    texto?: string | null,
    filtro?: FindOptionsWhere<T>,
  ): Promise<SearchFieldQueryResult<T>> {
    return this.pesquisar(skip, texto, filtro);
  }

  protected baixar(): Promise<Linha[]> {
    return this.clienteApi.sincronizar(this.rep.lista.alteracao ? DESDE_SEMPRE : undefined);
  }

  /** The rows of the reply that count. */
  protected escolher(linhas: Linha[]): Linha[] {
    return linhas;
  }

  /** Rows that vanished go last: until then something may still name them. */
  protected async guardar(registros: Partial<T>[]): Promise<void> {
    await this.salvarBloco(registros, QTD_REG_BLOCO_INSERT_UPDATE);
    await this.limparTabela(registros);
  }

  /** What a list fetches for its rows once they are stored. */
  protected async completar(_registros: Partial<T>[]): Promise<void> {}

  protected async pesquisar(
    skip: number | null | undefined,
    texto: string | null | undefined,
    filtro?: FindOptionsWhere<T>,
    somente = this.rep.busca.somente,
  ): Promise<SearchFieldQueryResult<T>> {
    const { busca } = this.rep;
    try {
      const dados = await this.recuperar(consulta({ ...busca, somente }, skip, texto, filtro));
      return new SearchFieldQueryResult(dados.length, dados);
    } catch (erro) {
      throw busca.avisaFaltaDeDados ? comoDadosNaoBaixados(erro) : erro;
    }
  }
}

export class AplicListaPaginada<T extends Registro> extends AplicLista<T, RepListaPaginada<T>> {
  override async recuperarSearchField(skip?: number | null, texto?: string | null) {
    const dados = await this.rep.recuperarPaginado(LINHAS_POR_PAGINA, skip, texto);
    return new SearchFieldQueryResult(dados.length, dados);
  }
}

/** The service of a list whose rows come with their classification, which is stored before them. */
export class AplicListaClassificada<
  T extends Registro & { classificacao: Registro | null },
  R extends RepLista<T> = RepLista<T>,
  C extends CliApiLista<T> = CliApiLista<T>,
> extends AplicLista<T, R, C> {
  constructor(
    rep: R,
    clienteApi: C,
    private readonly aplicClassificacoes: Pick<AplicCadBase<Registro>, 'salvarBloco'>,
  ) {
    super(rep, clienteApi);
  }

  protected override async guardar(registros: Partial<T>[]): Promise<void> {
    const classificacoes = distinct(
      registros.map(registro => registro.classificacao as Registro | null | undefined),
    );
    await this.aplicClassificacoes.salvarBloco(classificacoes, QTD_REG_BLOCO_INSERT_UPDATE);
    await super.guardar(registros);
  }
}
