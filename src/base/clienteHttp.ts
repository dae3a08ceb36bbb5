import { create, isAxiosError, type AxiosError, type AxiosResponse } from 'axios';

import { emDesenvolvimento } from '@/platform/configuracao';
import { iniciarMedida } from '@/platform/desempenho';
import { registrarErro } from '@/platform/relatorioErros';

import { converterChaves } from './camelCase';
import { esperar } from './espera';
import { registrarFalhaServidor } from './logServidor';
import { ehPedidoDeToken, type Pedido } from './pedido';
import { AuthHelper } from './sessao';

type Resposta = AxiosResponse<Envelope | undefined>;
type Envio = (pedido: Pedido) => Promise<Resposta>;
type Passo = (proximo: Envio) => Envio;

interface Envelope {
  success?: boolean;
  message?: string;
  content?: unknown;
  error?: string;
  errorDescription?: string;
}

const STATUS = {
  SERVICE_UNAVAILABLE: 503,
  GATEWAY_TIMEOUT: 504,
  NETWORK_READ_TIMEOUT: 598,
  NETWORK_CONNECT_TIMEOUT: 599,
  NOT_FOUND: 404,
  REQUEST_TIMEOUT: 408,
};

const MAXIMO_REPETICOES = 10;
const TEMPO_ESGOTADO = ['ECONNABORTED', 'ETIMEDOUT'];
const NAO_ENCONTRADO = 'Endereço não encontrado';
const SEM_INTERNET = 'Verifique sua conexão com a internet';
const CAMINHO_CONFIGURACAO = 'RecuperarConfiguracoesSistema';

/** A failure that trying again can't mend. */
interface FalhaSemRepeticao extends Error {
  disableRetry?: boolean;
}

/** Whether the server doesn't take the request's token. The next request gets another one. */
export const tokenRecusado = (falha: unknown): boolean =>
  isAxiosError(falha) && falha.response?.status === 401;

/** Why the token endpoint has refused somebody. */
export const descricaoDaRecusa = (falha: unknown): string | undefined =>
  isAxiosError<Envelope>(falha) ? falha.response?.data?.errorDescription : undefined;

/** Whether every other request would fail, too: the server is silent, or the session is over. */
export function falhaGeral(falha: unknown): boolean {
  if ((falha as FalhaSemRepeticao).disableRetry) return true;
  if (!isAxiosError(falha)) return false;
  return !falha.response || (tokenRecusado(falha) && !falha.config?.headers.Authorization);
}

const transporte = create({ timeout: 60_000 });

const applyCamelCaseConverter: Passo = proximo => async pedido => {
  try {
    const resposta = await proximo(pedido);
    return { ...resposta, data: converterChaves(resposta.data) as Envelope };
  } catch (falha) {
    if (isAxiosError(falha) && falha.response) falha.response.data = converterChaves(falha.response.data);
    throw falha;
  }
};

const disableCache: Passo = proximo => pedido => {
  const { url, method } = pedido;
  if (method?.toUpperCase() !== 'GET' || !url || url.includes('dtc=')) return proximo(pedido);
  return proximo({ ...pedido, url: `${url}${url.includes('?') ? '&' : '?'}dtc=${Date.now()}` });
};

const applyPerfMonitor: Passo = proximo => async pedido => {
  const medida = await medir(pedido);
  try {
    const resposta = await proximo(pedido);
    medida?.(resposta.status, String(resposta.headers['content-type'] ?? ''));
    return resposta;
  } catch (falha) {
    const resposta = isAxiosError(falha) ? falha.response : undefined;
    medida?.(resposta?.status ?? 400, String(resposta?.headers['content-type'] ?? 'text/html;'));
    throw falha;
  }
};

/** The monitor must never change the outcome of a request. */
async function medir({ url = '', method = '' }: Pedido) {
  try {
    const [caminho] = url.split('?');
    const medida = iniciarMedida(caminho, method.toUpperCase());
    const usuario = await AuthHelper.getCodigoUsuario();
    const identificacao = await AuthHelper.getUltimaIdentificacao();
    if (usuario) medida.atributo('usuario', String(usuario));
    if (identificacao) medida.atributo('ident', identificacao);
    return (status: number, tipo: string) => {
      try {
        medida.parar(status, tipo);
      } catch (erro) {
        registrarErro(new Error((erro as Error).message));
      }
    };
  } catch (erro) {
    registrarErro(new Error((erro as Error).message));
    return undefined;
  }
}

const applyAutenticacaoQovalt: Passo = proximo => async pedido => {
  if (pedido.semSessao) return proximo(pedido);
  const empresa = await AuthHelper.getCodigoEmpresa();
  const filial = await AuthHelper.getCodigoFilial();
  const autorizado = ehPedidoDeToken(pedido) ? await AuthHelper.isTokenValido() : await garantirToken();
  const headers = {
    ...pedido.headers,
    ...(empresa ? { 'QovAuth-Empresa': String(empresa) } : {}),
    ...(filial ? { 'QovAuth-Filial': String(filial) } : {}),
    ...(autorizado ? { Authorization: await AuthHelper.getBearerAuthToken() } : {}),
  };
  try {
    return await proximo({ ...pedido, headers });
  } catch (falha) {
    if (isAxiosError(falha) && falha.response?.status === 401) await vencerToken(headers.Authorization);
    throw falha;
  }
};

/** The device's clock may have been set back: when the server refuses a token, the next request renews it. */
async function vencerToken(recusado: unknown): Promise<void> {
  const atual = sessao?.atual();
  // A login or a renewal under way keeps the token that it has just got: its requests can't wait for another.
  if (!atual || renovacoes.has(atual)) return;
  if (recusado === (await AuthHelper.getBearerAuthToken())) await AuthHelper.setValidadeToken(0);
}

interface Sessao {
  /** Stands for the session that is open on this device, if any. */
  atual(): object | undefined;
  /** A renewal that fails has ended the session. */
  renovar(): Promise<void>;
}

let sessao: Sessao | undefined;

/** The renewals under way. One that outlives its session must not hold up the next. */
const renovacoes = new Map<object, Promise<void>>();

/** The login service hands itself in: it needs this stack, and the stack needs it. */
export const usarSessao = (nova: Sessao) => {
  sessao = nova;
};

async function garantirToken(): Promise<boolean> {
  if (await AuthHelper.isTokenValido()) return true;
  const atual = sessao?.atual();
  if (!sessao || !atual) return false;
  const renovacao = renovacoes.get(atual) ?? renovar(sessao).finally(() => renovacoes.delete(atual));
  renovacoes.set(atual, renovacao);
  await renovacao;
  return true;
}

async function renovar(daSessao: Sessao): Promise<void> {
  try {
    await daSessao.renovar();
  } catch (erro) {
    const falha = erro as FalhaSemRepeticao;
    registrarErro(new Error(falha.message));
    falha.disableRetry = true;
    throw falha;
  }
}

const applyRetryRequest: Passo = proximo => async pedido => {
  for (let repeticao = 1; ; repeticao++) {
    try {
      return await proximo(pedido);
    } catch (falha) {
      if (repeticao > MAXIMO_REPETICOES || !valeRepetir(falha)) throw falha;
      await esperar(repeticao * 1000);
    }
  }
};

function valeRepetir(falha: unknown): boolean {
  if ((falha as FalhaSemRepeticao).disableRetry || !isAxiosError<Envelope>(falha)) return false;
  const { response } = falha;
  // A malformed address is refused before anything is sent.
  if (!response) return falha.code !== 'ERR_BAD_REQUEST';
  if (Object.values(STATUS).includes(response.status)) return true;
  return response.data?.error !== 'invalid_grant' && response.data?.success !== false;
}

const applyErrorHandler: Passo = proximo => async pedido => {
  let resposta: Resposta;
  try {
    resposta = await proximo(pedido);
  } catch (falha) {
    if (isAxiosError<Envelope>(falha)) {
      falha.message = mensagemDaFalha(falha);
      // A failed renewal brings the token request's own failure, which is already in the log.
      if (!(falha as FalhaSemRepeticao).disableRetry) registrarFalhaServidor(pedido, falha.message);
    }
    throw falha;
  }
  const mensagem = recusaEm(resposta.data);
  if (mensagem === undefined) return resposta;
  registrarFalhaServidor(pedido, mensagem);
  throw new Error(mensagem);
};

/** Networks that want a sign-in of their own answer in the server's place, with a page and a success status. */
function recusaEm(corpo: unknown): string | undefined {
  if (typeof corpo === 'string' && corpo.trim()) return NAO_ENCONTRADO;
  const { success, message } = (corpo || {}) as Envelope;
  return success === false ? (message ?? '') : undefined;
}

function mensagemDaFalha({ response, code = '', message }: AxiosError<Envelope>): string {
  if (!response) return TEMPO_ESGOTADO.includes(code) ? SEM_INTERNET : NAO_ENCONTRADO;
  return response.data?.message || (response.status === STATUS.NOT_FOUND ? NAO_ENCONTRADO : message);
}

/** Lines for the developer's console, without what only the server and the credential store may know. */
const applyRequestLogger: Passo = proximo => async pedido => {
  const linha = (tipo: string, estado: string, dados: unknown) => {
    const { method = '', url = '', params, headers } = pedido;
    const visiveis = { ...headers, ...(headers?.Authorization ? { Authorization: '***' } : {}) };
    const corpo =
      ehPedidoDeToken(pedido) || (tipo !== 'Request' && url.includes(CAMINHO_CONFIGURACAO)) ? '***' : dados;
    console.debug(
      `${new Date().toLocaleTimeString('pt-BR')} [${tipo}] => ${method.toUpperCase()} / ${url}${estado}\n` +
        `[Params]: ${JSON.stringify(params)}\n[Headers]: ${JSON.stringify(visiveis)}\n[Data]: ${JSON.stringify(corpo)}`,
    );
  };
  linha('Request', '', pedido.data);
  try {
    const resposta = await proximo(pedido);
    linha('Response', ` (${resposta.status} ${resposta.statusText})`, resposta.data);
    return resposta;
  } catch (falha) {
    const resposta = isAxiosError(falha) ? falha.response : undefined;
    linha('Error', ` (${resposta?.status} ${resposta?.statusText})`, resposta?.data);
    throw falha;
  }
};

/** From the outside in: what stands later runs closer to the wire. */
const passos: Passo[] = [
  disableCache,
  applyErrorHandler,
  applyRetryRequest,
  applyAutenticacaoQovalt,
  ...(emDesenvolvimento && process.env.NODE_ENV !== 'test' ? [applyRequestLogger] : []),
  applyPerfMonitor,
  applyCamelCaseConverter,
];

export const enviarPedido: Envio = passos.reduceRight<Envio>(
  (proximo, passo) => passo(proximo),
  ({ semSessao: _, ...pedido }) => transporte.request(pedido),
);
