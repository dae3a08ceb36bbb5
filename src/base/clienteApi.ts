/*
 * Builds the requests to the back office and unwraps the replies. `get` and `post` have
 * `descrever` add the address, the abort signal and the identifying headers; the result goes
 * through `request` to `enviarPedido`, and only the reply's `content` comes back. Subclasses that
 * also need the time of the reply use `requestComHora`.
 */
import { isValid } from 'date-fns';

import { descricaoDaAtualizacao } from '@/platform/atualizacao';
import { compressao, VERSAO_API } from '@/platform/configuracao';

import { enviarPedido } from './clienteHttp';
import type { Pedido } from './pedido';
import { sinalDoServidor } from './servidor';
import { AuthHelper, SistemaHelper } from './sessao';

export interface OpcoesPedido extends Pick<Pedido, 'umaVez' | 'insiste' | 'ateOFim' | 'signal'> {
  headers?: Record<string, string>;
  params?: Record<string, unknown>;
  /** Milliseconds for each attempt, in place of the usual limit. */
  timeout?: number;
}

interface DescricaoPedido extends OpcoesPedido {
  metodo: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  baseURL: string;
  url: string;
  data?: unknown;
  semSessao?: boolean;
}

interface Resposta<T> {
  conteudo: T;
  /** The server's own time, or the device's where it tells none. */
  hora: Date;
}

/**
 * A missing header becomes the text "undefined", which is no valid date, so the device's time is
 * used.
 */
function lerHora(texto: unknown): Date {
  const hora = new Date(String(texto));
  return isValid(hora) ? hora : new Date();
}

/** The root of every client of the back office. */
export abstract class ClienteApiBase {
  /** Answers the content of the reply's envelope. */
  protected async request<T>(descricao: DescricaoPedido): Promise<T> {
    return (await this.requestComHora<T>(descricao)).conteudo;
  }

  protected async requestComHora<T>(descricao: DescricaoPedido): Promise<Resposta<T>> {
    const { metodo, headers, data, ...resto } = descricao;
    // A body of null still counts as one; only undefined goes without a content type.
    const base = {
      ...(data === undefined ? {} : { 'Content-Type': 'application/json' }),
      ...(compressao ? { 'Accept-Encoding': compressao } : {}),
    };
    // The caller's headers come last and replace these defaults.
    const resposta = await enviarPedido({ ...resto, method: metodo, data, headers: { ...base, ...headers } });
    return { conteudo: resposta.data?.content as T, hora: lerHora(resposta.headers?.date) };
  }
}

/** Talks to the configured server, in the name of the user and the mobile unit. */
export abstract class ClienteApiZelto extends ClienteApiBase {
  /**
   * Without a user the header carries the text "NaN". Headers in `opcoes` win over the three set
   * here.
   */
  protected async geraHeadersBaseZT(opcoes: OpcoesPedido = {}): Promise<OpcoesPedido> {
    const headers = {
      'QovAuth-VersaoSistema': descricaoDaAtualizacao() || VERSAO_API,
      'QovAuth-Usuario': String((await AuthHelper.getCodigoUsuario()) ?? NaN),
      'QovAuth-UnidadeMovel': String(await AuthHelper.getUm()),
      ...opcoes.headers,
    };
    return { ...opcoes, headers };
  }

  protected async get<T>(url: string, opcoes?: OpcoesPedido): Promise<T> {
    return this.request(await this.descrever('GET', url, undefined, opcoes));
  }

  protected async post<T>(url: string, data?: unknown, opcoes?: OpcoesPedido): Promise<T> {
    return this.request(await this.descrever('POST', url, data, opcoes));
  }

  protected async descrever(
    metodo: DescricaoPedido['metodo'],
    url: string,
    data?: unknown,
    opcoes?: OpcoesPedido,
  ): Promise<DescricaoPedido> {
    // Taken before the first wait, so that a change of server while the address is being read
    // still cuts this request off.
    const signal = sinalDoServidor();
    const baseURL = (await SistemaHelper.getApiZelto()) ?? '';
    // A signal in the options replaces the server's, so whoever passes one must make it follow the
    // server's, too.
    return { signal, ...(await this.geraHeadersBaseZT(opcoes)), metodo, baseURL, url, data };
  }
}
