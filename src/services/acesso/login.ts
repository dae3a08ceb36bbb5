import { getClienteConexao, SEM_CONEXAO } from '@/base/clienteConexao';
import { esperar } from '@/base/espera';
import { faltaEm, semDecisao } from '@/base/falhaDePedido';
import { comServidor } from '@/base/servidor';
import { AuthHelper } from '@/base/sessao';
import type { Usuarios } from '@/domain/usuarios';
import { publicarSessao } from '@/estado/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicParametros } from '@/listas/parametros';

import { getAplicUsuarios } from './usuarios';

/** How long a login waits for the server when the device knows the user, too. */
const PRAZO_MS = 10_000;
const INTERVALO_MS = 10_000;
const INTERVALO_MAXIMO_MS = 30 * 60_000;

/** Signs in online or, without a connection, against the last logins of this device. */
export async function entrar(nome: string, senha: string): Promise<void> {
  const usuarios = getAplicUsuarios();
  const sessao = usuarios.comecarSessao();
  const temRede = await getClienteConexao().temRede();
  const conhecido = await usuarios.conhece(nome, senha);
  try {
    // Only the server can sign in a user that the device doesn't know.
    let online = temRede ? !conhecido || (await getClienteConexao().conectado()) : !(await usuarios.existe());
    online &&= await entrarOnline(nome, senha, conhecido, sessao);
    if (!online) await usuarios.loginOffline(conhecido, senha, sessao);
  } catch (falha) {
    // Nobody waits for this one any more, and whoever has signed in since stays.
    if (!usuarios.vale(sessao)) return;
    await AuthHelper.logoff();
    await usuarios.encerrarSessoes();
    throw falha;
  }
  completarListas().catch(() => undefined);
}

/** Answers false when the server hasn't decided. Then the device decides. */
async function entrarOnline(
  nome: string,
  senha: string,
  conhecido: Usuarios | null,
  sessao: object,
): Promise<boolean> {
  const pedido = { umaVez: true, timeout: conhecido ? PRAZO_MS : undefined };
  // Behind a proxy that reaches only some of its servers, three answers in a row may never come.
  const depois = conhecido ? pedido : undefined;
  try {
    await getAplicUsuarios().login(nome, senha, true, { pedido, depois, conhecido, sessao });
    return true;
  } catch (falha) {
    if (!semDecisao(falha)) throw falha;
    if (!conhecido) throw faltaEm(falha) ? new Error(SEM_CONEXAO) : falha;
    return false;
  }
}

/** Brings the reference lists up to date; the first time, it opens the way into the app. */
export const carregarListas = (): Promise<void> =>
  comServidor(async () => {
    await getAplicControleSincronismo().sincronizar();
    await AuthHelper.setCreatedTables(true);
    await publicarSessao();
  });

/** The session whose lists are being completed. */
let completando: object | undefined;

/**
 * Tries until nothing is missing: without the lists nobody can choose a unit, or form a crew, and without the parameters
 * orders lack steps.
 */
export async function completarListas(): Promise<void> {
  const sessao = getAplicUsuarios().sessaoAberta();
  if (sessao === completando) return;
  completando = sessao;
  let intervalo = INTERVALO_MS;
  while (sessao && getAplicUsuarios().sessaoAberta() === sessao) {
    const conectado = await getClienteConexao().responde();
    if (conectado && (await tentar(carregarListas)) && !(await faltaAlgo())) return;
    await esperar(intervalo);
    // A server that answers but fails may need hours: it is asked less and less often.
    intervalo = conectado ? Math.min(intervalo * 2, INTERVALO_MAXIMO_MS) : INTERVALO_MS;
  }
}

/** Goes on with what was missing when the app ended. */
export async function retomarListas(): Promise<void> {
  if (await faltaAlgo()) await completarListas();
}

/** The server may have refused one list, or the parameters, and sent all else. */
const faltaAlgo = async () =>
  (await getAplicControleSincronismo().existe({ where: { erro: true } })) ||
  !(await getAplicParametros().completos());

const tentar = (passo: () => Promise<void>): Promise<boolean> =>
  passo().then(
    () => true,
    () => false,
  );
