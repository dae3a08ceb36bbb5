/*
 * Fetches the parameters in one request and hands the same reply to the service of each table in
 * turn. The order of the tables carries meaning, since completos() looks at the last one alone.
 */
import { ClienteApiZelto } from '@/base/clienteApi';
import type { Linha } from '@/base/resposta';
import { unico } from '@/base/unico';

import { getAplicParametrosComerciais } from './parametrosComerciais';
import { getAplicParametrosFormacaoEquipes } from './parametrosFormacaoEquipes';
import { getAplicParametrosFotos } from './parametrosFotos';
import { getAplicParametrosFrotas } from './parametrosFrotas';
import { getAplicParametrosGps } from './parametrosGps';
import { getAplicParametrosMensagens } from './parametrosMensagens';
import { getAplicParametrosSolicitacoes } from './parametrosSolicitacoes';

class CliApiParametros extends ClienteApiZelto {
  sincronizarParametros(): Promise<Linha | null> {
    return this.get('v1/parametros/sincronizarparametros');
  }
}

interface Tabela {
  sincronizar(parametros: Linha): Promise<void>;
  recuperar(): Promise<object | null>;
}

/**
 * Holds the getters, not the services, so each service is asked for only when a loop or check
 * needs it. Whatever stands last becomes the one that completos() asks.
 */
const tabelas: (() => Tabela)[] = [
  getAplicParametrosGps,
  getAplicParametrosFotos,
  getAplicParametrosFrotas,
  getAplicParametrosMensagens,
  getAplicParametrosComerciais,
  getAplicParametrosSolicitacoes,
  getAplicParametrosFormacaoEquipes,
];

/** Downloads the parameters of all tables at once. The first table that refuses them ends the download. */
export class AplicParametros {
  private readonly clienteApi = new CliApiParametros();

  async sincronizarParametros(): Promise<void> {
    const parametros = await this.clienteApi.sincronizarParametros();
    // Checked before the loop, so an empty reply leaves the tables as they were.
    if (!parametros) {
      throw new Error(
        'Não foi possível sincronizar os parâmetros. \nVerifique as configurações na central de operação!',
      );
    }
    // One after another, not in parallel: otherwise the last table could be filled although an
    // earlier one had failed.
    for (const tabela of tabelas) await tabela().sincronizar(parametros);
  }

  /** Whether all tables have been filled, which the last one tells. */
  async completos(): Promise<boolean> {
    const ultima = tabelas[tabelas.length - 1];
    return (await ultima().recuperar()) !== null;
  }
}

export const getAplicParametros = unico(() => new AplicParametros());
