import { isValid } from 'date-fns';

import { casoSimTrueString } from './conversoes';
import { toSystemDate } from './datas';

/** An object of a reply, with its keys in camel case. */
export type Linha = Record<string, unknown>;

/** The rows of a list. For one that it misses the server may write null. */
export const semNulos = <T>(linhas: T[] | null | undefined): T[] =>
  (linhas ?? []).filter(linha => linha !== null);

/** For each field the reply's key, or how to work the value out. */
export type CamposDaResposta<T> = {
  [campo in keyof T & string]?: string | ((linha: Linha, campo: string) => unknown);
};

/** An import reads thousands of rows: it goes through the fields without copies of them. */
export function ler<T>(campos: CamposDaResposta<T>, linha: Linha): Partial<T> {
  const lido: Linha = {};
  const origens = campos as CamposDaResposta<Linha>;
  for (const campo in origens) {
    const origem = origens[campo];
    lido[campo] = typeof origem === 'function' ? origem(linha, campo) : linha[origem ?? campo];
  }
  return lido as Partial<T>;
}

export const falta = (chave: string) => new Error(`Resposta sem o campo "${chave}".`);

export function exigirLista<T>(resposta: T[]): T[] {
  if (!Array.isArray(resposta)) throw new Error('O servidor não respondeu com uma lista.');
  return resposta;
}

/** The value of a key without which the reply is refused. */
export function exigirCampo(linha: Linha, chave: string): unknown {
  const valor = linha[chave];
  if (valor === undefined || valor === null) throw falta(chave);
  return valor;
}

export function exigirTexto(linha: Linha, chave: string): string {
  const valor = linha[chave];
  if (typeof valor !== 'string') throw falta(chave);
  return valor;
}

/** Reads the flag of a key. It must be there: a guess would switch something on or off. */
export const simNaoDe =
  (chave: string) =>
  (linha: Linha): boolean =>
    casoSimTrueString(exigirCampo(linha, chave));

/** The same, where the key is named like the field. */
export const simNao = (linha: Linha, campo: string): boolean => simNaoDe(campo)(linha);

/** A change date of the server. A text that is no date counts as none. */
export function lerAlteracao(texto: unknown, formato?: string): Date | undefined {
  const data = typeof texto === 'string' ? toSystemDate(texto, formato) : undefined;
  return isValid(data) ? data : undefined;
}
