/*
 * Fetches the server's parameters in one request and hands the same row to each parameter table in
 * turn. The client does the request, and AplicParametros checks the answer and runs the tables in
 * the order of the array given to it.
 */
import { ClienteApiZelto } from '@/app/clienteApi';
import { unico } from '@/app/unico';

import type { Linha } from './leitura';
import { getAplicParametrosComerciais } from './parametrosComerciais';
import { getAplicParametrosFormacaoEquipes } from './parametrosFormacaoEquipes';
import { getAplicParametrosFotos } from './parametrosFotos';
import { getAplicParametrosFrotas } from './parametrosFrotas';
import { getAplicParametrosGps } from './parametrosGps';
import { getAplicParametrosMensagens } from './parametrosMensagens';
import { getAplicParametrosSolicitacoes } from './parametrosSolicitacoes';

export class CliApiParametros extends ClienteApiZelto {
  sincronizarParametros(): Promise<Linha | null> {
    return this.get('v1/parametros/sincronizarparametros');
  }
}

/** Downloads the parameters of all tables at once. The first table that refuses them ends the download. */
export class AplicParametros {
  /**
   * Any object with a matching sincronizar fits, so a new table only has to be added to the array
   * in the factory.
   */
  constructor(
    private readonly clienteApi: CliApiParametros,
    private readonly tabelas: { sincronizar(parametros: Linha): Promise<void> }[],
  ) {}

  async sincronizarParametros(): Promise<void> {
    const parametros = await this.clienteApi.sincronizarParametros();
    // A null answer stops here, before any table is touched.
    if (!parametros) {
      throw new Error(
        'Não foi possível sincronizar os parâmetros. \nVerifique as configurações na central de operação!',
      );
    }
    // The tables run one after another. If the third rejects, the first two have already finished
    // and the later ones don't start; nothing here undoes the earlier work.
    for (const tabela of this.tabelas) await tabela.sincronizar(parametros);
  }
}

export const getCliApiParametros = unico(() => new CliApiParametros());
export const getAplicParametros = unico(
  () =>
    new AplicParametros(getCliApiParametros(), [
      getAplicParametrosGps(),
      getAplicParametrosFotos(),
      getAplicParametrosFrotas(),
      getAplicParametrosMensagens(),
      getAplicParametrosComerciais(),
      getAplicParametrosSolicitacoes(),
      getAplicParametrosFormacaoEquipes(),
    ]),
);
