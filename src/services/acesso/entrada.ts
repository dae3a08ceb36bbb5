import { getClienteConexao } from '@/base/clienteConexao';
import { AuthHelper } from '@/base/sessao';
import { publicarSessao } from '@/estado/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';

import { conferirSenha } from './senhas';
import { getAplicUsuarios } from './usuarios';

const RECUSADO = 'Usuário ou senha inválidos';

/** Signs in online or, without a connection, against the last logins of this device. */
export async function entrar(nome: string, senha: string): Promise<void> {
  const conectado = await getClienteConexao().conectado();
  if (!conectado && !(await conferirUltimosLogins(nome, senha))) throw new Error(RECUSADO);
  try {
    if (conectado) await getAplicUsuarios().login(nome, senha, true);
    else await getAplicUsuarios().loginOffline(nome, senha);
    await AuthHelper.setUltimoUsuario(nome);
    await AuthHelper.setUltimaSenha(senha);
    if (!conectado) await AuthHelper.setCreatedTables(true);
    await publicarSessao();
  } catch (falha) {
    await AuthHelper.logoff();
    await getAplicUsuarios().encerrarSessoes();
    throw falha;
  }
  // On a device that holds its lists already the crew goes on meanwhile, so a failure can wait for the next run.
  if (conectado) carregarListas().catch(() => undefined);
}

/** The same hash stands once for every session of its user: it is checked once. */
async function conferirUltimosLogins(nome: string, senha: string): Promise<boolean> {
  const logins = await getAplicUsuarios().recuperarUltimosLogins();
  const hashes = new Set(logins.filter(l => l.usuario === nome).map(l => l.senha));
  for (const hash of hashes) if (await conferirSenha(senha, hash)) return true;
  return false;
}

/** Brings the reference lists up to date; the first time, it opens the way into the app. */
export async function carregarListas(): Promise<void> {
  await getAplicControleSincronismo().sincronizar();
  await AuthHelper.setCreatedTables(true);
  await publicarSessao();
}
