import { ClienteApiZelto, type OpcoesPedido } from '@/base/clienteApi';
import { semDecisao, type FalhaDePedido } from '@/base/falhaDePedido';
import { sinalDoServidor } from '@/base/servidor';
import { SistemaHelper } from '@/base/sessao';

import { CliApiConfigCentralSolicitacoes } from './cliApiConfigCentral';
import type { ConfigsServidor } from './usuarioConfigs';

export interface RespostaToken {
  accessToken?: string;
  expiresIn?: number;
  error?: string;
  errorDescription?: string;
}

interface UsuarioServidor extends ConfigsServidor {
  codigoUsuario?: number;
  administrador?: boolean;
  nomeUsuario?: string;
}

/** The server doesn't let this user in, or not any longer. */
export class AcessoRecusado extends Error {}

const CAMINHO_TOKEN = '/Autenticacao/Token';

const porSenha = (Usuario: string, Senha: string) => ({ GrantType: 'password', Usuario, Senha });

export class CliApiUsuarios extends ClienteApiZelto {
  private readonly configCentral = new CliApiConfigCentralSolicitacoes();

  login(usuario: string, senha: string, opcoes?: OpcoesPedido): Promise<RespostaToken> {
    return this.pedirToken(porSenha(usuario, senha), opcoes);
  }

  /**
   * The server expects the present access token under this name. It may have gone with an old connection string: then
   * the password counts.
   */
  async refreshToken(
    RefreshToken: string,
    usuario: string,
    senha: string,
  ): Promise<RespostaToken | undefined> {
    if (!RefreshToken) return undefined;
    return this.pedirToken({ GrantType: 'refresh_token', RefreshToken }, {}, porSenha(usuario, senha));
  }

  /** The record of the user to whom this token was given. */
  recuperaUsuarioConfigs(accessToken = '', opcoes?: OpcoesPedido): Promise<UsuarioServidor | undefined> {
    const headers = { Authorization: `Bearer ${accessToken}` };
    return this.get('/QovUsuarios/Usuario', { ...opcoes, headers });
  }

  /**
   * The office may have changed its connection string: who is refused asks for it and, if it is another one, tries once
   * more. Then only the second answer counts.
   */
  private async pedirToken(pedido: object, opcoes?: OpcoesPedido, comOutra = pedido): Promise<RespostaToken> {
    const servidor = sinalDoServidor();
    const StringConexao = await SistemaHelper.getStringConexao();
    try {
      return await this.enviarCredenciais({ ...pedido, StringConexao }, opcoes);
    } catch (recusa) {
      if (semDecisao(recusa)) throw recusa;
      const outra = await this.recuperarStringConexao(servidor).catch(() => StringConexao);
      if (outra === StringConexao) throw recusa;
      const resposta = this.enviarCredenciais({ ...comOutra, StringConexao: outra }, opcoes);
      const semResposta = await resposta.then(({ accessToken }) => !accessToken, semDecisao);
      // While the old one still holds, each wrong password would count twice.
      if (!semResposta && !servidor.aborted) await SistemaHelper.setStringConexao(outra);
      return resposta;
    }
  }

  private async recuperarStringConexao(servidor: AbortSignal): Promise<string> {
    return this.configCentral.RecuperarStringConexao((await SistemaHelper.getApiZelto()) ?? '', servidor);
  }

  /** A refusal comes as an error reply or within a success. */
  private async enviarCredenciais(pedido: object, opcoes?: OpcoesPedido): Promise<RespostaToken> {
    const resposta = await this.post<RespostaToken | undefined>(CAMINHO_TOKEN, pedido, opcoes).catch(
      (falha: FalhaDePedido) => {
        const { motivo } = falha;
        if (motivo?.error || motivo?.errorDescription) return motivo as RespostaToken;
        throw falha;
      },
    );
    if (resposta?.error || resposta?.errorDescription) {
      throw new AcessoRecusado(resposta.errorDescription || 'O servidor recusou o acesso.');
    }
    return resposta ?? {};
  }
}
