import { armazenamento } from '@/platform/armazenamento';
import { gravarSegredo, lerSegredo } from '@/platform/cofre';

const FOLGA_VALIDADE_MS = 5 * 60_000;

/** A storage error reads as an absent value and loses the write: the session must go on without it. */
const ler = (chave: string) => armazenamento.getItem(chave).catch(() => null);
const gravar = (chave: string, valor: unknown) =>
  armazenamento.setItem(chave, valor ? String(valor) : '').catch(() => undefined);

const lerInteiro = async (chave: string): Promise<number | undefined> => {
  const codigo = parseInt((await ler(chave)) ?? '', 10);
  return Number.isNaN(codigo) ? undefined : codigo;
};

const marca = (chave: string) => ({
  ler: async () => Boolean(await ler(chave)),
  gravar: (valor: boolean) => gravar(chave, valor),
});

const segredo = (chave: string) => ({
  ler: () => lerSegredo(chave).catch(() => ''),
  gravar: (valor: string | null | undefined) => gravarSegredo(chave, valor ?? '').catch(() => undefined),
});

const autenticado = marca('isAutenticado');
const tabelasCriadas = marca('isCreatedTables');
const manterConectado = marca('isKeepConnected');
const token = segredo('accessTokenKey');
const ultimaSenha = segredo('ultimaSenhaKey');
const stringConexao = segredo('apiQovaltKey');

/** The entries of the session: what the server calls and the start-up need without asking the database. */
export const AuthHelper = {
  isAutenticado: autenticado.ler,
  setAutenticado: autenticado.gravar,
  isCreatedTables: tabelasCriadas.ler,
  setCreatedTables: tabelasCriadas.gravar,
  isKeepConnected: manterConectado.ler,
  setKeepConnected: manterConectado.gravar,

  getUm: async () => (await ler('UM')) || 0,
  setUm: (id: number) => gravar('UM', id),
  getCodigoUsuario: () => lerInteiro('codigoUsuarioKey'),
  setCodigoUsuario: (codigo: number) => gravar('codigoUsuarioKey', codigo),
  getCodigoEmpresa: () => lerInteiro('codigoEmpresaKey'),
  setCodigoEmpresa: (codigo: number) => gravar('codigoEmpresaKey', codigo),
  getCodigoFilial: () => lerInteiro('codigoFilialKey'),
  setCodigoFilial: (codigo: number) => gravar('codigoFilialKey', codigo),
  getUltimoUsuario: () => ler('ultimoUsuarioKey'),
  setUltimoUsuario: (nome: string) => gravar('ultimoUsuarioKey', nome),
  /** Why the server has ended the last session; the login screen says so. */
  getMotivoLogoff: () => ler('motivoLogoffKey'),
  setMotivoLogoff: (motivo: string) => gravar('motivoLogoffKey', motivo),

  getAuthToken: token.ler,
  setAuthToken: token.gravar,
  getUltimaSenha: ultimaSenha.ler,
  setUltimaSenha: ultimaSenha.gravar,

  setValidadeToken: (segundos?: number | null) =>
    gravar('validadeTokenKey', segundos ? new Date(Date.now() + segundos * 1000).toISOString() : ''),

  async getValidadeToken(): Promise<Date | undefined> {
    const texto = await ler('validadeTokenKey');
    return texto ? new Date(texto) : undefined;
  },

  logoff: () => autenticado.gravar(false),

  getBearerAuthToken: async () => `Bearer ${await token.ler()}`,

  /** A token counts as expired five minutes early, so that it doesn't run out under way. */
  async isTokenValido(): Promise<boolean> {
    if (!(await token.ler())) return false;
    const validade = await AuthHelper.getValidadeToken();
    return validade !== undefined && validade.getTime() - FOLGA_VALIDADE_MS > Date.now();
  },
};

export const comBarra = (endereco: string) => (endereco.endsWith('/') ? endereco : `${endereco}/`);

export const SistemaHelper = {
  getApiZelto: () => ler('apiZelKey'),
  setApiZelto: (endereco: string) => gravar('apiZelKey', comBarra(endereco)),
  getStringConexao: stringConexao.ler,
  setStringConexao: stringConexao.gravar,
};
