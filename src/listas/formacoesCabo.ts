/*
 * Keeps the cable formations as a list with a text key. When a search fails, `avisaFaltaDeDados`
 * passes the error through `comoDadosNaoBaixados` before it is thrown.
 */
import { chaveTexto, logico, texto } from '@/base/colunas';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('FORMACAO_CABO')
export class FormacaoCabo {
  /**
   * The key is text, so the class declares it itself and doesn't extend `EntidadeBase`.
   */
  @chaveTexto('ID', 1) id!: string;
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  @logico('MULTIPLEXADO', { default: 0 }) multiplexado!: boolean;
}

export const getAplicFormacoesCabo = lista<FormacaoCabo>({
  entidade: FormacaoCabo,
  caminho: 'v1/FormacaoCabo',
  campos: { multiplexado: simNao },
  responde: 'recebida',
  busca: { campos: ['descricao', 'id'], ordem: ['descricao', 'id'], avisaFaltaDeDados: true },
});
