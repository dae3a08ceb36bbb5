import { join } from 'node:path';
import { Database } from 'node-sqlite3-wasm';

import { consultar } from '@/app/testes/banco';

type Valor = string | number | null;

export interface Tabela {
  nome: string;
  sql: string;
  colunas: string[];
  linhas: Valor[][];
}

const LINHAS_POR_COMANDO = 10;

/** The tables of the open database with their rows, each after those that it refers to. */
export async function copiarTabelas(): Promise<Tabela[]> {
  const copias = new Map<string, Tabela>();
  const tabelas = await consultar<{ name: string; sql: string }>(
    "SELECT name, sql FROM sqlite_master WHERE type = 'table' AND name <> 'sqlite_sequence'",
  );
  const copiar = async (nome: string) => {
    const tabela = tabelas.find(({ name }) => name === nome);
    if (!tabela || copias.has(nome)) return;
    const pais = await consultar<{ table: string }>(`PRAGMA foreign_key_list("${nome}")`);
    for (const pai of pais) if (pai.table !== nome) await copiar(pai.table);
    const linhas = await consultar<Record<string, Valor>>(`SELECT * FROM "${nome}"`);
    copias.set(nome, {
      nome,
      sql: tabela.sql,
      colunas: Object.keys(linhas[0] ?? {}),
      linhas: linhas.map(linha => Object.values(linha)),
    });
  };
  for (const { name } of tabelas) await copiar(name);
  return [...copias.values()];
}

export function inserir(banco: Database, { nome, colunas, linhas }: Tabela): void {
  const marcas = `(${colunas.map(() => '?')})`;
  for (let i = 0; i < linhas.length; i += LINHAS_POR_COMANDO) {
    const bloco = linhas.slice(i, i + LINHAS_POR_COMANDO);
    banco.run(`INSERT INTO "${nome}" (${colunas}) VALUES ${bloco.map(() => marcas)}`, bloco.flat());
  }
}

/** An empty file beside the app's own. */
export function abrirPuro(nome: string): Database {
  const banco = new Database(join(process.env.ZELTO_PASTA as string, nome));
  banco.run('PRAGMA foreign_keys = ON');
  return banco;
}

export function emTransacao(banco: Database, passos: () => void): void {
  banco.run('BEGIN');
  passos();
  banco.run('COMMIT');
}
