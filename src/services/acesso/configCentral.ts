import { AplicParametrosBase } from '@/base/aplicacoes';
import { ClienteApiBase } from '@/base/clienteApi';
import { RepParametrosBase } from '@/base/repositorios';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { isEmptyOrSpaces } from '@/base/textos';
import { unico } from '@/base/unico';
import { ConfigCentralSolicitacoes } from '@/domain/configCentralSolicitacoes';

const SEM_STRING_CONEXAO =
  'Não foi possivel obter a string de conexão! \nVerifique as configurações do servidor.';

class CliApiConfigCentralSolicitacoes extends ClienteApiBase {
  /** Asks a server that nobody has signed in to yet: nothing of the session goes there. */
  RecuperarStringConexao(baseURL: string): Promise<{ connectionString?: string } | undefined> {
    const url = '/v1/QovSistemas/RecuperarConfiguracoesSistema';
    return this.request({ metodo: 'GET', baseURL, url, semSessao: true });
  }
}

/** Which server this device talks to, and which mobile unit it is. */
export class AplicConfigCentralSolicitacoes extends AplicParametrosBase<ConfigCentralSolicitacoes> {
  private readonly clienteApi = new CliApiConfigCentralSolicitacoes();

  /** Without a unit, the one already chosen stays. */
  async configurar(urlApi: string, idUnidadeMovel?: number | null, tempoSincronizacaoServidor?: number) {
    const connectionString = (await this.clienteApi.RecuperarStringConexao(urlApi))?.connectionString;
    if (!connectionString || isEmptyOrSpaces(connectionString)) throw new Error(SEM_STRING_CONEXAO);
    const unidade = idUnidadeMovel || (await this.recuperarConfiguracoes())?.idUnidadeMovel || undefined;
    // The connection string opens the utility's systems: its column stays empty, the credential store holds it.
    await this.salvar({ stringConexao: '', urlApi, idUnidadeMovel: unidade, tempoSincronizacaoServidor });
    await this.setarConfiguracoes(urlApi, connectionString, unidade);
  }

  recuperarConfiguracoes(): Promise<ConfigCentralSolicitacoes | null> {
    return this.recuperar();
  }

  async setarConfiguracoes(
    urlApi: string,
    stringConexao: string,
    idUnidadeMovel?: number | null,
  ): Promise<void> {
    // An address never stands beside another server's string: should the process end here, there is none.
    if (stringConexao) await SistemaHelper.setStringConexao('');
    await SistemaHelper.setApiZelto(urlApi);
    if (stringConexao) await SistemaHelper.setStringConexao(stringConexao);
    if (idUnidadeMovel) await AuthHelper.setUm(idUnidadeMovel);
  }

  /** Restores the key-value entries from the database, should they be lost. */
  async reconfigurarPorBanco(): Promise<void> {
    const config = await this.recuperarConfiguracoes();
    if (config) await this.setarConfiguracoes(config.urlApi, config.stringConexao, config.idUnidadeMovel);
  }
}

export const getAplicConfigCentralSolicitacoes = unico(
  () => new AplicConfigCentralSolicitacoes(new RepParametrosBase(ConfigCentralSolicitacoes)),
);
