import { useCallback, useEffect, useRef, useState } from 'react';

import { useAtual } from './useAtual';

interface Fonte<T> {
  /**
   * `ultima` is the last row shown. A list that gets new rows at its top goes on after it, since the positions
   * change.
   */
  ler: (posicao: number, texto: string, ultima?: T) => Promise<T[]>;
  /** Position of the first page, and how far it is to the next. */
  inicio: number;
  passo: number;
  /** A page with fewer rows is the last one. Without it the end is never certain, so that it is asked for again. */
  tamanho?: number;
  aoFalhar: (falha: unknown) => void;
}

interface Carga<T> {
  proxima: number;
  ultima?: T;
  lendo: boolean;
  fim: boolean;
}

/** A pause in the typing, after which the search starts. Clearing the text counts at once. */
const PAUSA = 300;

export function useTextoAssentado(texto: string): string {
  const [assentado, setAssentado] = useState(texto);
  useEffect(() => {
    const espera = setTimeout(() => setAssentado(texto), texto ? PAUSA : 0);
    return () => clearTimeout(espera);
  }, [texto]);
  return assentado;
}

/**
 * Rows read page by page. A new text or `recarregar` starts afresh; the former rows stay until the new ones
 * arrive, and answers to an abandoned load are dropped.
 */
export function usePaginas<T>(fonte: Fonte<T>, texto: string) {
  const [linhas, setLinhas] = useState<T[]>();
  const [lendo, setLendo] = useState(true);
  const [vez, setVez] = useState(0);
  const carga = useRef<Carga<T>>(null);
  const { inicio } = fonte;

  const lerPagina = useAtual(async (atual: Carga<T>) => {
    if (atual.lendo || atual.fim) return;
    const { ler, passo, tamanho = 0, aoFalhar } = fonte;
    const primeira = atual.proxima === inicio;
    atual.lendo = true;
    setLendo(true);
    try {
      const pagina = await ler(atual.proxima, texto, atual.ultima);
      if (carga.current !== atual) return;
      atual.fim = pagina.length < tamanho;
      atual.ultima = pagina.at(-1) ?? atual.ultima;
      if (primeira || pagina.length > 0) atual.proxima += passo;
      setLinhas(anteriores => (primeira ? pagina : anteriores?.concat(pagina)));
    } catch (falha) {
      if (carga.current === atual) aoFalhar(falha);
    } finally {
      atual.lendo = false;
      if (carga.current === atual) setLendo(false);
    }
  });

  useEffect(() => {
    const nova: Carga<T> = { proxima: inicio, lendo: false, fim: false };
    carga.current = nova;
    void lerPagina.current(nova);
    return () => {
      carga.current = null;
    };
  }, [texto, vez, inicio, lerPagina]);

  const proximaPagina = useCallback(() => {
    if (carga.current) void lerPagina.current(carga.current);
  }, [lerPagina]);
  const recarregar = useCallback(() => setVez(anterior => anterior + 1), []);
  return { linhas, lendo, proximaPagina, recarregar };
}
