import {
  Column,
  PrimaryColumn,
  type ColumnOptions,
  type RelationOptions,
  type ValueTransformer,
} from 'typeorm';

import { SEM_DATA } from './datas';

type Opcoes = Pick<ColumnOptions, 'default' | 'nullable' | 'unique'>;

interface OpcoesDeCodigo extends Opcoes {
  /** The table of the list whose rows the column names by their code. A relation says so by itself. */
  lista?: string;
}

/** The list is kept as the column's comment. SQLite has no comments, so the schema stays as it is. */
const comLista = ({ lista, ...opcoes }: OpcoesDeCodigo): ColumnOptions => ({ comment: lista, ...opcoes });

/** What a required text column holds for a text that the server hasn't sent. Only the database knows the word. */
export const SEM_TEXTO = 'VAZIO';

const COMO_VAZIO: ValueTransformer = {
  to: valor => valor,
  from: valor => (valor === SEM_TEXTO ? '' : valor),
};

const ANOS_SEM_VALOR = [1900, 2900];

/**
 * The years 1900 and 2900 mean "not set" and "no limit". They are calendar days, not moments: kept as the
 * same digits in the file and in local time, whatever the device's zone was in 1900.
 */
const dataParaBanco = (valor: unknown) => {
  if (valor === null || valor === undefined) return valor;
  const data = valor instanceof Date ? valor : new Date(valor as string);
  if (Number.isNaN(data.getTime())) return null;
  if (!ANOS_SEM_VALOR.includes(data.getFullYear())) return data;
  return new Date(Date.UTC(data.getFullYear(), data.getMonth(), data.getDate()));
};

const dataDoBanco = (valor: unknown) => {
  // Not every engine reads the form with slashes, in which only "not set" is written.
  if (valor instanceof Date && Number.isNaN(valor.getTime())) return SEM_DATA;
  if (!(valor instanceof Date) || !ANOS_SEM_VALOR.includes(valor.getUTCFullYear())) return valor;
  return new Date(valor.getUTCFullYear(), valor.getUTCMonth(), valor.getUTCDate());
};

const logicoParaBanco = (valor: unknown) =>
  valor === null || valor === undefined ? valor : valor === true || Number(valor) === 1;

/**
 * Keys that the server always brings: a text code, or the columns of a pair. Their records don't extend
 * EntidadeBase, whose integer key the database may assign.
 */
export const chaveInteira = (coluna: string, opcoes: Pick<ColumnOptions, 'default'> = {}) =>
  PrimaryColumn({ name: coluna, type: 'integer', ...opcoes });

export const chaveTexto = (coluna: string, tamanho: number) =>
  PrimaryColumn({ name: coluna, type: 'varchar', length: tamanho });

export const inteiro = (coluna: string, opcoes: OpcoesDeCodigo = {}) =>
  Column({ name: coluna, type: 'integer', ...comLista(opcoes) });

export const texto = (coluna: string, tamanho?: number, opcoes: OpcoesDeCodigo = {}) =>
  Column({
    name: coluna,
    type: 'varchar',
    ...(tamanho ? { length: tamanho } : {}),
    ...(opcoes.default === SEM_TEXTO ? { transformer: COMO_VAZIO } : {}),
    ...comLista(opcoes),
  });

export const logico = (coluna: string, opcoes: Opcoes = {}) =>
  Column({
    name: coluna,
    type: 'boolean',
    transformer: { to: logicoParaBanco, from: valor => valor },
    ...opcoes,
  });

export const decimal = (coluna: string, precisao?: number, escala?: number, opcoes: Opcoes = {}) =>
  Column({ name: coluna, type: 'numeric', precision: precisao, scale: escala, ...opcoes });

export const data = (coluna: string, opcoes: Opcoes = {}) =>
  Column({
    name: coluna,
    type: 'datetime',
    transformer: { to: dataParaBanco, from: dataDoBanco },
    ...opcoes,
  });

/**
 * A relation that is read with its record. Saving goes by the record's own key columns: a related row that
 * wasn't found must not clear them.
 */
export const CARREGADA: RelationOptions = { eager: true, persistence: false };
