/*
 * Maps LOCAL_LACRES to an entity and declares the list service that uses it: rows with ativo true
 * count as active, and the search covers nome and id.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('LOCAL_LACRES')
export class LocalLacre extends EntidadeBase {
  @texto('NOME', 20) nome!: string;
  @logico('ATIVO', { default: 0 }) ativo!: boolean;
}

export const getAplicLocalLacre = lista<LocalLacre>({
  entidade: LocalLacre,
  caminho: 'v1/LocalLacres',
  campos: { ativo: simNao },
  ativos: { ativo: true },
  busca: { campos: ['nome', 'id'], ordem: ['nome', 'id'] },
});
