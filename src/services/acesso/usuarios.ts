import { AplicCadBase } from '@/base/aplicacoes';
import type { OpcoesPedido } from '@/base/clienteApi';
import { getClienteConexao, SEM_CONEXAO } from '@/base/clienteConexao';
import { falhaDePedido, semDecisao } from '@/base/falhaDePedido';
import { comServidor } from '@/base/servidor';
import { AuthHelper } from '@/base/sessao';
import { unico } from '@/base/unico';
import { Usuarios } from '@/domain/usuarios';
import { getEstado, reiniciarState } from '@/estado/estado';
import { apagarRascunhos, SEM_ORDEM } from '@/estado/rascunhos';
import { publicarSessao } from '@/estado/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicUnidadesMoveis } from '@/listas/unidadesMoveis';
import { emFila } from '@/platform/emFila';
import { AlarmModule } from '@/platform/notificacoes';
import { registrarErro } from '@/platform/relatorioErros';
import { SolicitacoesHelper } from '@/services/preferenciasFila';

import { AcessoRecusado, CliApiUsuarios, type RespostaToken } from './cliApiUsuarios';
import { RepUsuarios } from './repUsuarios';
import { protegerSenha } from './senhas';
import { comStringConexao } from './stringConexao';
import { getAplicUsuarioConfigs } from './usuarioConfigs';
import { getAplicUsuarioSessoes } from './usuarioSessoes';

interface OpcoesLogin {
  /** Of the request for the token. */
  pedido?: OpcoesPedido;
  /** Of what is asked once the server has let the user in. */
  depois?: OpcoesPedido;
  /** What `conhece` has found. */
  conhecido?: Usuarios | null;
  /** Part of a renewal, for which all other requests wait. */
  silencioso?: boolean;
  /** What `comecarSessao` has answered; without it the open one goes on. */
  sessao?: object;
}

const SESSAO_EXPIRADA = 'Sessão expirada!';

/** Signs a crew member in and out, online and offline. */
export class AplicUsuarios extends AplicCadBase<Usuarios, RepUsuarios> {
  /** Replaced at every sign-in and logoff, so that an answer that comes too late is recognized. */
  private sessao = {};

  /** A session is stored in several steps. One that opens and one that ends must not mix theirs. */
  private readonly naVez = emFila();

  private readonly clienteApi = new CliApiUsuarios();

  /** A sign-in that still waits for its answer ends: the app was opened anew meanwhile, perhaps by somebody else. */
  comecarSessao(): object {
    this.sessao = {};
    return this.sessao;
  }

  /** Whether neither a logoff nor another sign-in has come since. */
  vale(sessao: object): boolean {
    return sessao === this.sessao;
  }

  async login(nome: string, senha: string, manterConectado: boolean, opcoes?: OpcoesLogin): Promise<void> {
    // A server that is slow to answer is asked all the same: only it knows this user.
    if (!(await getClienteConexao().temRede())) throw new Error(SEM_CONEXAO);
    await comServidor(() => this.loginOnLine(nome, senha, manterConectado, opcoes));
  }

  /** Answers the user who has signed in on this device before with this password. It takes a cheap phone seconds. */
  conhece(nome: string, senha: string): Promise<Usuarios | null> {
    return this.rep.recuperarExisteLogin(nome, senha);
  }

  /** The device counts as signed in only once everything is stored: the process may end at any step. */
  async loginOnLine(
    nome: string,
    senha: string,
    manterConectado: boolean,
    { pedido, depois, conhecido, silencioso, sessao = this.sessao }: OpcoesLogin = {},
  ): Promise<void> {
    const resposta = await comStringConexao(
      stringConexao => this.clienteApi.login(nome, senha, stringConexao, pedido),
      { silencioso },
    );
    // Something else has answered in the server's place: nobody has looked at the password.
    if (!resposta.accessToken) throw falhaDePedido(SEM_CONEXAO, { falta: 'servidor' });
    const servidor = await this.clienteApi
      .recuperaUsuarioConfigs(resposta.accessToken, depois)
      .catch(falha => {
        // Reports and orders don't wait for the record of a user whom the device knows.
        if (!(conhecido || silencioso) || !semDecisao(falha)) throw falha;
        return undefined;
      });
    const usuario = await this.rep.recuperarUsuarioExistenteOuNovo(nome);
    usuario.id = servidor?.codigoUsuario ?? usuario.id ?? 1;
    usuario.administrador = servidor?.administrador ?? usuario.administrador ?? false;
    usuario.nome = (servidor ? servidor.nomeUsuario : usuario.nome) ?? '';
    usuario.usuario = nome;
    usuario.senha = conhecido?.senha ?? (await protegerSenha(senha));
    this.exigir(sessao);
    await this.marcarLogado(usuario);
    await getAplicUsuarioConfigs().atualizaConfigsUsuario(usuario, servidor, manterConectado);
    await getAplicUsuarioSessoes().atulizaSessoes(usuario, resposta.expiresIn);

    // The database may have kept these writes waiting.
    this.exigir(sessao);
    await AuthHelper.setCodigoEmpresa(1);
    await AuthHelper.setCodigoFilial(1);
    await this.trocarTokens(usuario.id, resposta);
    try {
      if (!(await AuthHelper.isTokenValido())) throw new Error(SESSAO_EXPIRADA);
      if (!silencioso) await getAplicUnidadesMoveis().atualizarUMOnline(depois);
    } catch (falha) {
      const adiavel = semDecisao(falha);
      if (!adiavel && this.vale(sessao)) await this.guardarTokens({});
      // The unit reports itself again within the minute.
      if (!adiavel) throw falha;
    }
    this.exigir(sessao);
    await AuthHelper.setKeepConnected(manterConectado);
    await this.abrirSessao(sessao, nome, senha);
  }

  /** For whom the device knows. The first request that finds a connection signs the user in online. */
  async loginOffline(usuario: Usuarios | null, senha: string, sessao: object): Promise<void> {
    if (!usuario) throw new Error('Usuário ou senha inválidos');
    this.exigir(sessao);
    // The rest of the record may have come from the server since.
    await this.marcarLogado({ id: usuario.id });
    // The tokens belong to whoever was online last.
    await this.trocarTokens(usuario.id, {});
    await AuthHelper.setKeepConnected(false);
    await AuthHelper.setCreatedTables(true);
    await this.abrirSessao(sessao, usuario.usuario, senha);
  }

  /** The stored flag can be cleared while the crew still works: the state decides. */
  sessaoAberta(): object | undefined {
    return getEstado().getState().sistema.isAutenticado ? this.sessao : undefined;
  }

  /**
   * Renews the access token, or signs in again silently when none is held. Only a refusal ends the session: a crew
   * without a connection, or with a server in trouble, works on.
   */
  async refreshToken(): Promise<void> {
    const sessao = this.sessaoAberta();
    if (!sessao) return;
    try {
      await comServidor(() => this.renovar(sessao));
    } catch (falha) {
      if (falha instanceof AcessoRecusado && this.vale(sessao)) {
        await AuthHelper.setMotivoLogoff(falha.message);
        await this.fazerLogoff();
      }
      throw falha;
    }
    getAplicControleSincronismo()
      .sincronizar()
      .catch(() => undefined);
  }

  recuperarUsuarioLogado(): Promise<Usuarios | null> {
    return this.rep.recuperarUsuarioLogado();
  }

  /** The logoff when the app goes to the background: the password stays for the next login. */
  async desconectar(): Promise<void> {
    await this.naVez(async () => {
      await AuthHelper.logoff();
      await publicarSessao();
      this.sessao = {};
    });
    AlarmModule.cancelAlarm();
    // The next user must not miss an emergency because of this user's filter.
    SolicitacoesHelper.setSolicitacoesFiltro({});
    reiniciarState();
    // This comes last: the database may keep it waiting until the next user is at work, or have no room for it.
    await this.encerrarSessoes();
  }

  async fazerLogoff(): Promise<void> {
    await Promise.all([this.desconectar(), this.naVez(() => AuthHelper.setUltimaSenha(''))]);
  }

  /**
   * Marks all users of this device as signed out. The login screen calls it, too: the app may have ended without a
   * logoff. It is one unit, so that no login comes in between.
   */
  async encerrarSessoes(): Promise<void> {
    try {
      await this.unidade(async eu => {
        await eu.com(getAplicUsuarioSessoes).finalizarSessoes();
        await eu.rep.logoff();
      });
    } finally {
      // An order that was being stored may have called the crew meanwhile.
      if (!this.sessaoAberta()) AlarmModule.cancelAlarm();
    }
  }

  private async renovar(sessao: object): Promise<void> {
    const usuario = await this.recuperarUsuarioLogado();
    const senha = await AuthHelper.getUltimaSenha();
    if (!usuario || !senha || !(await getAplicUsuarioConfigs().manterConectado(usuario.id))) {
      throw new AcessoRecusado(SESSAO_EXPIRADA);
    }
    const token = await AuthHelper.getAuthToken();
    const resposta = await comStringConexao(
      stringConexao => this.clienteApi.refreshToken(token, stringConexao),
      {
        // The token may have gone with the old string: then the password counts.
        comOutra: stringConexao => this.clienteApi.login(usuario.usuario, senha, stringConexao),
        silencioso: true,
      },
    );
    this.exigir(sessao);
    if (!resposta.accessToken) {
      return this.loginOnLine(usuario.usuario, senha, true, { depois: { umaVez: true }, silencioso: true });
    }
    await getAplicUsuarioSessoes().atulizaSessoes(usuario, resposta.expiresIn);
    this.exigir(sessao);
    await this.guardarTokens(resposta);
  }

  /** The server may take minutes to answer, and the database its time: by then somebody else may have signed in. */
  private exigir(sessao: object): void {
    if (!this.vale(sessao)) throw new Error(SESSAO_EXPIRADA);
  }

  private async marcarLogado(usuario: Partial<Usuarios>): Promise<void> {
    await this.unidade(async ({ rep }) => {
      await rep.logoff();
      await rep.salvar({ ...usuario, logado: true });
    });
  }

  /** Stores the whole session before the screens see it, so that the next start of the app finds it complete. */
  private abrirSessao(sessao: object, nome: string, senha: string): Promise<void> {
    return this.naVez(async () => {
      this.exigir(sessao);
      // Nobody reads what somebody else was typing about a customer.
      if (nome !== (await AuthHelper.getUltimoUsuario())) {
        await apagarRascunhos(SEM_ORDEM).catch(registrarErro);
      }
      await AuthHelper.setUltimoUsuario(nome);
      await AuthHelper.setUltimaSenha(senha);
      await AuthHelper.setMotivoLogoff('');
      await AuthHelper.setAutenticado(true);
      await publicarSessao();
    });
  }

  /**
   * Removes the old token first: if the process ends in between, no records of one user go out with another user's
   * token.
   */
  private async trocarTokens(codigoUsuario: number, resposta: RespostaToken): Promise<void> {
    await this.guardarTokens({});
    await AuthHelper.setCodigoUsuario(codigoUsuario);
    await this.guardarTokens(resposta);
  }

  private async guardarTokens({ accessToken, expiresIn }: RespostaToken): Promise<void> {
    await AuthHelper.setAuthToken(accessToken);
    await AuthHelper.setValidadeToken(expiresIn);
  }
}

export const getAplicUsuarios = unico(() => new AplicUsuarios(new RepUsuarios(Usuarios)));
