import { AplicParametrosBase } from '@/base/aplicacoes';
import { RepParametrosBase } from '@/base/repositorios';
import { trocarServidor } from '@/base/servidor';
import { AuthHelper, comBarra, SistemaHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import { ConfigCentralSolicitacoes } from '@/domain/configCentralSolicitacoes';
import { getEstado, gravarEstado } from '@/estado/estado';
import { esquecerOdometros } from '@/estado/fatias';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { configuracao } from '@/platform/configuracao';
import { emFila } from '@/platform/emFila';
import { registrarErro } from '@/platform/relatorioErros';

import { CliApiConfigCentralSolicitacoes } from './cliApiConfigCentral';
import { guardarStringConexao } from './stringConexao';
import { getAplicUsuarios } from './usuarios';

const SEM_PROTECAO = 'O endereço deve começar com "https://": por outro caminho os dados não vão protegidos.';

/** The address as it is stored: nobody should have to type what is always the same. */
function completar(endereco: string): string {
  const limpo = endereco.trim();
  const completo = /^[a-z]+:\/\//i.test(limpo) ? limpo : `https://${limpo}`;
  if (configuracao.soHttps && !/^https:/i.test(completo)) throw new Error(SEM_PROTECAO);
  return completo;
}

/** A keyboard may begin an address with a capital letter. */
const ehMesmo = (digitado: string, emUso: string | null) =>
  comBarra(digitado).toLowerCase() === emUso?.toLowerCase();

/**
 * Whoever holds an unlocked phone could otherwise lead it to a server of their own, which would get the orders and the
 * next password. Only plain addresses pass: others aren't read alike everywhere.
 */
function permitido(endereco: string): boolean {
  const { soHttps, dominio } = configuracao;
  if (!soHttps || !dominio) return true;
  const [, servidor = ''] = /^https:\/\/([\w.-]+)(:\d+)?(\/|$)/.exec(endereco.toLowerCase()) ?? [];
  return `.${servidor}`.endsWith(`.${dominio}`);
}

/** Which server this device talks to, and which mobile unit it is. */
export class AplicConfigCentralSolicitacoes extends AplicParametrosBase<ConfigCentralSolicitacoes> {
  private readonly clienteApi = new CliApiConfigCentralSolicitacoes();
  private readonly naVez = emFila();

  /**
   * Without a unit, the one already chosen stays. With another server the session ends, after whatever else is
   * saved along with it.
   */
  async configurar(
    endereco: string,
    idUnidadeMovel?: number | null,
    tempoSincronizacaoServidor?: number,
    salvarDemais?: () => Promise<void>,
  ) {
    const urlApi = completar(endereco);
    // The settings are saved along with the address in use.
    const emUso = ehMesmo(urlApi, await SistemaHelper.getApiZelto());
    if (!emUso && !permitido(urlApi))
      throw new Error(`O endereço deve ser de um servidor de "${configuracao.dominio}".`);
    const stringConexao = await this.clienteApi.RecuperarStringConexao(urlApi);
    const guardar = async () => {
      const unidade = idUnidadeMovel || (await this.recuperarConfiguracoes())?.idUnidadeMovel || undefined;
      // The connection string is a secret. Only the credential store holds it, and its column stays empty.
      await this.salvar({ stringConexao: '', urlApi, idUnidadeMovel: unidade, tempoSincronizacaoServidor });
      await this.setarConfiguracoes(urlApi, stringConexao, unidade);
      await salvarDemais?.();
    };
    await this.naVez(async () => {
      const anterior = await SistemaHelper.getApiZelto();
      if (!anterior || ehMesmo(urlApi, anterior)) return guardar();
      return trocarServidor(async () => {
        await this.deixarServidor();
        await guardar().finally(() => getAplicUsuarios().fazerLogoff());
      });
    });
  }

  recuperarConfiguracoes(): Promise<ConfigCentralSolicitacoes | null> {
    return this.recuperar();
  }

  async setarConfiguracoes(
    urlApi: string,
    stringConexao: string,
    idUnidadeMovel?: number | null,
  ): Promise<void> {
    const outra = stringConexao && stringConexao !== (await SistemaHelper.getStringConexao());
    // An address never stands beside another server's string: should the process end here, there is none.
    if (outra) await guardarStringConexao('');
    await SistemaHelper.setApiZelto(urlApi);
    if (outra) await guardarStringConexao(stringConexao);
    if (idUnidadeMovel) await AuthHelper.setUm(idUnidadeMovel);
  }

  /**
   * The next server gets no token of this one's, has refused nobody yet, and fills the lists anew. What the crew has
   * recorded waits for it.
   */
  private async deixarServidor(): Promise<void> {
    // This comes first: if the process ends here, the next start loads the lists again.
    await AuthHelper.setCreatedTables(false);
    await getAplicControleSincronismo().recomecar();
    await AuthHelper.setAuthToken('');
    await AuthHelper.setUltimaSenha('');
    await AuthHelper.setMotivoLogoff('');
    // Its vehicles may have the same numbers.
    getEstado().dispatch(esquecerOdometros(getEstado().getState().odometro));
    await gravarEstado().catch(registrarErro);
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
