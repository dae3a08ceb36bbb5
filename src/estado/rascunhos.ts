import { armazenamento } from '@/platform/armazenamento';
import { emFila } from '@/platform/emFila';

import { deTexto, paraTexto } from './serializacao';

type Partes = Record<string, object>;

const chaveDe = (codigoEncaminhamento: number) => `rascunho/${codigoEncaminhamento}`;

const partesDe = (texto: string | null) => (texto ? (deTexto(texto) as Partes) : {});

const ler = async (codigo: number) => partesDe(await armazenamento.getItem(chaveDe(codigo)));

/** One change at a time: two forms of an order write the same entry. */
const naVez = emFila();

const trocar = (codigo: number, trocadas: (partes: Partes) => Partes): Promise<void> =>
  naVez(async () => {
    const partes = trocadas(await ler(codigo));
    if (!Object.keys(partes).length) return armazenamento.removeItem(chaveDe(codigo));
    return armazenamento.setItem(chaveDe(codigo), paraTexto(partes));
  });

const mudar = (codigo: number, parte: string, valores: object | undefined): Promise<void> =>
  trocar(codigo, ({ [parte]: _antes, ...outras }) => (valores ? { ...outras, [parte]: valores } : outras));

/** Where a form keeps what has been typed into it and not saved. */
export interface Rascunho {
  ler(): Promise<object | undefined>;
  /** Whether it holds anything, for readers that can't wait. */
  temAlgo(): boolean;
  gravar(valores: object): Promise<void>;
  apagar(): Promise<void>;
  /** Drops the draft for good: an answer that reaches the form later doesn't start a new one. */
  largar(): Promise<void>;
}

/** The draft of one form of a work order. It outlives the card that is closed and the app that is ended. */
export function rascunhoDe(codigoEncaminhamento: number, parte: string): Rascunho {
  let largado = false;
  const apagar = () => mudar(codigoEncaminhamento, parte, undefined);
  return {
    ler: async () => (await naVez(() => ler(codigoEncaminhamento)))[parte],
    temAlgo: () => parte in partesDe(armazenamento.lido(chaveDe(codigoEncaminhamento))),
    gravar: async valores => {
      if (!largado) await mudar(codigoEncaminhamento, parte, valores);
    },
    apagar,
    largar: () => {
      largado = true;
      return apagar();
    },
  };
}

/** An order that is reversed or concluded leaves no drafts. */
export const apagarRascunhos = (codigoEncaminhamento: number): Promise<void> =>
  naVez(() => armazenamento.removeItem(chaveDe(codigoEncaminhamento)));

/** Drops all drafts of an order, but for this field of one form. */
export const manterSo = (codigoEncaminhamento: number, parte: string, campo: string): Promise<void> =>
  trocar(codigoEncaminhamento, partes => {
    const valor = (partes[parte] as Record<string, unknown> | undefined)?.[campo];
    return valor === undefined ? {} : { [parte]: { [campo]: valor } };
  });
