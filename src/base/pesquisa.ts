import { QueryFailedError } from 'typeorm';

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

/** The pickers take driver code 1 as "the data of this list has not been downloaded yet". */
export function comoDadosNaoBaixados(erro: unknown): Error {
  if (!(erro instanceof QueryFailedError)) return new Error(String(erro));
  const motivo = Object.assign(new Error(erro.message), { code: 1 });
  return new QueryFailedError(erro.message, [], motivo);
}

export const faltamDados = (erro: unknown): boolean =>
  erro instanceof QueryFailedError && (erro.driverError as { code?: unknown }).code === 1;
