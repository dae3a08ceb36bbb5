import { QueryFailedError, type DataSource, type QueryRunner } from 'typeorm';

import type { ConexaoSqlite } from '@/platform/sqlite';

const LEITURA = /^\s*(SELECT|PRAGMA|EXPLAIN|WITH)\b/i;
const DONO_PARADO_MS = 10_000;

/**
 * The file has one connection. Without turns, writes that overlap would share one transaction, and the
 * rollback of one would take the other's rows along. So a transaction, or a single write, has the connection
 * to itself until it ends; reads never wait.
 */
class TurnoEscrita {
  private dono: object | undefined;
  private ultimoUso = 0;
  private fila: { quem: object; seguir: () => void }[] = [];

  async pegar(quem: object): Promise<void> {
    if (this.dono) await this.esperar(quem);
    this.dono = quem;
    this.usar();
  }

  tem(quem: object): boolean {
    return this.dono === quem;
  }

  usar(): void {
    this.ultimoUso = Date.now();
  }

  largar(): void {
    const proximo = this.fila.shift();
    this.dono = proximo?.quem;
    this.usar();
    proximo?.seguir();
  }

  /** A write inside a transaction that doesn't go through it would wait for itself: it fails instead. */
  private esperar(quem: object): Promise<void> {
    return new Promise((resolver, falhar) => {
      const vigia = setInterval(() => {
        if (Date.now() - this.ultimoUso < DONO_PARADO_MS) return;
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
export function escreverPorTurnos(dados: DataSource): void {
  const driver = dados.driver as DataSource['driver'] & {
    queryRunner?: QueryRunner;
    databaseConnection: ConexaoSqlite;
  };
  const turno = new TurnoEscrita();
  const criar = driver.createQueryRunner.bind(driver);

  driver.createQueryRunner = modo => {
    driver.queryRunner = undefined;
    const executor = criar(modo);
    executor.query = (async (sql: string, parametros?: unknown[], estruturado = false) => {
      const comeca = sql === 'BEGIN TRANSACTION';
      const avulsa = !comeca && !turno.tem(executor) && !LEITURA.test(sql);
      if (comeca || avulsa) await turno.pegar(executor);
      if (turno.tem(executor)) turno.usar();
      let terminou = avulsa || sql === 'ROLLBACK';
      try {
        const resultado = await executar(dados, executor, driver.databaseConnection, sql, parametros);
        terminou ||= sql === 'COMMIT';
        return estruturado ? resultado : resultado.raw;
      } catch (erro) {
        terminou ||= comeca;
        throw erro;
      } finally {
        if (terminou && turno.tem(executor)) turno.largar();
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
