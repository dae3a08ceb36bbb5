import { QueryFailedError } from 'typeorm';

import { faltamDados } from './pesquisa';

const SEM_ESPACO = 'Não há mais espaço no aparelho. Libere espaço e tente novamente.';
const FALHA_NO_BANCO = 'Falha no banco de dados do aparelho. Tente novamente.';

/**
 * What the database says of a full storage, also where it can't even be opened, and what the system says when a file is
 * written or copied.
 */
const SEM_ESPACO_NO_APARELHO = /disk is full|disk I\/O error|ENOSPC/;

const faltaEspaco = (falha: unknown) => falha instanceof Error && SEM_ESPACO_NO_APARELHO.test(falha.message);

const falhouOBanco = (falha: unknown) => falha instanceof QueryFailedError && !faltamDados(falha);

/** Whether the device itself has failed, so that nothing is known of what was to be done. */
export const ehDoAparelho = (falha: unknown): boolean => faltaEspaco(falha) || falhouOBanco(falha);

/** What the crew reads of a failure. The database's own words stand in the error log. */
export function mensagemDe(falha: unknown): string {
  if (!(falha instanceof Error)) return String(falha);
  if (faltaEspaco(falha)) return SEM_ESPACO;
  return falhouOBanco(falha) ? FALHA_NO_BANCO : falha.message;
}
