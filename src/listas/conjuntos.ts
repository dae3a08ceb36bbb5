/*
 * Keeps the sets from v1/Conjuntos, with no picker search of their own. The server's codigoAnel is
 * stored as idANEL, and simNao reads its active flag.
 */
import { inteiro, logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('CONJUNTOS')
export class Conjunto extends EntidadeBase {
  @texto('NOME', 30) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
  @inteiro('CODIGO_ANEEL') idANEL!: number;
}

export const getAplicConjuntos = lista<Conjunto>({
  entidade: Conjunto,
  caminho: 'v1/Conjuntos',
  campos: { idANEL: 'codigoAnel', ativo: simNao },
  ativos: { ativo: true },
});
