import type { EnumEtapas } from '@/enums';
import { armazenamento } from '@/platform/armazenamento';
import { emFila } from '@/platform/emFila';

import { deTexto, paraTexto } from './serializacao';

/** What opens a window again. */
export interface Janela {
  name: string;
  params?: object;
}

interface Parte {
  valores: object;
  /** The window that the form stands in, unless it stands in a card of the wizard. */
  janela?: Janela;
  /** How many there were of what the form adds to. */
  quantos?: number;
}

type Partes = Record<string, Parte>;

/** In the place of an order's code, for what the crew types without one. */
export const SEM_ORDEM = 0;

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

const apagarOnde = (codigo: number, vai: (nome: string, parte: Parte) => boolean): Promise<void> =>
  trocar(codigo, partes =>
    Object.fromEntries(Object.entries(partes).filter(([nome, parte]) => !vai(nome, parte))),
  );

/** Where a form keeps what has been typed into it and not saved. */
export interface Rascunho {
  ler(): Promise<object | undefined>;
  gravar(valores: object): Promise<void>;
  apagar(): Promise<void>;
  /** The form has taken over what was typed before it was opened. */
  aoRetomar?(): void;
}

interface RascunhoDaOrdem extends Rascunho {
  /** Whether it holds anything, for readers that can't wait. */
  temAlgo(): boolean;
  /** Drops the draft for good: an answer that reaches the form later doesn't start a new one. */
  largar(): Promise<void>;
}

/**
 * The draft of one form of a work order: of a wizard's card by its step, of a window by a name within the window. It
 * outlives the card that is closed and the app that is ended. A form that adds to others counts them: if the app ends
 * right after a save, the draft is still there, but there is one more of them.
 */
export function rascunhoDe(
  codigoEncaminhamento: number,
  parte: EnumEtapas | string,
  janela?: Janela,
  contar?: () => Promise<number>,
): RascunhoDaOrdem {
  const nome = janela ? `${janela.name}/${parte}` : String(parte);
  let largado = false;
  const apagar = () => apagarOnde(codigoEncaminhamento, outro => outro === nome);
  let contados: number | undefined;
  return {
    ler: async () => {
      const { valores, quantos = Infinity } = (await naVez(() => ler(codigoEncaminhamento)))[nome] ?? {};
      contados = await contar?.();
      const jaSalvo = (contados ?? 0) > quantos;
      if (jaSalvo) await apagar();
      return jaSalvo ? undefined : valores;
    },
    temAlgo: () => nome in partesDe(armazenamento.lido(chaveDe(codigoEncaminhamento))),
    gravar: async valores => {
      if (largado) return;
      const parte = { valores, janela, quantos: contados };
      await trocar(codigoEncaminhamento, partes => ({ ...partes, [nome]: parte }));
    },
    apagar,
    largar: () => {
      largado = true;
      return apagar();
    },
  };
}

/** A window that something was typed into and not saved. */
export const janelaComRascunho = async (codigoEncaminhamento: number): Promise<Janela | undefined> =>
  Object.values(await naVez(() => ler(codigoEncaminhamento))).find(({ janela }) => janela)?.janela;

/** Drops all that was typed into a window, also into forms that it no longer shows. */
export const apagarDaJanela = (codigoEncaminhamento: number, { name }: Janela): Promise<void> =>
  apagarOnde(codigoEncaminhamento, (_, { janela }) => janela?.name === name);

export const apagarDasEtapas = (codigoEncaminhamento: number, etapas: EnumEtapas[]): Promise<void> =>
  apagarOnde(codigoEncaminhamento, nome => etapas.map(String).includes(nome));

/** Why the crew gives up an order. It stands among what the next user must not read. */
export const rascunhoDaDesistencia = (codigoEncaminhamento: number): RascunhoDaOrdem =>
  rascunhoDe(SEM_ORDEM, `desistencia/${codigoEncaminhamento}`);

/** An order that the crew has no longer, or starts anew, leaves no drafts. */
export async function apagarRascunhos(codigoEncaminhamento: number): Promise<void> {
  await naVez(() => armazenamento.removeItem(chaveDe(codigoEncaminhamento)));
  const desistencia = rascunhoDaDesistencia(codigoEncaminhamento);
  if (desistencia.temAlgo()) await desistencia.apagar();
}

/** Drops all drafts of an order, but for this field of one card. */
export const manterSo = (codigoEncaminhamento: number, etapa: EnumEtapas, campo: string): Promise<void> =>
  trocar(codigoEncaminhamento, ({ [etapa]: parte }) => {
    const valor = (parte?.valores as Record<string, unknown> | undefined)?.[campo];
    return valor === undefined ? {} : { [etapa]: { valores: { [campo]: valor } } };
  });
