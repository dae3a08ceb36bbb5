import { QueryFailedError } from 'typeorm';

import { dbMapaPath } from '@/base/arquivos';
import { apagarSegredos, QovAppLogger } from '@/base/baseDados';
import { faltamDados } from '@/base/pesquisa';
import { unico } from '@/base/unico';
import { abrirBanco, copiarBanco, instalarBanco, type BancoBaixado } from '@/platform/bancoBaixado';

export type Valor = string | number;

/** Before the first download the file holds no tables. */
const motivoDe = (falha: Error) =>
  falha.message.includes('no such table')
    ? Object.assign(new Error('Por favor realize a sincronização do mapa'), { code: 1 })
    : falha;

/** The one connection to the network map, a file that the server makes and the app hardly writes to. */
export class DatabaseMapa {
  private banco: Promise<BancoBaixado> | undefined;
  private readonly usos = new Set<Promise<unknown>>();
  private readonly logger = new QovAppLogger();

  constructor(private readonly caminho = dbMapaPath) {}

  async consultar<T>(sql: string, valores: Valor[] = []): Promise<T[]> {
    const banco = await this.abrir();
    return this.acompanhar(banco.getAllAsync<T>(sql, valores)).catch(motivo => {
      const falha = new QueryFailedError(sql, valores, motivoDe(motivo as Error));
      if (!faltamDados(falha)) this.logger.logQueryError(motivo as Error, sql, valores);
      throw falha;
    });
  }

  /** Copies the file for the support. */
  async copiar(caminho: string): Promise<void> {
    const banco = await this.abrir();
    await this.acompanhar(copiarBanco(banco, caminho, apagarSegredos));
  }

  /** Replaces the file. Queries under way end on the old one, those that come meanwhile wait for the new one. */
  async trocar(baixado: string): Promise<void> {
    const antigo = this.abrir();
    await this.usar(
      (async () => {
        const banco = await antigo;
        await Promise.allSettled(this.usos);
        await banco.closeAsync();
        await instalarBanco(baixado, this.caminho);
        return abrirBanco(this.caminho);
      })(),
    );
  }

  async fechar(): Promise<void> {
    const banco = await this.banco;
    this.banco = undefined;
    await banco?.closeAsync();
  }

  private async acompanhar<T>(uso: Promise<T>): Promise<T> {
    this.usos.add(uso);
    try {
      return await uso;
    } finally {
      this.usos.delete(uso);
    }
  }

  private abrir(): Promise<BancoBaixado> {
    return this.banco ?? this.usar(abrirBanco(this.caminho));
  }

  /** An opening that fails is tried again by the next query. */
  private usar(abertura: Promise<BancoBaixado>): Promise<BancoBaixado> {
    this.banco = abertura;
    abertura.catch(() => {
      if (this.banco === abertura) this.banco = undefined;
    });
    return abertura;
  }
}

export const getDatabaseMapa = unico(() => new DatabaseMapa());
