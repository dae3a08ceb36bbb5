import * as http from '@/base/clienteHttp';
import { falhaDePedido } from '@/base/falhaDePedido';
import { AuthHelper, SistemaHelper } from '@/base/sessao';
import { getAplicControleSincronismo } from '@/listas/controleSincronismo';
import { getAplicParametros } from '@/listas/parametros';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { entrar } from '@/services/acesso/login';
import { usuarios } from '@dev/dados/usuarios';
import { iniciarServidor, type Servidor } from '@dev/servidor';

export const [JOANA, CARLOS] = usuarios;

/** A stand-in back office with this device configured for it. */
export async function abrirServidor(): Promise<Servidor> {
  const servidor = await iniciarServidor();
  await getAplicConfigCentralSolicitacoes().configurar(servidor.url, 1, 1);
  return servidor;
}

/** Signing in also starts the refresh of the lists, which nobody waits for: left out, it would outlive the test. */
export function entrarComo({ usuario, senha }: typeof JOANA): Promise<void> {
  getAplicControleSincronismo().sincronizar = async () => undefined;
  getAplicParametros().completos = async () => true;
  return entrar(usuario, senha);
}

/** A session without the login and the requests that follow it, for tests that count what reaches the server. */
export async function abrirSessao({ url, estado }: Servidor, unidadeMovel: number): Promise<void> {
  estado.sessoes.set('sessao', { usuario: 1, expira: Infinity });
  await SistemaHelper.setApiZelto(url);
  await AuthHelper.setUm(unidadeMovel);
  await AuthHelper.setAuthToken('sessao');
  await AuthHelper.setValidadeToken(3600);
}

/** Lets the waits between two attempts pass at once, and tells how long they would have been. */
export function semEsperas(): number[] {
  const original = globalThis.setTimeout;
  const esperas: number[] = [];
  jest.spyOn(globalThis, 'setTimeout').mockImplementation(((fazer: () => void, ms = 0) => {
    if (ms % 1000 || ms === 0 || ms > 10_000) return original(fazer, ms);
    esperas.push(ms);
    return original(fazer, 0);
  }) as typeof setTimeout);
  return esperas;
}

/** Silence costs each attempt no more than this. */
export function comPrazo(timeout: number): void {
  const { enviarPedido } = http;
  jest.spyOn(http, 'enviarPedido').mockImplementation(pedido => enviarPedido({ ...pedido, timeout }));
}

/** What a request fails with that has waited out its time limit. */
export const semResposta = () => falhaDePedido('Sem resposta', { falta: 'servidor', prazoVencido: true });

/** Resolves with the first request to the path, which then gets the fault. */
export const chegada = (servidor: Servidor, caminho: string, falha: object) =>
  new Promise<void>(chegou => {
    servidor.falhas.push({ caminho, ...falha, quando: () => Boolean(chegou()) || true });
  });
