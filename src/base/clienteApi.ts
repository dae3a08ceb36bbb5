import { descricaoDaAtualizacao } from '@/platform/atualizacao';
import { compressao, VERSAO_API } from '@/platform/configuracao';

import { enviarPedido } from './clienteHttp';
import type { Pedido } from './pedido';
import { AuthHelper, SistemaHelper } from './sessao';

export interface OpcoesPedido extends Pick<Pedido, 'umaVez' | 'umPrazo'> {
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

/** The root of every client of the back office. */
export abstract class ClienteApiBase {
  /** Answers the content of the reply's envelope. */
  protected async request<T>({ metodo, headers, data, ...resto }: DescricaoPedido): Promise<T> {
    const base = {
      ...(data === undefined ? {} : { 'Content-Type': 'application/json' }),
      ...(compressao ? { 'Accept-Encoding': compressao } : {}),
    };
    const resposta = await enviarPedido({ ...resto, method: metodo, data, headers: { ...base, ...headers } });
    return resposta.data?.content as T;
  }
}

/** Talks to the configured server, in the name of the user and the mobile unit. */
export abstract class ClienteApiZelto extends ClienteApiBase {
  protected async geraHeadersBaseZT(opcoes: OpcoesPedido = {}): Promise<OpcoesPedido> {
    const headers = {
      'QovAuth-VersaoSistema': descricaoDaAtualizacao() || VERSAO_API,
      'QovAuth-Usuario': String((await AuthHelper.getCodigoUsuario()) ?? NaN),
      'QovAuth-UnidadeMovel': String(await AuthHelper.getUm()),
      ...opcoes.headers,
    };
    return { ...opcoes, headers };
  }

  protected get<T>(url: string, opcoes?: OpcoesPedido): Promise<T> {
    return this.enviar('GET', url, undefined, opcoes);
  }

  protected post<T>(url: string, data?: unknown, opcoes?: OpcoesPedido): Promise<T> {
    return this.enviar('POST', url, data, opcoes);
  }

  private async enviar<T>(
    metodo: DescricaoPedido['metodo'],
    url: string,
    data?: unknown,
    opcoes?: OpcoesPedido,
  ) {
    const baseURL = (await SistemaHelper.getApiZelto()) ?? '';
    return this.request<T>({ ...(await this.geraHeadersBaseZT(opcoes)), metodo, baseURL, url, data });
  }
}
