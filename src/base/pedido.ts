import type { AxiosRequestConfig, AxiosResponse } from 'axios';

export interface Pedido extends AxiosRequestConfig {
  /** A request to a server that isn't the session's: no session headers, no renewal. */
  semSessao?: boolean;
  /** Not tried again: whoever has asked waits for the outcome, and can ask again. */
  umaVez?: boolean;
  /** Tried again after its time limit, too. Only for downloads: others wait behind all else. */
  insiste?: boolean;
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

export const ehPedidoDeToken = ({ url = '' }: Pedido): boolean => url.includes('/Autenticacao/Token');
