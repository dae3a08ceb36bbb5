/*
 * Keeps the cable arrangements under a text key of their own. The picker searches the description
 * alone, so typing a key finds nothing by it.
 */
import { chaveTexto, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('DISPOSICAO_CABO')
export class DisposicaoCabo {
  @chaveTexto('ID', 2) id!: string;
  @texto('DESCRICAO', 30, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicDisposicaoCabos = lista<DisposicaoCabo>({
  entidade: DisposicaoCabo,
  caminho: 'v1/DisposicaoCabo',
  responde: 'nenhuma',
  busca: { campos: ['descricao'], ordem: ['descricao'] },
});
