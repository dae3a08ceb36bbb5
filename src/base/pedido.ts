import type { AxiosRequestConfig, AxiosResponse } from 'axios';

export interface Pedido extends AxiosRequestConfig {
  /** A request to a server that isn't the session's: no session headers, no renewal. */
  semSessao?: boolean;
  /** Not tried again: whoever has asked waits for the outcome, and can ask again. */
  umaVez?: boolean;
  /** Not tried again after its time limit: other requests wait for it, and the caller asks again later. */
  umPrazo?: boolean;
  /** Once sent, it isn't cut off by a change to another server: what this one has taken note of must be known here. */
  ateOFim?: boolean;
}

/** What the back office wraps its replies in. */
export interface Envelope {
  success?: boolean;
  message?: string;
  content?: unknown;
  error?: string;
  errorDescription?: string;
}

export type Envio = (pedido: Pedido) => Promise<AxiosResponse<Envelope | undefined>>;

/** One layer around the sending of a request. */
export type Passo = (proximo: Envio) => Envio;

/** A failed request. The transport judges it once; everybody else goes by what it has written here. */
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

/** Whether nobody has decided on the request. An application in trouble hasn't, either. */
export function semDecisao(falha: unknown): boolean {
  const { falta, status = 0, motivo, disableRetry } = falha as FalhaDePedido;
  return Boolean(falta || status >= 500) && !motivo && !disableRetry;
}

export const falhaDePedido = (mensagem: string, marcas: Partial<FalhaDePedido>): FalhaDePedido =>
  Object.assign(new Error(mensagem), marcas);

export const ehPedidoDeToken = ({ url = '' }: Pedido): boolean => url.includes('/Autenticacao/Token');
