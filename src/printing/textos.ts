import { dataInformada, DateUtils, type Momento } from '@/base/datas';

/** Days that the records hold as "not set" print as nothing. */
export const dataHora = (momento: Momento) => DateUtils.formatDateTime(dataInformada(momento));
export const dia = (momento: Momento) => DateUtils.formatDate(dataInformada(momento));
export const mes = (momento: Momento) => DateUtils.formatDateYearMonth(dataInformada(momento));

/** Typed over several lines, printed as one. */
export const emUmaLinha = (texto: string | null | undefined) => (texto ?? '').replace(/\s+/g, ' ');

interface Corte {
  /** Characters of the first line, which shares its row with a label, and of the others. */
  primeira: number;
  outras?: number;
  linhas: number;
  /** The last line takes all that is left; otherwise that is dropped. */
  resto?: boolean;
}

/** As many pieces as there are lines; those that the text doesn't reach are empty. */
export function cortar(texto: string, { primeira, outras = primeira, linhas, resto }: Corte): string[] {
  const fimDa = (linha: number) => (linha < 0 ? 0 : primeira + linha * outras);
  return Array.from({ length: linhas }, (_, linha) =>
    texto.slice(fimDa(linha - 1), resto && linha === linhas - 1 ? undefined : fimDa(linha)),
  );
}
