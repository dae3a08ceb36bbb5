import { create, isAxiosError, isCancel, type AxiosError, type AxiosResponse } from 'axios';

import { emDesenvolvimento } from '@/platform/configuracao';
import { iniciarMedida } from '@/platform/desempenho';
import { registrarErro } from '@/platform/relatorioErros';

import { applyAutenticacaoQovalt, tokenRecusado } from './autorizacao';
import { converterChaves } from './camelCase';
import { esperar } from './espera';
import { registrarFalhaServidor } from './logServidor';
import {
  ehPedidoDeToken,
  SemServidor,
  type Envelope,
  type Envio,
  type FalhaSemRepeticao,
  type Passo,
  type Pedido,
} from './pedido';
import { AuthHelper } from './sessao';

const STATUS = {
  SERVICE_UNAVAILABLE: 503,
  GATEWAY_TIMEOUT: 504,
  NETWORK_READ_TIMEOUT: 598,
  NETWORK_CONNECT_TIMEOUT: 599,
  NOT_FOUND: 404,
  REQUEST_TIMEOUT: 408,
};

/** A proxy without its server, or a network that wants a sign-in of its own. */
const RESPONDE_OUTRO = [502, 503, 504, 511];
/** A proxy that is busy, or a web server whose application doesn't run. The server itself may answer so, too. */
const TALVEZ_OUTRO = [404, 408, 429];

const MAXIMO_REPETICOES = 10;
const NAO_ENCONTRADO = 'Endereço não encontrado';
const RECUSADO = 'O servidor recusou o pedido.';
const OUTRO_SERVIDOR = 'O endereço do servidor mudou.';
const SEM_INTERNET = 'Verifique sua conexão com a internet';
const CAMINHO_CONFIGURACAO = 'RecuperarConfiguracoesSistema';

/** Whether the server isn't there to decide: trying again may help. */
const estaFora = (status: number) => Object.values(STATUS).includes(status);

/** Whether something else has answered in the server's place. The server itself always sends `success`. */
const respondeuOutro = ({ status, data }: AxiosResponse<Envelope | undefined>) =>
  RESPONDE_OUTRO.includes(status) ||
  ((status >= 500 || TALVEZ_OUTRO.includes(status)) && data?.success === undefined);

/** What the server gives as its reason for refusing a request. A proxy or a server in trouble gives none. */
export const motivoDaRecusa = (falha: unknown): Envelope | undefined => {
  const resposta = isAxiosError<Envelope>(falha) ? falha.response : undefined;
  return resposta && resposta.status < 500 && !respondeuOutro(resposta) ? resposta.data : undefined;
};

/** What a failure says of the requests that would follow. */
export function origemDaFalha(falha: unknown): 'sessao' | 'semResposta' | 'foraDoAr' | 'pedido' {
  if ((falha as FalhaSemRepeticao).disableRetry) return 'sessao';
  if (falha instanceof SemServidor) return 'foraDoAr';
  if (!isAxiosError<Envelope>(falha)) return 'pedido';
  const { response, config } = falha;
  if (!response) return 'semResposta';
  if (tokenRecusado(falha) && !config?.headers.Authorization) return 'sessao';
  return respondeuOutro(response) ? 'foraDoAr' : 'pedido';
}

/** Whether the request itself is at fault. Otherwise it may go through later, as it is. */
export const foiRecusado = (falha: unknown): boolean =>
  origemDaFalha(falha) === 'pedido' && !tokenRecusado(falha);

/** Whether the server itself didn't answer: nothing did, or something else in its place. */
export const ficouSemServidor = (falha: unknown): boolean =>
  ['semResposta', 'foraDoAr'].includes(origemDaFalha(falha));

const transporte = create({ timeout: 60_000 });

/** Whether anything answers at this address, whatever it says. */
export const algoResponde = (endereco: string, timeout: number, signal: AbortSignal): Promise<boolean> =>
  transporte.head(endereco, { timeout, signal, validateStatus: () => true }).then(
    () => true,
    () => false,
  );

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
    if (usuario) medida.atributo('usuario', String(usuario));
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

/** What failed without a reply once the limit of its request had passed. */
const semRespostaNoPrazo = new WeakSet<object>();

const applyRetryRequest: Passo = proximo => async pedido => {
  for (let repeticao = 1; ; repeticao++) {
    try {
      return await proximo(pedido);
    } catch (falha) {
      const basta = pedido.umaVez || (pedido.umPrazo && semRespostaNoPrazo.has(falha as Error));
      if (basta || repeticao > MAXIMO_REPETICOES || !valeRepetir(falha)) throw falha;
      await esperar(repeticao * 1000);
    }
  }
};

function valeRepetir(falha: unknown): boolean {
  if ((falha as FalhaSemRepeticao).disableRetry || !isAxiosError<Envelope>(falha)) return false;
  const { response } = falha;
  // A malformed address is refused before anything is sent.
  if (!response) return falha.code !== 'ERR_BAD_REQUEST';
  if (estaFora(response.status)) return true;
  return response.data?.error !== 'invalid_grant' && response.data?.success !== false;
}

const applyErrorHandler: Passo = proximo => async pedido => {
  let resposta: AxiosResponse<Envelope | undefined>;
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
  const recusa = recusaEm(resposta.data);
  if (!recusa) return resposta;
  registrarFalhaServidor(pedido, recusa.message);
  throw recusa;
};

/** Networks that want a sign-in of their own answer in the server's place, with a page and a success status. */
function recusaEm(corpo: unknown): Error | undefined {
  if (typeof corpo === 'string' && corpo.trim()) return new SemServidor(NAO_ENCONTRADO);
  const { success, message } = (corpo || {}) as Envelope;
  return success === false ? new Error(message || RECUSADO) : undefined;
}

function mensagemDaFalha(falha: AxiosError<Envelope>): string {
  if (!falha.response) return semRespostaNoPrazo.has(falha) ? SEM_INTERNET : NAO_ENCONTRADO;
  const { data, status } = falha.response;
  if (data?.message) return data.message;
  return status === STATUS.NOT_FOUND ? NAO_ENCONTRADO : `O servidor respondeu com o erro ${status}.`;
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

/**
 * A phone calls the limit of the request a plain failure, and a connection that it can't make a time-out. So the time
 * that has passed decides.
 */
async function transportar({ semSessao: _, umaVez: __, umPrazo: ___, ...pedido }: Pedido) {
  const inicio = performance.now();
  try {
    return await transporte.request<Envelope | undefined>(pedido);
  } catch (falha) {
    if (isCancel(falha)) throw Object.assign(new Error(OUTRO_SERVIDOR), { disableRetry: true });
    // An address that can't be read fails before there is a request.
    if (!isAxiosError(falha)) throw new SemServidor(NAO_ENCONTRADO);
    const prazo = falha.config?.timeout ?? Infinity;
    if (!falha.response && performance.now() - inicio >= prazo) semRespostaNoPrazo.add(falha);
    throw falha;
  }
}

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

export const enviarPedido: Envio = passos.reduceRight<Envio>((proximo, passo) => passo(proximo), transportar);
