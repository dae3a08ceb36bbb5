/*
 * Keeps the cable insulations as a list. A refresh fetches all rows and answers the date that
 * stands for none, whatever date it was given.
 */
import { texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('ISOLACAO_CABO')
export class IsolacaoCabo extends EntidadeBase {
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
}

export const getAplicIsolacoesCabo = lista<IsolacaoCabo>({
  entidade: IsolacaoCabo,
  caminho: 'v1/IsolacaoCabo',
  responde: 'nenhuma',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
});
