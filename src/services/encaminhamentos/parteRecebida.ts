import { isValid } from 'date-fns';
import { In, type EntityMetadata } from 'typeorm';

import type { Transacao } from '@/base/baseDados';
import type { Registro } from '@/base/entidadeBase';
import { Gravacao } from '@/base/gravacao';
import {
  exigirTexto,
  falta,
  ler,
  semNulos,
  simNaoDe,
  type CamposDaResposta,
  type Linha,
} from '@/base/resposta';

type Campo<T> = keyof T & string;

/** What the server sends of one entity, as data: a single record, or a list that replaces the stored one. */
interface Parte<T extends Registro> {
  entidade: new () => T;
  /** Where the part stands in the reply, as in "vistoriaDeUc.itens"; without it, in the reply's own fields. */
  em?: string;
  /** A reply without this part's key is refused. */
  obrigatoria?: boolean;
  /** The fields whose key isn't their name, or that aren't read by their column's type. */
  campos?: CamposDaResposta<T>;
  /** The fields that the server knows; all of them, unless said otherwise. */
  somente?: Campo<T>[];
  /** The field by which the rows of a list name their parent. A single record has its parent's key. */
  dono?: Campo<T>;
  /** An empty list removes the stored rows; without this it leaves them. */
  vaziaRemove?: boolean;
}

/** What came for a parent, under the parent's key. */
export type RespostaDe = [chave: number, resposta: Linha];

/** Reads a value that isn't null. A null stays one, as in texts and numbers; only its key must be there. */
export const ouNulo = (chave: string, leitura: (linha: Linha) => unknown) => (linha: Linha) =>
  linha[chave] === null ? null : leitura(linha);

/**
 * Local time as "dd/MM/yyyy HH:mm:ss"; an empty text is no date. An import brings thousands of them: the general
 * parser would take longer than the database.
 */
const dataDe = (chave: string) => (linha: Linha) => {
  const [dia, mes, ano, hora, minuto, segundo] = exigirTexto(linha, chave).split(/\D/).map(Number);
  const data = new Date(ano, mes - 1, dia, hora, minuto, segundo);
  // The year 1 stands for no date; the constructor would take it for 1901.
  return ano > 1000 && isValid(data) ? data : undefined;
};

const leituraPorTipo: Record<string, typeof dataDe | typeof simNaoDe> = {
  datetime: dataDe,
  boolean: simNaoDe,
};

const lugar = (resposta: Linha, caminho: string) =>
  caminho
    .split('.')
    .reduce<unknown>((dentro, chave) => (dentro as Linha | null | undefined)?.[chave], resposta);

export class ParteRecebida<T extends Registro> {
  private campos: CamposDaResposta<T> | undefined;

  constructor(private readonly parte: Parte<T>) {}

  /** Stores the part for each parent. What a reply leaves out stays as it is. */
  async receber(t: Transacao, respostas: RespostaDe[]): Promise<void> {
    const { entidade, dono } = this.parte;
    const metadados = t.dataSource.getMetadata(entidade);
    const donos: number[] = [];
    const registros: Linha[] = [];
    for (const [chave, resposta] of respostas) {
      const linhas = this.linhasDe(resposta);
      if (!linhas) continue;
      donos.push(chave);
      registros.push(...linhas.map(linha => ({ ...this.ler(linha, metadados), [dono ?? 'id']: chave })));
    }
    if (dono && donos.length) await t.delete(entidade, { [dono]: In(donos) });
    // Records with the same fields share their statements; only the rows of a list have an order to keep.
    if (!dono) registros.sort((um, outro) => Object.keys(um).length - Object.keys(outro).length);
    await new Gravacao(t, metadados, true).gravarBlocos(registros, registros.length);
  }

  /** Nothing, when the reply changes nothing. */
  private linhasDe(resposta: Linha): Linha[] | undefined {
    const { em, obrigatoria, vaziaRemove } = this.parte;
    const recebida = em ? lugar(resposta, em) : resposta;
    if (recebida === undefined && em && obrigatoria) throw falta(em);
    if (!recebida) return undefined;
    const linhas = semNulos([recebida].flat()) as Linha[];
    return linhas.length || vaziaRemove ? linhas : undefined;
  }

  /** Where a column refuses nulls, one from the server says as much as a missing field. */
  private ler(linha: Linha, metadados: EntityMetadata): Linha {
    this.campos ??= this.camposLidos(metadados);
    const registro = ler<T>(this.campos, linha) as Linha;
    for (const { propertyName, isNullable } of metadados.columns) {
      if (registro[propertyName] === null && !isNullable) delete registro[propertyName];
    }
    return registro;
  }

  private camposLidos({ columns }: EntityMetadata): CamposDaResposta<T> {
    const { campos = {}, somente, dono } = this.parte;
    const lidos = columns.filter(({ propertyName: campo }) =>
      somente ? somente.includes(campo as Campo<T>) : campo !== 'id' && campo !== dono,
    );
    const pares = lidos.map(({ propertyName, type }) => {
      const origem = (campos as CamposDaResposta<Linha>)[propertyName] ?? propertyName;
      const leitura = leituraPorTipo[type as string];
      return [propertyName, typeof origem === 'string' && leitura ? ouNulo(origem, leitura(origem)) : origem];
    });
    return Object.fromEntries(pares) as CamposDaResposta<T>;
  }
}
