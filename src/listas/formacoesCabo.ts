import { chaveTexto, logico, texto } from '@/base/colunas';

import { lista, TabelaDeLista } from './lista';
import { simNao } from './resposta';

@TabelaDeLista('FORMACAO_CABO')
export class FormacaoCabo {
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
