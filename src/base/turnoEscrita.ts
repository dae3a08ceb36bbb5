import { QueryFailedError, type DataSource, type QueryRunner } from 'typeorm';

import type { ConexaoSqlite } from '@/platform/sqlite';

import { encerrarTarefas, publicarMudancas } from './mudancas';

const LEITURA = /^\s*(SELECT|PRAGMA|EXPLAIN|WITH)\b/i;
const TABELA_ESCRITA = /^\s*(?:INSERT INTO|UPDATE|DELETE FROM)\s+"?(\w+)/i;
const SEGUNDOS_PARADO = 10;

/**
 * The file has one connection. Without turns, writes that overlap would share one transaction, and the
 * rollback of one would take the other's rows along. So a transaction, or a single write, has the connection
 * to itself until it ends; reads never wait.
 */
export class TurnoEscrita {
  private dono: object | undefined;
  private usos = 0;
  /** How many statements of the owner are running. The others wait for them, however long they take. */
  private emCurso = 0;
  /** The tables that the owner has written, and whether somebody else has read meanwhile. */
  private mudadas = new Set<string>();
  private visto = false;
  private fila: { quem: object; seguir: () => void }[] = [];

  async pegar(quem: object): Promise<void> {
    if (this.dono) await this.esperar(quem);
    this.dono = quem;
    this.usos++;
  }

  /** Runs the steps while all writes wait. The steps themselves must not write through the connection. */
  async reservar<T>(passos: () => Promise<T>): Promise<T> {
    await this.pegar(passos);
    return this.trabalhar(passos).finally(() => this.encerrar(false));
  }

  tem(quem: object): boolean {
    return this.dono === quem;
  }

  async trabalhar<T>(trabalho: () => Promise<T>): Promise<T> {
    this.emCurso++;
    try {
      return await trabalho();
    } finally {
      this.emCurso--;
      this.usos++;
    }
  }

  anotarLeitura(quem: object): void {
    if (this.dono && this.dono !== quem) this.visto = true;
  }

  anotarEscrita(sql: string, quem: object): void {
    const [, tabela] = (this.dono === quem && TABELA_ESCRITA.exec(sql)) || [];
    if (tabela) this.mudadas.add(tabela);
  }

  /** Ends the turn. Screens that have read rows which are now undone must read again. */
  encerrar(guardada: boolean): void {
    const { mudadas, visto } = this;
    this.mudadas = new Set();
    this.visto = false;
    this.largar();
    if (mudadas.size && (guardada || visto)) publicarMudancas(mudadas);
  }

  private largar(): void {
    const proximo = this.fila.shift();
    this.dono = proximo?.quem;
    this.usos++;
    proximo?.seguir();
  }

  /** A write inside a transaction that doesn't go through it would wait for itself: it fails instead. */
  private esperar(quem: object): Promise<void> {
    return new Promise((resolver, falhar) => {
      let vistos = this.usos;
      let parado = 0;
      // Counted in ticks: the device's clock may jump, and stands still while the app sleeps.
      const vigia = setInterval(() => {
        parado = vistos === this.usos && !this.emCurso ? parado + 1 : 0;
        vistos = this.usos;
        if (parado < SEGUNDOS_PARADO) return;
        clearInterval(vigia);
        this.fila = this.fila.filter(espera => espera.seguir !== seguir);
        falhar(new Error('Escrita fora da transação em andamento.'));
      }, 1000);
      const seguir = () => {
        clearInterval(vigia);
        resolver();
      };
      this.fila.push({ quem, seguir });
    });
  }
}

/** Gives each transaction of the connection its own runner, and lets the runners write in turns. */
export function escreverPorTurnos(dados: DataSource, turno: TurnoEscrita): void {
  const driver = dados.driver as DataSource['driver'] & {
    queryRunner?: QueryRunner;
    databaseConnection: ConexaoSqlite;
  };
  const criar = driver.createQueryRunner.bind(driver);

  driver.createQueryRunner = modo => {
    driver.queryRunner = undefined;
    const executor = criar(modo);
    executor.query = (async (sql: string, parametros?: unknown[], estruturado = false) => {
      const comeca = sql === 'BEGIN TRANSACTION';
      const avulsa = !comeca && !turno.tem(executor) && !LEITURA.test(sql);
      if (comeca || avulsa) await turno.pegar(executor);
      turno.anotarLeitura(executor);
      let guardada = false;
      let terminou = avulsa || sql === 'ROLLBACK';
      try {
        const passo = () => executar(dados, executor, driver.databaseConnection, sql, parametros);
        const resultado = await (turno.tem(executor) ? turno.trabalhar(passo) : passo());
        if (resultado.affected) turno.anotarEscrita(sql, executor);
        guardada = avulsa || sql === 'COMMIT';
        terminou ||= guardada;
        return estruturado ? resultado : resultado.raw;
      } catch (erro) {
        terminou ||= comeca;
        throw erro;
      } finally {
        if (terminou && turno.tem(executor)) {
          turno.encerrar(guardada);
          encerrarTarefas(executor, guardada);
        }
      }
    }) as QueryRunner['query'];
    return executor;
  };
}

async function executar(
  dados: DataSource,
  executor: QueryRunner,
  conexao: ConexaoSqlite,
  sql: string,
  parametros: unknown[] = [],
) {
  const inicio = Date.now();
  dados.logger.logQuery(sql, parametros, executor);
  try {
    const { changes, lastInsertRowId, linhas } = await rodar(conexao, sql, parametros);
    const duracao = Date.now() - inicio;
    const limite = dados.options.maxQueryExecutionTime;
    if (limite && duracao > limite) dados.logger.logQuerySlow(duracao, sql, parametros, executor);
    return {
      affected: changes,
      records: linhas,
      raw: sql.startsWith('INSERT INTO') ? lastInsertRowId : linhas,
    };
  } catch (erro) {
    dados.logger.logQueryError(erro as Error, sql, parametros, executor);
    throw new QueryFailedError(sql, parametros, erro as Error);
  }
}

async function rodar(conexao: ConexaoSqlite, sql: string, parametros: unknown[]) {
  const comando = await conexao.prepareAsync(sql);
  try {
    const resultado = await comando.executeAsync(parametros.map(p => (p === undefined ? null : p)));
    const { changes, lastInsertRowId } = resultado;
    return { changes, lastInsertRowId, linhas: LEITURA.test(sql) ? await resultado.getAllAsync() : [] };
  } finally {
    // Closing a failed statement repeats its failure in other words: the first one tells more.
    await comando.finalizeAsync().catch(() => undefined);
  }
}
