import {
  Column,
  Entity,
  type FindManyOptions,
  type FindOptionsRelations,
  type FindOptionsWhere,
} from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { registrarUmaVez } from '@/base/avisos';
import { ClienteApiZelto } from '@/base/clienteApi';
import { distinct } from '@/base/conversoes';
import type { Registro } from '@/base/entidadeBase';
import { Gravacao } from '@/base/gravacao';
import { comoDadosNaoBaixados, type SearchFieldQueryResult } from '@/base/pesquisa';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { exigirLista, falta, ler, lerAlteracao, type CamposDaResposta, type Linha } from '@/base/resposta';
import { unico } from '@/base/unico';

import { pesquisar, type Busca } from './busca';
import { marcarRetiradas, podar } from './poda';

/**
 * The record of a list's rows. A row that the server has withdrawn stays while the crew's records name it, with
 * a mark: look-ups find it, and nobody is offered it any more.
 */
export const TabelaDeLista =
  (name: string): ClassDecorator =>
  classe => {
    Entity({ name })(classe);
    const retirada = Column({ name: 'RETIRADA', type: 'boolean', default: 0, select: false });
    retirada(classe.prototype as object, 'retirada');
  };

const LISTADAS: object = { retirada: false };

/** A reference list as data: where it comes from, how its rows are read, which of them are offered. */
export interface Lista<T extends Registro> {
  entidade: new () => T;
  caminho: string;
  /** The fields that aren't simply the reply's value of the same name. */
  campos?: CamposDaResposta<T>;
  /** The key of a row's change date. These lists are asked for since the beginning of time. */
  alteracao?: string;
  formatoAlteracao?: string;
  /** What a refresh answers when no row is newer: the date it was given, or a date that stands for none. */
  responde?: 'recebida' | 'nenhuma';
  /** Rows come with their classification, a record of its own that is stored before them. */
  classificacao?: new () => Registro;
  /** What tells that a stored row is still listed; the whole key, unless said otherwise. */
  chaveDaPoda?: (keyof T & string)[];
  /** What the rows of a list screen have in common. */
  ativos?: FindOptionsWhere<T>;
  /** What a list screen shows beside the row itself. */
  relacoes?: FindOptionsRelations<T>;
  busca?: Busca<T>;
}

export const DESDE_SEMPRE = new Date(1900, 1, 1);
const NENHUMA_DATA = new Date('0001-01-01');

/** What the crew writes during a refresh waits for one unit, not for a list of 50,000 rows. */
const LINHAS_POR_UNIDADE = 1000;

/** The newest of the given date and the rows' change dates. */
function ultimaAlteracao<T extends Registro>(lista: Lista<T>, linhas: object[], recebida?: Date) {
  const { alteracao, formatoAlteracao, responde } = lista;
  const inicio = responde === 'nenhuma' ? NENHUMA_DATA : responde && (recebida ?? DESDE_SEMPRE);
  if (!alteracao || !inicio) return inicio;
  return (linhas as Linha[]).reduce((maior, linha) => {
    const data = lerAlteracao(linha[alteracao], formatoAlteracao);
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
    const { ativos, relacoes: relations } = this.lista;
    return this.recuperar({ where: { ...LISTADAS, ...ativos, ...filtro } as FindOptionsWhere<T>, relations });
  }

  /** A row that is refused waits until the back office has mended it; the others don't. */
  lerLinhas(linhas: Linha[]): { registros: Partial<T>[]; recusadas: Linha[] } {
    const registros: Linha[] = [];
    const recusadas: Linha[] = [];
    const lerLinha = this.leitor();
    let primeira: Error | undefined;
    for (const linha of linhas) {
      try {
        registros.push(lerLinha(linha));
      } catch (falha) {
        primeira ??= falha as Error;
        // A null names no row that would have to stay.
        if (linha) recusadas.push(linha);
      }
    }
    if (primeira && !registros.length) throw primeira;
    const algumas = JSON.stringify(recusadas.slice(0, 10));
    if (primeira) registrarUmaVez(`${this.lista.caminho}: ${primeira.message} ${algumas}`);
    return { registros: registros as Partial<T>[], recusadas };
  }

  override async limparTabela(manter: Partial<T>[]): Promise<void> {
    await this.unidade(async eu => {
      const { rep, lista } = eu;
      const chave = lista.chaveDaPoda ?? rep.metadata.primaryColumns.map(coluna => coluna.propertyName);
      await marcarRetiradas(rep, chave, manter);
      await eu.soltarRetiradas();
      await podar(rep);
    });
  }

  /** What goes before the rows that are withdrawn. */
  protected async soltarRetiradas(): Promise<void> {}

  /** Refuses a row without a value that its table needs, or its classification's. */
  private leitor(): (linha: Linha) => Linha {
    const { campos, classificacao } = this.lista;
    const { manager } = this.rep;
    const gravacao = this.gravacao();
    const daClassificacao =
      classificacao && new Gravacao(manager, manager.getRepository(classificacao).metadata);
    return linha => {
      const registro = campos ? { ...linha, ...ler(campos, linha) } : linha;
      const sua = registro.classificacao;
      const campo = gravacao.faltaEm(registro) ?? (sua ? daClassificacao?.faltaEm(sua) : undefined);
      if (campo) throw falta(campo);
      // It may have been withdrawn before.
      registro.retirada = false;
      return registro;
    };
  }
}

class CliApiLista extends ClienteApiZelto {
  async sincronizar(caminho: string, dataBase?: Date): Promise<Linha[]> {
    return exigirLista(await this.get<Linha[]>(caminho, { params: dataBase && { dataBase } }));
  }
}

export class AplicLista<T extends Registro, R extends RepLista<T> = RepLista<T>> extends AplicCadBase<T, R> {
  protected readonly clienteApi = new CliApiLista();

  /** Replaces the stored list by the server's. Answers the newest change date, where the list has one. */
  async sincronizar(data?: Date): Promise<Date | undefined> {
    const { lista } = this.rep;
    const { caminho, alteracao } = lista;
    const linhas = this.escolher(
      await this.clienteApi.sincronizar(caminho, alteracao ? DESDE_SEMPRE : undefined),
    );
    const { registros, recusadas } = this.rep.lerLinhas(linhas);
    const ultima = ultimaAlteracao(lista, registros, data);
    for (let i = 0; i < registros.length; i += LINHAS_POR_UNIDADE) {
      await this.unidade(eu => eu.guardar(registros.slice(i, i + LINHAS_POR_UNIDADE)));
    }
    // Rows that vanished go last: until then something may still name them.
    await this.limparTabela([...registros, ...(recusadas as Partial<T>[])]);
    await this.completar(registros);
    return ultima;
  }

  /** Another server has rows of its own. */
  esvaziar(): Promise<void> {
    return this.rep.limparTabela([]);
  }

  recuperarAtivos(filtro?: FindOptionsWhere<T>): Promise<T[]> {
    return this.rep.recuperarAtivos(filtro);
  }

  /** What the office hasn't withdrawn, active or not. */
  recuperarListadas(): Promise<T[]> {
    return this.recuperar({ where: LISTADAS as FindOptionsWhere<T> });
  }

  /** The key, if the picker has its row. */
  async seOferecido(id: T['id'] | null | undefined): Promise<T['id'] | null> {
    const where = { ...LISTADAS, ...this.rep.busca.somente } as FindOptionsWhere<T>;
    return id && (await this.recuperarPorId(id, { where })) ? id : null;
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
      const oferecidas = { ...LISTADAS, ...somente } as FindOptionsWhere<T>;
      const ler = (opcoes: FindManyOptions<T>) => this.recuperar(opcoes);
      return await pesquisar(ler, { ...busca, somente: oferecidas }, skip, texto, filtro);
    } catch (erro) {
      throw busca.avisaFaltaDeDados ? comoDadosNaoBaixados(erro) : erro;
    }
  }

  private async guardar(registros: Partial<T>[]): Promise<void> {
    const { classificacao } = this.rep.lista;
    if (classificacao) {
      const vindas = distinct(registros.map(r => (r as { classificacao?: Registro }).classificacao));
      await this.com(() => new RepCadBase(classificacao)).salvarBloco(vindas, QTD_REG_BLOCO_INSERT_UPDATE);
    }
    await this.salvarBloco(registros, QTD_REG_BLOCO_INSERT_UPDATE);
  }
}

/** The service of a list that needs nothing of its own. */
export const lista = <T extends Registro>(dados: Lista<T>) =>
  unico(() => new AplicLista<T>(new RepLista<T>(dados)));
