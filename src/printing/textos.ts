import { dataInformada, DateUtils, type Momento } from '@/base/datas';

import { LARGURA_DA_PAGINA, larguraDe } from './larguras';

/** Days that the records hold as "not set" print as nothing. */
export const dataHora = (momento: Momento) => DateUtils.formatDateTime(dataInformada(momento));
export const dia = (momento: Momento) => DateUtils.formatDate(dataInformada(momento));
export const mes = (momento: Momento) => DateUtils.formatDateYearMonth(dataInformada(momento));

/** Typed over several lines, printed as one. */
export const emUmaLinha = (texto: string | null | undefined) => (texto ?? '').replace(/\s+/g, ' ');

/** Where a line begins, and how many letters it takes; all that are left, unless said otherwise. */
type Linha = [x: number, letras?: number];

interface Lugar {
  /** Often shares its row with a label. */
  primeira: Linha;
  outras?: Linha;
  linhas: number;
  /** How many of them there are even when the text is short; all, unless said otherwise. */
  fixas?: number;
  /** There is room below: a text that needs more lines gets them. */
  cresce?: boolean;
  /** How far to the right it may reach. */
  ate?: number;
  /** No line begins or ends with a blank. */
  aparar?: boolean;
}

/** How many letters of a text fit. */
function contarLetras(texto: string, largura: number): number {
  let fim = 0;
  let livre = largura;
  while (fim < texto.length && (livre -= larguraDe(texto[fim])) >= 0) fim++;
  return fim;
}

/** As many of them, up to the end of a word. A word that is longer than its line is broken. */
const contarPalavras = (texto: string, letras: number) =>
  letras < texto.length ? texto.lastIndexOf(' ', letras) + 1 || letras : letras;

function dividir(texto: string, linhas: number, contar: (resto: string, linha: number) => number): string[] {
  const divididas: string[] = [];
  let resto = texto;
  while (resto && divididas.length < linhas) {
    // Where nothing fits, the text would never end.
    const fim = Math.max(1, contar(resto, divididas.length));
    divididas.push(resto.slice(0, fim));
    resto = resto.slice(fim);
  }
  return divididas;
}

/**
 * The lines of a text, and where each begins. A line takes the whole words that its number of letters allows. Where
 * one of them would pass the edge, each takes those that fit. Words are broken only where that saves the text's end.
 */
export function cortar(
  texto: string,
  { primeira, outras = primeira, linhas, fixas = linhas, cresce, ate = LARGURA_DA_PAGINA, aparar }: Lugar,
): [x: number, linha: string][] {
  const lugarDa = (linha: number) => (linha ? outras : primeira);
  const larguraDa = (linha: number) => ate - lugarDa(linha)[0];
  const letrasDa = (linha: number) => (linha < linhas - 1 && lugarDa(linha)[1]) || Infinity;
  const escrever = (linha = '') => (aparar ? linha.trim() : linha);
  const cabe = (escritas: string[]) =>
    escritas.join('') === texto &&
    escritas.every((linha, i) => larguraDe(escrever(linha).trimEnd()) <= larguraDa(i));

  const porLargura = dividir(texto, cresce ? Infinity : linhas, (resto, i) =>
    contarPalavras(resto, contarLetras(resto, larguraDa(i))),
  );
  const escritas =
    [
      dividir(texto, linhas, (resto, i) => contarPalavras(resto, letrasDa(i))),
      porLargura,
      dividir(texto, linhas, (_, i) => letrasDa(i)),
    ].find(cabe) ?? porLargura;
  return Array.from({ length: Math.max(fixas, escritas.length) }, (_, i) => [
    lugarDa(i)[0],
    escrever(escritas[i]),
  ]);
}

/** How far a name may run into the text that follows it in its row. */
const FOLGA = 12;

/** Cuts a name that would cover the text after it. A number is left out whole: half of it would be a wrong one. */
export function encurtar(nome: string, largura: number): string {
  if (larguraDe(nome.trimEnd()) <= largura + FOLGA) return nome;
  const fim = contarLetras(nome, largura - larguraDe('... '));
  const palavra = nome.lastIndexOf(' ', fim) + 1;
  const temNumero = /\d/.test(nome.slice(palavra).split(' ')[0]);
  return `${nome.slice(0, temNumero ? palavra : fim).trimEnd()}...`;
}
