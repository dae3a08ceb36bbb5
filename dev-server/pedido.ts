import type { Estado, Sessao } from './estado';

export interface Pedido {
  metodo: string;
  caminho: string;
  consulta: URLSearchParams;
  cabecalhos: Record<string, string | undefined>;
  /** JSON as the client sent it; any other kind of body as text with one letter for each byte. */
  corpo: unknown;
  /** Of the token that came with the request. */
  sessao?: Sessao;
}

export type Rota = (pedido: Pedido, estado: Estado) => unknown;

/** Keyed by method and path: 'GET /v1/Equipes'. */
export type Rotas = Record<string, Rota>;

/** A refusal with a text for the user, in the reply envelope. */
export class Recusa extends Error {
  constructor(
    texto: string,
    readonly status = 200,
  ) {
    super(texto);
  }
}

/** A reply that does not come in the envelope. */
export class Resposta {
  constructor(
    readonly status: number,
    readonly tipo: string,
    readonly corpo: string,
  ) {}
}

export const unidadeDoPedido = (pedido: Pedido) => Number(pedido.cabecalhos['qovauth-unidademovel'] ?? 0);
