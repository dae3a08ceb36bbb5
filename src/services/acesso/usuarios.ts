import { AplicCadBase } from '@/base/aplicacoes';
import { descricaoDaRecusa } from '@/base/clienteHttp';
import { AuthHelper, InternetUtils, SistemaHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import { Usuarios } from '@/domain/usuarios';
import { getEstado, reiniciarState } from '@/estado/estado';
import { publicarSessao } from '@/estado/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';

import { CliApiUsuarios, type RespostaToken } from './cliApiUsuarios';
import { RepUsuarios } from './repUsuarios';
import { protegerSenha } from './senhas';
import { getAplicUsuarioConfigs } from './usuarioConfigs';
import { getAplicUsuarioSessoes } from './usuarioSessoes';

const SEM_INTERNET =
  'Não foi possível conectar-se ao servidor. Por favor, verifique sua conexão com a internet.';
const SESSAO_EXPIRADA = 'Sessão expirada!';

/** Signs a crew member in and out, online and offline. */
export class AplicUsuarios extends AplicCadBase<Usuarios, RepUsuarios> {
  /** Another one after every logoff. */
  private sessao = {};

  private readonly clienteApi = new CliApiUsuarios();

  async login(nome: string, senha: string, manterConectado: boolean): Promise<void> {
    try {
      const usuario = await this.rep.recuperarUsuarioExistenteOuNovo(nome, senha);
      if (!(await InternetUtils.isConnected())) throw new Error(SEM_INTERNET);
      await this.loginOnLine(usuario, nome, senha, manterConectado);
    } catch (falha) {
      const descricao = descricaoDaRecusa(falha);
      throw descricao ? new Error(descricao) : falha;
    }
  }

  /** The device counts as signed in only once everything is stored: the process may end at any step. */
  async loginOnLine(
    usuario: Usuarios,
    nome: string,
    senha: string,
    manterConectado?: boolean,
  ): Promise<void> {
    const { sessao } = this;
    const resposta = await this.clienteApi.login(nome, senha, await SistemaHelper.getStringConexao());
    if (resposta.error) throw new Error(resposta.errorDescription);
    this.exigir(sessao);
    await this.guardarTokens(resposta);
    // The requests below would wait for the renewal that they belong to.
    if (!(await AuthHelper.isTokenValido())) throw new Error(SESSAO_EXPIRADA);

    const servidor = await this.clienteApi.recuperaUsuarioConfigs();
    this.exigir(sessao);
    usuario.id = servidor?.codigoUsuario ?? usuario.id ?? 1;
    usuario.administrador = servidor?.administrador ?? usuario.administrador;
    usuario.nome = servidor?.nomeUsuario ?? '';
    usuario.usuario = nome;
    usuario.senha = await protegerSenha(senha);
    await this.marcarLogado(usuario);
    await getAplicUsuarioConfigs().atualizaConfigsUsuario(usuario, servidor, manterConectado);
    await getAplicUsuarioSessoes().atulizaSessoes(usuario, resposta.expiresIn);

    await AuthHelper.setCodigoEmpresa(1);
    await AuthHelper.setCodigoFilial(1);
    await AuthHelper.setCodigoUsuario(usuario.id);
    await getAplicUnidadesMoveis().atualizarUMOnline();
    this.exigir(sessao);
    if (manterConectado !== undefined) await AuthHelper.setKeepConnected(manterConectado);
    await AuthHelper.setAutenticado(true);
    await publicarSessao();
  }

  /**
   * For a user whom the login screen has checked against the last logins of this device. It shows the session
   * once it knows which screen comes next.
   */
  async loginOffline(nome: string, senha: string): Promise<void> {
    const usuario = await this.rep.recuperarExisteLogin(nome, senha);
    if (!usuario) return;
    await this.marcarLogado(usuario);
    // The tokens belong to whoever was online last: without them the next request signs this user in.
    if (usuario.id !== (await AuthHelper.getCodigoUsuario())) {
      await AuthHelper.setCodigoUsuario(usuario.id);
      await this.guardarTokens({});
    }
    await AuthHelper.setAutenticado(true);
    await AuthHelper.setKeepConnected(false);
  }

  /** The stored flag can be cleared while the crew still works: the state decides. */
  sessaoAberta(): object | undefined {
    return getEstado().getState().sistema.isAutenticado ? this.sessao : undefined;
  }

  /** Renews the access token, or signs in again silently when none is held. A failure ends the session. */
  async refreshToken(): Promise<void> {
    const sessao = this.sessaoAberta();
    if (!sessao) return;
    try {
      const token = await AuthHelper.getAuthToken();
      const usuario = await this.recuperarUsuarioLogado();
      const senha = await AuthHelper.getUltimaSenha();
      if (!usuario || !senha || !(await getAplicUsuarioConfigs().manterConectado(usuario.id))) {
        await this.fazerLogoff();
        throw new Error(SESSAO_EXPIRADA);
      }
      if (!token) return await this.loginOnLine(usuario, usuario.usuario, senha);

      const resposta =
        (await this.clienteApi.refreshToken(token, await SistemaHelper.getStringConexao())) ?? {};
      this.exigir(sessao);
      await getAplicUsuarioSessoes().atulizaSessoes(usuario, resposta.expiresIn);
      await this.guardarTokens(resposta);
      getAplicControleSincronismo()
        .sincronizar()
        .catch(() => undefined);
    } catch (falha) {
      const descricao = descricaoDaRecusa(falha);
      if (sessao === this.sessao) await (descricao ? this.fazerLogoff() : this.suspender());
      throw descricao ? new Error(descricao) : falha;
    }
  }

  recuperarUsuarioLogado(): Promise<Usuarios | null> {
    return this.rep.recuperarUsuarioLogado();
  }

  recuperarUsuarioOffline(): Promise<Usuarios | null> {
    return this.rep.recuperarUsuarioOffline();
  }

  async recuperarUltimosLogins() {
    const logins = await this.rep.recuperarUltimosLogins();
    return logins.map(l => ({ usuario: l.USUARIO, manterConectado: l.MANTER_CONECTADO, senha: l.SENHA }));
  }

  async recuperarUltimoLogin() {
    const ultimo = await this.rep.recuperarUltimaSessao();
    return ultimo && { usuario: ultimo.USUARIO, manterConectado: ultimo.MANTER_CONECTADO };
  }

  /** The logoff when the app goes to the background: the password stays for the next login. */
  async desconectar(): Promise<void> {
    await this.suspender();
    await this.encerrarSessoes();
    reiniciarState();
  }

  async fazerLogoff(): Promise<void> {
    this.sessao = {};
    await AuthHelper.logoff();
    await AuthHelper.setUltimaSenha('');
    await this.encerrarSessoes();
    reiniciarState();
    await publicarSessao();
  }

  /** Nobody works on this device any more. The login screen starts from here, however the last session ended. */
  async encerrarSessoes(): Promise<void> {
    await getAplicUsuarioSessoes().finalizarSessoes();
    await this.rep.logoff();
  }

  /** Shows the login at once; it closes what the session has left open. */
  private async suspender(): Promise<void> {
    this.sessao = {};
    await AuthHelper.logoff();
    await publicarSessao();
  }

  /** The server may take minutes to answer: by then somebody else may have signed in. */
  private exigir(sessao: object): void {
    if (sessao !== this.sessao) throw new Error(SESSAO_EXPIRADA);
  }

  private async marcarLogado(usuario: Usuarios): Promise<void> {
    await this.unidade(async ({ rep }) => {
      await rep.logoff();
      await rep.salvar({ ...usuario, logado: true });
    });
  }

  private async guardarTokens(resposta: RespostaToken): Promise<void> {
    await AuthHelper.setAuthToken(resposta.accessToken);
    await AuthHelper.setValidadeToken(resposta.expiresIn);
    await AuthHelper.setRefreshToken(resposta.refreshToken);
  }
}

export const getAplicUsuarios = unico(() => new AplicUsuarios(new RepUsuarios(Usuarios)));
