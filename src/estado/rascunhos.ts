import { armazenamento } from '@/platform/armazenamento';
import { emFila } from '@/platform/emFila';

import { deTexto, paraTexto } from './serializacao';

type Partes = Record<string, object>;

const chaveDe = (codigoEncaminhamento: number) => `rascunho/${codigoEncaminhamento}`;

async function ler(codigo: number): Promise<Partes> {
  const texto = await armazenamento.getItem(chaveDe(codigo));
  return texto ? (deTexto(texto) as Partes) : {};
}

/** One change at a time: two forms of an order write the same entry. */
const naVez = emFila();

const mudar = (codigo: number, parte: string, valores: object | undefined): Promise<void> =>
  naVez(async () => {
    const { [parte]: _antes, ...outras } = await ler(codigo);
    const partes = valores ? { ...outras, [parte]: valores } : outras;
    if (!Object.keys(partes).length) return armazenamento.removeItem(chaveDe(codigo));
    return armazenamento.setItem(chaveDe(codigo), paraTexto(partes));
  });

/** Where a form keeps what has been typed into it and not saved. */
export interface Rascunho {
  ler(): Promise<object | undefined>;
  gravar(valores: object): Promise<void>;
  apagar(): Promise<void>;
}

/** The draft of one form of a work order. It outlives the card that is closed and the app that is ended. */
export const rascunhoDe = (codigoEncaminhamento: number, parte: string): Rascunho => ({
  ler: async () => (await naVez(() => ler(codigoEncaminhamento)))[parte],
  gravar: valores => mudar(codigoEncaminhamento, parte, valores),
  apagar: () => mudar(codigoEncaminhamento, parte, undefined),
});

/** An order that is reversed or concluded leaves no drafts. */
export const apagarRascunhos = (codigoEncaminhamento: number): Promise<void> =>
  naVez(() => armazenamento.removeItem(chaveDe(codigoEncaminhamento)));
