import { ClienteApiZelto } from '@/base/clienteApi';

import type { ConfigsServidor } from './usuarioConfigs';

export interface RespostaToken {
  accessToken?: string;
  expiresIn?: number;
  refreshToken?: string;
  error?: string;
  errorDescription?: string;
}

export interface UsuarioServidor extends ConfigsServidor {
  codigoUsuario?: number;
  administrador?: boolean;
  nomeUsuario?: string;
}

const CAMINHO_TOKEN = '/Autenticacao/Token';

export class CliApiUsuarios extends ClienteApiZelto {
  login(Usuario: string, Senha: string, StringConexao: string): Promise<RespostaToken> {
    return this.post(CAMINHO_TOKEN, { GrantType: 'password', Usuario, Senha, StringConexao });
  }

  /** The server expects the present access token under this name. */
  async refreshToken(RefreshToken: string, StringConexao: string): Promise<RespostaToken | undefined> {
    if (!RefreshToken) return undefined;
    return this.post(CAMINHO_TOKEN, { GrantType: 'refresh_token', RefreshToken, StringConexao });
  }

  recuperaUsuarioConfigs(): Promise<UsuarioServidor | undefined> {
    return this.get('/QovUsuarios/Usuario');
  }
}
