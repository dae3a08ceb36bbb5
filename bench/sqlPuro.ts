/*
 * Gives the benchmarks a yardstick: how long SQLite alone takes to insert the rows that the app
 * holds. The tables are read from the app's database, turned into multi-row inserts and run on a
 * fresh file. Reading, building the commands and creating the tables all happen before the clock
 * starts.
 */
import { LIMITE_PARAMETROS } from '@/base/gravacao';
import { abrirSqlite, type ConexaoSqlite } from '@/platform/sqlite';
import { consultar } from '@/testes/banco';

import { cronometro } from './medida';

interface Tabela {
  nome: string;
  sql: string;
  colunas: string[];
  linhas: unknown[][];
}

export type Comando = [sql: string, valores?: unknown[]];

/** Each table after those that it refers to. */
export async function copiarTabelas(): Promise<Tabela[]> {
  // SQLite makes sqlite_sequence by itself and refuses a CREATE TABLE for it.
  const existentes = await consultar<{ name: string; sql: string }>(
    "SELECT name, sql FROM sqlite_master WHERE type = 'table' AND name <> 'sqlite_sequence'",
  );
  const copias = new Map<string, Tabela>();
  const copiar = async (nome: string) => {
    const existente = existentes.find(({ name }) => name === nome);
    if (!existente || copias.has(nome)) return;
    const pais = await consultar<{ table: string }>(`PRAGMA foreign_key_list("${nome}")`);
    // Copying the parents first lets the inserts pass the foreign key checks; a table that refers
    // to itself is skipped, or this would never end.
    for (const { table } of pais) if (table !== nome) await copiar(table);
    const linhas = await consultar(`SELECT * FROM "${nome}"`);
    // An empty table yields no columns, but no insert either, as it has no rows.
    const colunas = Object.keys(linhas[0] ?? {});
    copias.set(nome, { nome, sql: existente.sql, colunas, linhas: linhas.map(Object.values) });
  };
  for (const { name } of existentes) await copiar(name);
  return [...copias.values()];
}

function insercoes({ nome, colunas, linhas }: Tabela): Comando[] {
  const marcas = `(${colunas.map(() => '?')})`;
  // Every value takes one parameter: were the limit 100, a table of 7 columns would get 14 rows
  // per command.
  const porComando = Math.floor(LIMITE_PARAMETROS / Math.max(1, colunas.length));
  const comandos: Comando[] = [];
  for (let i = 0; i < linhas.length; i += porComando) {
    const bloco = linhas.slice(i, i + porComando);
    const sql = `INSERT INTO "${nome}" (${colunas}) VALUES ${bloco.map(() => marcas)}`;
    comandos.push([sql, bloco.flat()]);
  }
  return comandos;
}

let arquivos = 0;

/** A new file beside the app's own, with the same settings. */
export async function criarBanco(): Promise<ConexaoSqlite> {
  const banco = await abrirSqlite(`puro${arquivos++}.db3`);
  // SQLite keeps this setting per connection, not in the file.
  await banco.runAsync('PRAGMA foreign_keys = ON');
  return banco;
}

export async function executar(banco: ConexaoSqlite, comandos: Comando[]): Promise<void> {
  // One transaction around all inserts, so that they share a single commit.
  for (const [sql, valores = []] of [['BEGIN'], ...comandos, ['COMMIT']] as Comando[]) {
    const comando = await banco.prepareAsync(sql);
    await comando.executeAsync(valores);
    await comando.finalizeAsync();
  }
}

/** The time that plain SQL needs for the rows that the app has stored. */
export async function cronometrarInsercoes(): Promise<number> {
  const tabelas = await copiarTabelas();
  const comandos = tabelas.flatMap(tabela => insercoes(tabela));
  const banco = await criarBanco();
  for (const { sql } of tabelas) await banco.runAsync(sql);
  const tempo = cronometro();
  await executar(banco, comandos);
  const total = tempo();
  await banco.closeAsync();
  return total;
}
