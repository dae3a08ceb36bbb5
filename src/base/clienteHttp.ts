import { create, isAxiosError, isCancel, type AxiosResponse } from 'axios';

import { emSegundoPlano } from '@/platform/atividade';
import { emDesenvolvimento } from '@/platform/configuracao';
import { iniciarMedida } from '@/platform/desempenho';
import { registrarErro } from '@/platform/relatorioErros';

import { applyAutenticacaoQovalt } from './autorizacao';
import { converterChaves } from './camelCase';
import { esperar } from './espera';
import { falhaDePedido, julgar, NAO_ENCONTRADO, recusaEm, type FalhaDePedido } from './falhaDePedido';
import { registrarFalhaServidor } from './logServidor';
import { ehPedidoDeToken, type Envelope, type Envio, type Passo, type Pedido } from './pedido';
import { AuthHelper } from './sessao';

const STATUS = {
  SERVICE_UNAVAILABLE: 503,
  GATEWAY_TIMEOUT: 504,
  NETWORK_READ_TIMEOUT: 598,
  NETWORK_CONNECT_TIMEOUT: 599,
  NOT_FOUND: 404,
  REQUEST_TIMEOUT: 408,
};

const MAXIMO_REPETICOES = 10;
const MAXIMO_EM_SEGUNDO_PLANO = 3;
const OUTRO_SERVIDOR = 'O endereço do servidor mudou.';
const CAMINHO_CONFIGURACAO = 'RecuperarConfiguracoesSistema';

/** Whether the server isn't there to decide: trying again may help. */
const estaFora = (status: number) => Object.values(STATUS).includes(status);

const transporte = create({ timeout: 60_000 });

/** Whether anything answers at this address, whatever it says. */
export const algoResponde = (
  endereco: string,
  opcoes: Pick<Pedido, 'timeout' | 'signal'>,
): Promise<boolean> =>
  transporte.head(endereco, { ...opcoes, validateStatus: () => true }).then(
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

/**
 * In the background each pause would wake the phone: there a few attempts at once make up for a lost packet, or for a
 * proxy that reaches only some of its servers, and the next run sees to the rest. A download has no next run.
 */
const applyRetryRequest: Passo = proximo => async pedido => {
  for (let repeticao = 1; ; repeticao++) {
    try {
      return await proximo(pedido);
    } catch (falha) {
      const poupa = !pedido.insiste && emSegundoPlano();
      const maximo = poupa ? MAXIMO_EM_SEGUNDO_PLANO : MAXIMO_REPETICOES;
      if (repeticao > maximo || !valeRepetir(pedido, falha as FalhaDePedido)) throw falha;
      if (!poupa) await esperar(repeticao * 1000);
    }
  }
};

function valeRepetir({ umaVez, insiste }: Pedido, falha: FalhaDePedido): boolean {
  if (umaVez) return false;
  // Also that of a renewal.
  if (falha.prazoVencido) return Boolean(insiste);
  // A renewal has been tried again itself, but in the background not often enough for a download.
  if (falha.disableRetry && !(insiste && emSegundoPlano())) return false;
  if (!isAxiosError<Envelope>(falha)) return false;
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
  } catch (erro) {
    const falha = erro as FalhaDePedido;
    const { disableRetry, message } = Object.assign(falha, julgar(falha));
    // A failed renewal brings the token request's own failure, which is already in the log.
    if (isAxiosError(falha) && !disableRetry) registrarFalhaServidor(pedido, message);
    throw falha;
  }
  const recusa = recusaEm(resposta.data);
  if (!recusa) return resposta;
  registrarFalhaServidor(pedido, recusa.message);
  throw recusa;
};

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
async function transportar({ semSessao: _, umaVez: __, insiste: ___, ateOFim, ...pedido }: Pedido) {
  const inicio = performance.now();
  try {
    if (ateOFim && !pedido.signal?.aborted) delete pedido.signal;
    return await transporte.request<Envelope | undefined>(pedido);
  } catch (falha) {
    if (isCancel(falha)) throw falhaDePedido(OUTRO_SERVIDOR, { disableRetry: true });
    // An address that can't be read fails before there is a request.
    if (!isAxiosError(falha)) throw falhaDePedido(NAO_ENCONTRADO, { falta: 'servidor' });
    const prazo = falha.config?.timeout ?? Infinity;
    const prazoVencido = !falha.response && performance.now() - inicio >= prazo;
    throw Object.assign(falha, { prazoVencido });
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
