import { isAxiosError, type AxiosResponse } from 'axios';

import { ehPedidoDeToken, type Envelope } from './pedido';

/** A proxy without its server, or a network that wants a sign-in of its own. */
const RESPONDE_OUTRO = [502, 503, 504, 511];
/** Whoever is too busy for a request, or tired of waiting for it, hasn't looked at it. */
const OCUPADO = [408, 429];
/** A firewall or a busy proxy, which may give a reason of its own. Or the application itself. */
const TALVEZ_OUTRO = [403, 404, 405, ...OCUPADO];

export const NAO_ENCONTRADO = 'Endereço não encontrado';
const RECUSADO = 'O servidor recusou o pedido.';
const SEM_INTERNET = 'Verifique sua conexão com a internet';

type Resposta = AxiosResponse<Envelope | undefined>;

/** A failed request. It is judged once; everybody else goes by what is written here. */
export interface FalhaDePedido extends Error {
  /** What was missing. The request may go through later, as it is; without this, it is at fault itself. */
  falta?: 'servidor' | 'sessao';
  /** Of the answer. Without one nothing has answered. */
  status?: number;
  /** It has waited out its time limit: whoever stands behind it has waited, too. */
  prazoVencido?: boolean;
  /** Why the application lets nobody in. */
  motivo?: Envelope;
  /** Trying again can't mend it. */
  disableRetry?: boolean;
}

export const faltaEm = (falha: unknown): FalhaDePedido['falta'] => (falha as FalhaDePedido).falta;

/** Whether the server has decided against the request. It would do so again. */
export const foiRecusado = (falha: unknown): boolean =>
  Boolean((falha as FalhaDePedido).status) && !faltaEm(falha);

/** Whether nobody has decided on the request. An application in trouble, or too busy, hasn't, either. */
export function semDecisao(falha: unknown): boolean {
  const { falta, status = 0, motivo, disableRetry } = falha as FalhaDePedido;
  return Boolean(falta || status >= 500 || OCUPADO.includes(status)) && !motivo && !disableRetry;
}

/** Whether it says only that server, connection or session was missing, or the application in trouble. */
export const ehPassageira = (falha: unknown): boolean => Boolean(faltaEm(falha)) || semDecisao(falha);

export const falhaDePedido = (mensagem: string, marcas: Partial<FalhaDePedido>): FalhaDePedido =>
  Object.assign(new Error(mensagem), marcas);

export const tokenRecusado = (falha: unknown): boolean =>
  isAxiosError(falha) && falha.response?.status === 401;

/**
 * Whether something else has answered in the server's place. The application always says something: `success`, a
 * message, or why nobody may sign in. Only a refused token may come without a word.
 */
function respondeuOutro({ status, data }: Resposta): boolean {
  if (RESPONDE_OUTRO.includes(status)) return true;
  const { success, message, error, errorDescription } = data || {};
  if (success !== undefined) return false;
  if (!message && !error && !errorDescription) return status !== 401;
  return status >= 500 || (TALVEZ_OUTRO.includes(status) && !errorDescription);
}

/**
 * Why the application lets nobody in. One in trouble gives no reason that counts, and a gateway "Bad Request". One that is
 * too busy refuses everybody: only a reason of its own is meant for the user.
 */
function motivoEm({ status, data, config }: Resposta): Envelope | undefined {
  if (!ehPedidoDeToken(config) || status >= 500) return undefined;
  const { success, error, errorDescription } = data || {};
  const recusou = success === false && !OCUPADO.includes(status);
  return recusou || errorDescription || /^[a-z_]+$/.test(error || '') ? data : undefined;
}

function textoDe({ data, status }: Resposta): string {
  if (data?.message) return data.message;
  return status === 404 ? NAO_ENCONTRADO : `O servidor respondeu com o erro ${status}.`;
}

/** What a failure means, for the request itself and for others, and what the crew reads of it. */
export function julgar(falha: FalhaDePedido): Partial<FalhaDePedido> {
  const { disableRetry, prazoVencido } = falha;
  if (disableRetry) return { falta: 'sessao' };
  if (!isAxiosError<Envelope | undefined>(falha)) return {};
  const { response } = falha;
  if (!response) return { falta: 'servidor', message: prazoVencido ? SEM_INTERNET : NAO_ENCONTRADO };
  const message = textoDe(response);
  if (respondeuOutro(response)) return { falta: 'servidor', message };
  return { falta: tokenRecusado(falha) ? 'sessao' : undefined, message, motivo: motivoEm(response) };
}

/** Networks that want a sign-in of their own answer in the server's place, with a page and a success status. */
export function recusaEm(corpo: unknown): FalhaDePedido | undefined {
  const status = 200;
  if (typeof corpo === 'string' && corpo.trim()) {
    return falhaDePedido(NAO_ENCONTRADO, { falta: 'servidor', status });
  }
  const { success, message } = (corpo || {}) as Envelope;
  return success === false ? falhaDePedido(message || RECUSADO, { status }) : undefined;
}
