import { QueryFailedError, Raw } from 'typeorm';

import { SEM_TEXTO } from './colunas';
import { semAcentos } from './textos';

export const qtdRegistrosPagina = 25;

/** What a picker's search answers. The count is that of the rows given, unless the search says otherwise. */
export class SearchFieldQueryResult<T> {
  constructor(
    readonly qtdRegistros: number,
    readonly dados: T[],
  ) {}

  get qtdPaginas(): number {
    return Math.ceil(this.qtdRegistros / qtdRegistrosPagina);
  }
}

/** Letters that a search takes for one another. */
const IGUAIS = ['aáàâãä', 'cç', 'eéèêë', 'iíìîï', 'nñ', 'oóòôõö', 'uúùûü'];
/** What a typed text may leave open. */
const CORINGAS: Record<string, string> = { '%': '*', _: '?' };

function padraoDaLetra(letra: string): string {
  if ('*?['.includes(letra)) return `[${letra}]`;
  const minuscula = letra.toLowerCase();
  const iguais = IGUAIS.find(grupo => grupo.includes(minuscula)) ?? minuscula;
  const maiusculas = iguais.toUpperCase();
  return iguais === maiusculas ? (CORINGAS[letra] ?? letra) : `[${iguais}${maiusculas}]`;
}

/** What a column that contains the text matches with GLOB. SQLite's LIKE tells "ã" from "Ã". */
export const padraoDeBusca = (texto: string): string =>
  `*${Array.from(texto.normalize('NFC'), padraoDaLetra).join('')}*`;

/** The word for a missing text is none that anybody looks for, or sorts by. */
const semTextoVazio = (coluna: string) => `ifnull(nullif(${coluna}, '${SEM_TEXTO}'), '')`;

/** The condition that a column matches `:padraoDeBusca`. */
export const combina = (coluna: string) => `${semTextoVazio(coluna)} GLOB :padraoDeBusca`;

/** The condition that a column contains the text, whatever its case and accents. */
export const contem = (texto: string) => Raw(combina, { padraoDeBusca: padraoDeBusca(texto) });

/** The same for what has been read already. */
export function algumContem(textos: (string | number | null | undefined)[], pesquisa: string): boolean {
  const procurado = semAcentos(pesquisa);
  return textos.some(texto => semAcentos(`${texto ?? ''}`).includes(procurado));
}

/** Sorted as a Brazilian reads: SQLite puts "Água" behind "Zona". */
export function emOrdem<T>(registros: T[], campos: (keyof T)[]): T[] {
  const { compare } = new Intl.Collator('pt-BR');
  const comparar = (um: unknown, outro: unknown) =>
    typeof um === 'number' && typeof outro === 'number'
      ? um - outro
      : compare(`${um ?? ''}`, `${outro ?? ''}`);
  return registros.sort((um, outro) => {
    const campo = campos.find(chave => comparar(um[chave], outro[chave]) !== 0);
    return campo === undefined ? 0 : comparar(um[campo], outro[campo]);
  });
}

/** What the database sorts a column of texts by, so that case and accents don't count there, either. */
export function semAcentosNoBanco(coluna: string): string {
  let sql = `lower(${semTextoVazio(coluna)})`;
  for (const [letra, ...acentuadas] of IGUAIS) {
    for (const acentuada of acentuadas.flatMap(minuscula => [minuscula, minuscula.toUpperCase()])) {
      sql = `replace(${sql}, '${acentuada}', '${letra}')`;
    }
  }
  return sql;
}

/** The pickers take driver code 1 as "the data of this list has not been downloaded yet". */
export function comoDadosNaoBaixados(erro: unknown): Error {
  if (!(erro instanceof QueryFailedError)) return new Error(String(erro));
  const motivo = Object.assign(new Error(erro.message), { code: 1 });
  return new QueryFailedError(erro.message, [], motivo);
}

export const faltamDados = (erro: unknown): boolean =>
  erro instanceof QueryFailedError && (erro.driverError as { code?: unknown }).code === 1;
