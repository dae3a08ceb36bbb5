import { ClienteApiZelto, type OpcoesPedido } from '@/base/clienteApi';
import type { FalhaDePedido } from '@/base/falhaDePedido';
import type { Envelope } from '@/base/pedido';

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

const recusar = ({ errorDescription, message }: Envelope) =>
  new AcessoRecusado(errorDescription || message || 'O servidor recusou o acesso.');

export class CliApiUsuarios extends ClienteApiZelto {
  login(
    Usuario: string,
    Senha: string,
    StringConexao: string,
    opcoes?: OpcoesPedido,
  ): Promise<RespostaToken> {
    return this.pedirToken({ GrantType: 'password', Usuario, Senha, StringConexao }, opcoes);
  }

  /** The server expects the present access token under this name. */
  async refreshToken(RefreshToken: string, StringConexao: string): Promise<RespostaToken> {
    if (!RefreshToken) return {};
    return this.pedirToken({ GrantType: 'refresh_token', RefreshToken, StringConexao });
  }

  /** The record of the user to whom this token was given. */
  recuperaUsuarioConfigs(accessToken = '', opcoes?: OpcoesPedido): Promise<UsuarioServidor | undefined> {
    const headers = { Authorization: `Bearer ${accessToken}` };
    return this.get('/QovUsuarios/Usuario', { ...opcoes, headers });
  }

  /** A refusal comes as an error reply or within a success. */
  private async pedirToken(pedido: object, opcoes?: OpcoesPedido): Promise<RespostaToken> {
    const resposta = await this.post<RespostaToken | undefined>(CAMINHO_TOKEN, pedido, opcoes).catch(
      (falha: FalhaDePedido) => {
        if (falha.motivo) throw recusar(falha.motivo);
        throw falha;
      },
    );
    if (resposta?.error || resposta?.errorDescription) throw recusar(resposta);
    return resposta ?? {};
  }
}
