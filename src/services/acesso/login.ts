import { getClienteConexao } from '@/base/clienteConexao';
import { esperar } from '@/base/espera';
import { AuthHelper } from '@/base/sessao';
import { publicarSessao } from '@/estado/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';

import { getAplicUsuarios } from './usuarios';

const INTERVALO_MS = 10_000;
const INTERVALO_MAXIMO_MS = 30 * 60_000;

/** Signs in online or, without a connection, against the last logins of this device. */
export async function entrar(nome: string, senha: string): Promise<void> {
  const usuarios = getAplicUsuarios();
  const conectado = await getClienteConexao().conectado();
  // Where nobody has signed in yet only the server can tell.
  const online = conectado || !(await usuarios.existe());
  try {
    if (online) await usuarios.login(nome, senha, true);
    else await usuarios.loginOffline(nome, senha);
  } catch (falha) {
    await AuthHelper.logoff();
    await usuarios.encerrarSessoes();
    throw falha;
  }
  // On a device that holds its lists already the crew goes on meanwhile, so a failure can wait for the next run.
  (online ? carregarListas() : completarListas()).catch(() => undefined);
}

/** Brings the reference lists up to date; the first time, it opens the way into the app. */
export async function carregarListas(): Promise<void> {
  await getAplicControleSincronismo().sincronizar();
  await AuthHelper.setCreatedTables(true);
  await publicarSessao();
}

/** An offline login may have come before the first lists: without them nobody can choose a unit, or form a crew. */
async function completarListas(): Promise<void> {
  const sessao = getAplicUsuarios().sessaoAberta();
  let intervalo = INTERVALO_MS;
  while (sessao && getAplicUsuarios().sessaoAberta() === sessao) {
    const conectado = await getClienteConexao().conectado();
    if (conectado && (await tentar(carregarListas))) return;
    await esperar(intervalo);
    // What a server that is there can't mend at once may take it all day.
    intervalo = conectado ? Math.min(intervalo * 2, INTERVALO_MAXIMO_MS) : INTERVALO_MS;
  }
}

const tentar = (passo: () => Promise<void>): Promise<boolean> =>
  passo().then(
    () => true,
    () => false,
  );
