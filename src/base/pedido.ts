import type { AxiosRequestConfig } from 'axios';

export interface Pedido extends AxiosRequestConfig {
  /** A request to a server that isn't the session's: no session headers, no renewal. */
  semSessao?: boolean;
}

export const ehPedidoDeToken = ({ url = '' }: Pedido): boolean => url.includes('/Autenticacao/Token');
