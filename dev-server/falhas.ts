import type { Pedido } from './pedido';

/** What goes wrong for the requests to one path, until it is taken off `falhas` again. */
export interface Falha {
  /** The path as the app asks for it, without the query: '/v1/Equipes'. Without it: every path. */
  caminho?: string;
  /** Only for requests that fulfil this, for instance by their body. */
  quando?: (pedido: Pedido) => boolean;
  /** How many requests it strikes; without it, all. */
  vezes?: number;

  /** Refuse with this text for the user. */
  recusa?: string;
  /** HTTP status of the refusal; 200 when absent. */
  status?: number;
  /** Answer with a page, as a network does that wants a sign-in of its own. */
  pagina?: boolean;
  /** Answer after so many milliseconds. */
  demora?: number;
  /** Neither process the request nor answer it. */
  semResposta?: boolean;
  /** Cut the connection once the request has been processed. */
  corte?: boolean;
  /** Leave this key out of every object of the reply. */
  semChave?: string;
}

const atinge = (falha: Falha, pedido: Pedido) =>
  (falha.caminho === undefined || normalizar(falha.caminho) === pedido.caminho) &&
  falha.vezes !== 0 &&
  (falha.quando?.(pedido) ?? true);

export function falhaPara(pedido: Pedido, falhas: Falha[]): Falha {
  const falha = falhas.find(f => atinge(f, pedido));
  if (falha?.vezes) falha.vezes--;
  return falha ?? {};
}

export const normalizar = (caminho: string) => '/' + caminho.split('/').filter(Boolean).join('/');

export function semChave(conteudo: unknown, chave?: string): unknown {
  return JSON.parse(JSON.stringify(conteudo, (nome, valor) => (nome === chave ? undefined : valor)));
}
