import type { FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/app/aplicacoes';
import { ClienteApiZelto } from '@/app/clienteApi';
import { distinct } from '@/app/conversoes';
import type { Registro } from '@/app/entidadeBase';
import { comoDadosNaoBaixados, SearchFieldQueryResult } from '@/app/pesquisa';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/app/repositorios';

import { consulta, type Busca } from './busca';
import { ler, lerAlteracao, type Campos, type Linha } from './leitura';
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
    if (!linha[alteracao]) throw new Error(`Resposta sem o campo "${alteracao}".`);
    const data = lerAlteracao(linha[alteracao], formatoAlteracao);
    return data && data > maior ? data : maior;
  }, inicio);
}

export class RepLista<T extends Registro> extends RepCadBase<T> {
  constructor(readonly lista: Lista<T>) {
    super(lista.entidade);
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

export class CliApiLista<T extends Registro> extends ClienteApiZelto {
  constructor(private readonly lista: Lista<T>) {
    super();
  }

  async sincronizar(): Promise<Linha[]> {
    const { caminho, alteracao } = this.lista;
    const linhas = await this.get(caminho, alteracao ? { params: { dataBase: DESDE_SEMPRE } } : undefined);
    if (!Array.isArray(linhas)) throw new Error('O servidor não respondeu com uma lista.');
    return linhas;
  }
}

export class AplicLista<T extends Registro, R extends RepLista<T> = RepLista<T>> extends AplicCadBase<T, R> {
  constructor(
    rep: R,
    protected readonly clienteApi: CliApiLista<T>,
  ) {
    super(rep);
  }

  /** Replaces the stored list by the server's. Answers the newest change date, where the list has one. */
  async sincronizar(data?: Date): Promise<Date | undefined> {
    const { lista } = this.rep;
    const { campos } = lista;
    const linhas = this.escolher(await this.clienteApi.sincronizar());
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
    somente = this.rep.lista.busca?.somente,
  ): Promise<SearchFieldQueryResult<T>> {
    const { busca } = this.rep.lista;
    if (!busca) throw new Error(`A lista ${this.rep.lista.caminho} não tem pesquisa.`);
    try {
      const dados = await this.recuperar(consulta({ ...busca, somente }, skip, texto, filtro));
      return new SearchFieldQueryResult(dados.length, dados);
    } catch (erro) {
      throw busca.avisaFaltaDeDados ? comoDadosNaoBaixados(erro) : erro;
    }
  }
}

/** The service of a list whose rows come with their classification, which is stored before them. */
export class AplicListaClassificada<
  T extends Registro & { classificacao: Registro | null },
  R extends RepLista<T> = RepLista<T>,
> extends AplicLista<T, R> {
  constructor(
    rep: R,
    clienteApi: CliApiLista<T>,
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
