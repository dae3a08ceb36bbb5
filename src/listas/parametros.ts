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

const tabelas: (() => { sincronizar(parametros: Linha): Promise<void> })[] = [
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
    if (!parametros) {
      throw new Error(
        'Não foi possível sincronizar os parâmetros. \nVerifique as configurações na central de operação!',
      );
    }
    for (const tabela of tabelas) await tabela().sincronizar(parametros);
  }

  /** Whether all tables have been filled: the last one comes last. */
  async completos(): Promise<boolean> {
    return (await getAplicParametrosFormacaoEquipes().recuperar()) !== null;
  }
}

export const getAplicParametros = unico(() => new AplicParametros());
