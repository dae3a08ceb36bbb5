import {
  DataSource,
  DefaultNamingStrategy,
  type EntityManager,
  type Logger,
  type MixedList,
  type ObjectLiteral,
  QueryFailedError,
} from 'typeorm';

import { comandos, CRIA_REGISTRO, type Migracao } from '@/database/migrations/migracao';
import { copiarBanco, type BancoBaixado } from '@/platform/bancoBaixado';
import { emDesenvolvimento } from '@/platform/configuracao';
import { registrarErro, registrarLinha } from '@/platform/relatorioErros';
import { abrirSqlite, type ConexaoSqlite } from '@/platform/sqlite';

import { acelerarModelo } from './modelo';
import { escreverPorTurnos, TurnoEscrita } from './turnoEscrita';
import { unico } from './unico';

/** What the connection knows. The start-up hands it in, so that the bases don't depend on every record. */
interface Esquema {
  entidades: (new () => ObjectLiteral)[];
  /** In the order in which they run. */
  migracoes: Migracao[];
  assinantes: (new () => object)[];
  /** Statements that run at every opening, after the migrations. */
  indices: string[];
}

/** A running unit of writes; `em(t)` of repositories and services lets them take part in it. */
export type Transacao = EntityManager;

const COLUNAS_SECRETAS = /\b(SENHA|TOKEN|REFRESH_TOKEN|STRING_CONEXAO|KEY_GOOGLE_API)\b/i;
const MASCARA = '***';

/**
 * Empties the columns with secrets. Old values, also those of deleted rows, stay readable in the file until VACUUM writes
 * it anew. That takes as much memory as the file is large: one that never held any is left as it is.
 */
export async function apagarSegredos(banco: BancoBaixado): Promise<void> {
  const colunas = await banco.getAllAsync<{ tabela: string; coluna: string }>(
    `SELECT t.name AS tabela, c.name AS coluna FROM sqlite_master t, pragma_table_info(t.name) c
     WHERE t.type = 'table'`,
    [],
  );
  const secretas = colunas.filter(({ coluna }) => COLUNAS_SECRETAS.test(coluna));
  for (const { tabela, coluna } of secretas) await banco.execAsync(`UPDATE "${tabela}" SET "${coluna}" = ''`);
  if (secretas.length) await banco.execAsync('VACUUM');
}

export class QovAppLogger implements Logger {
  logQuery(): void {}

  logQueryError(erro: string | Error, consulta: string, parametros?: unknown[]): void {
    if (!this.isRunningOnRelease()) return;
    const { name, message } = erro instanceof Error ? erro : new Error(erro);
    const valores = parametros?.length ? ` -- PARAMETERS: ${this.stringifyParams(parametros, consulta)}` : '';
    registrarLinha(`SQL ERRO ${JSON.stringify({ name, message })}  -- SQL: ${consulta}${valores}`);
    registrarErro(erro);
  }

  logQuerySlow(): void {}
  logSchemaBuild(): void {}
  logMigration(): void {}
  log(): void {}

  /** Texts of a statement that touches a credential column are masked, whichever column they belong to. */
  stringifyParams(parametros: unknown[], consulta = ''): unknown {
    const visiveis = COLUNAS_SECRETAS.test(consulta)
      ? parametros.map(p => (typeof p === 'string' ? MASCARA : p))
      : parametros;
    try {
      return JSON.stringify(visiveis);
    } catch (erro) {
      registrarErro(new Error((erro as Error).message));
      return visiveis;
    }
  }

  isRunningOnRelease(): boolean {
    return !emDesenvolvimento;
  }
}

export class NamingStrategy extends DefaultNamingStrategy {
  override tableName(classe: string, declarado?: string): string {
    return declarado || classe;
  }

  override columnName(campo: string, declarado?: string): string {
    return declarado || campo;
  }
}

export class Database {
  private dbConnection: DataSource | undefined;
  private arquivo!: ConexaoSqlite;
  private readonly turno = new TurnoEscrita();
  private abertura: Promise<void> | undefined;
  private esquema: Esquema = { entidades: [], migracoes: [], assinantes: [], indices: [] };

  constructor(readonly dbName = 'QovaltZelto.db3') {}

  registrar(esquema: Esquema): void {
    this.esquema = esquema;
  }

  /** One open for the whole process: whoever asks shares it. A failed one is tried again by the next. */
  startConnection(): Promise<void> {
    this.abertura ??= this.abrir().catch(falha => {
      this.abertura = undefined;
      throw falha;
    });
    return this.abertura;
  }

  getDataSource(): DataSource {
    return this.dbConnection as DataSource;
  }

  isConnected(): boolean {
    return this.dbConnection?.isInitialized ?? false;
  }

  /** Empties every table, in whatever order they refer to each other. */
  async clearDatabase(): Promise<void> {
    if (!this.dbConnection) return;
    await this.dbConnection.transaction(async t => {
      const tabelas: { name: string }[] = await t.query(
        `SELECT name FROM sqlite_master WHERE type = 'table'
         AND name NOT IN ('android_metadata', 'sqlite_sequence', 'migrations')`,
      );
      await t.query('PRAGMA defer_foreign_keys = ON');
      for (const { name } of tabelas) await t.query(`DELETE FROM "${name}"`);
    });
  }

  /** Runs the migrations that the file lacks: all of them or none. */
  async migrar(): Promise<void> {
    const { migracoes, indices } = this.esquema;
    await this.getDataSource().transaction(async t => {
      await t.query(CRIA_REGISTRO);
      const feitas: { name: string }[] = await t.query('SELECT name FROM migrations');
      const nomes = new Set(feitas.map(({ name }) => name));
      const pendentes = migracoes.filter(({ nome }) => !nomes.has(nome));
      // Hundreds of statements, handed over one by one, would take several times as long.
      const sql = [...pendentes.flatMap(comandos), ...indices].join(';\n');
      await this.arquivo.execAsync(sql).catch(erro => {
        throw new QueryFailedError(sql, [], erro as Error);
      });
    });
  }

  /** Copies the database into a file, without its secrets. The copy holds whole units: writes wait until it ends. */
  copiar(caminho: string): Promise<void> {
    return this.semEscritas(() => copiarBanco(this.arquivo, caminho, apagarSegredos));
  }

  /** Runs the steps while all writes wait, whether or not the database could be opened. */
  semEscritas<T>(passos: () => Promise<T>): Promise<T> {
    return this.turno.reservar(passos);
  }

  private async abrir(): Promise<void> {
    const { entidades, assinantes } = this.esquema;
    const dados = new DataSource({
      type: 'expo',
      driver: { openDatabaseAsync: async (nome: string) => (this.arquivo = await abrirSqlite(nome)) },
      database: this.dbName,
      entities: entidades as MixedList<new () => ObjectLiteral>,
      subscribers: assinantes,
      synchronize: false,
      relationLoadStrategy: 'query',
      logger: new QovAppLogger(),
      namingStrategy: new NamingStrategy(),
      maxQueryExecutionTime: 1000,
    });
    this.dbConnection = dados;
    escreverPorTurnos(dados, this.turno);
    acelerarModelo();
    await dados.initialize();
    await this.migrar().catch(async falha => {
      await dados.destroy();
      throw falha;
    });
  }
}

export const getDatabase = unico(() => new Database());

export async function checkMigrations(): Promise<void> {
  const database = getDatabase();
  if (database.isConnected()) await database.migrar();
}

/** Runs several writes as one unit: all of them or none. */
export async function emTransacao<T>(passos: (t: Transacao) => Promise<T>): Promise<T> {
  await getDatabase().startConnection();
  return getDatabase().getDataSource().transaction(passos);
}
