import { QueryFailedError } from 'typeorm';

import { faltamDados } from './pesquisa';

const SEM_ESPACO = 'Não há mais espaço no aparelho. Libere espaço e tente novamente.';
const FALHA_NO_BANCO = 'Falha no banco de dados do aparelho. Tente novamente.';

/** What the crew reads of a failure. The database's own words stand in the error log. */
export function mensagemDe(falha: unknown): string {
  if (!(falha instanceof Error)) return String(falha);
  if (!(falha instanceof QueryFailedError) || faltamDados(falha)) return falha.message;
  return falha.message.includes('disk is full') ? SEM_ESPACO : FALHA_NO_BANCO;
}
