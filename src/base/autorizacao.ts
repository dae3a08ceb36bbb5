import { isAxiosError } from 'axios';

import { emRede } from '@/platform/rede';
import { registrarErro } from '@/platform/relatorioErros';

import { ehPassageira, tokenRecusado, type FalhaDePedido } from './falhaDePedido';
import { ehPedidoDeToken, type Passo, type Pedido } from './pedido';
import { AuthHelper } from './sessao';

interface Sessao {
  /** Stands for the session that is open on this device, if any. */
  atual(): object | undefined;
  /** Gets another token, and signs out whom the server refuses. */
  renovar(): Promise<void>;
}

let sessao: Sessao | undefined;

/** The renewals under way. One that outlives its session must not hold up the next. */
const renovacoes = new Map<object, Promise<void>>();

/**
 * For each path, the first token that it refused, until it accepts one. If a new token is refused, too, no third one
 * is asked for.
 */
const recusas = new Map<string, unknown>();

/** The login service hands itself in: it needs the HTTP client, and the client needs it. */
export const usarSessao = (nova: Sessao) => {
  sessao = nova;
};

/** The requests of a login. A renewal may be waiting for them, so they must not wait for it. */
const ehDoLogin = (pedido: Pedido) => ehPedidoDeToken(pedido) || Boolean(pedido.headers?.Authorization);

/** Sends a request in the name of the session. With a token that the server refuses it gets a second chance. */
export const applyAutenticacaoQovalt: Passo = proximo => async pedido => {
  if (pedido.semSessao) return proximo(pedido);
  const [caminho] = (pedido.url ?? '').split('?');
  const enviar = async () => {
    const resposta = await proximo({ ...pedido, headers: await cabecalhos(pedido) });
    recusas.delete(caminho);
    return resposta;
  };
  try {
    return await enviar();
  } catch (falha) {
    if (ehDoLogin(pedido) || !(await valeOutroToken(falha, caminho))) throw falha;
    return enviar();
  }
};

async function cabecalhos(pedido: Pedido): Promise<Pedido['headers']> {
  const empresa = await AuthHelper.getCodigoEmpresa();
  const filial = await AuthHelper.getCodigoFilial();
  const autorizado = !ehDoLogin(pedido) && (await garantirToken());
  return {
    ...(empresa ? { 'QovAuth-Empresa': String(empresa) } : {}),
    ...(filial ? { 'QovAuth-Filial': String(filial) } : {}),
    ...(autorizado ? { Authorization: await AuthHelper.getBearerAuthToken() } : {}),
    ...pedido.headers,
  };
}

/** Whether there is a token to send, renewed where it has to be. */
async function garantirToken(): Promise<boolean> {
  if (await AuthHelper.isTokenValido()) return true;
  const atual = sessao?.atual();
  if (!sessao || !atual) return false;
  // The renewal would go on trying for a minute. The request itself fails as soon as its caller wants it to.
  if (!(await emRede().catch(() => true))) return false;
  const renovacao = renovacoes.get(atual) ?? renovar(sessao).finally(() => renovacoes.delete(atual));
  renovacoes.set(atual, renovacao);
  await renovacao;
  return true;
}

async function renovar(daSessao: Sessao): Promise<void> {
  try {
    await daSessao.renovar();
  } catch (erro) {
    const falha = erro as FalhaDePedido;
    if (!ehPassageira(falha)) registrarErro(new Error(falha.message));
    falha.disableRetry = true;
    throw falha;
  }
}

/** A server that has started anew, or a device whose clock was set back, needs another token before its time. */
async function valeOutroToken(falha: unknown, caminho: string): Promise<boolean> {
  const atual = sessao?.atual();
  if (!isAxiosError(falha) || !tokenRecusado(falha) || !atual) return false;
  const recusado = falha.config?.headers.Authorization;
  if (recusas.has(caminho) && recusas.get(caminho) !== recusado) return false;
  if (recusado === (await AuthHelper.getBearerAuthToken()) && (await AuthHelper.isTokenValido())) {
    if (renovacoes.has(atual)) return false;
    await AuthHelper.setValidadeToken(0);
  }
  recusas.set(caminho, recusado);
  return true;
}
