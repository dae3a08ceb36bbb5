/*
 * Maps MOTIVO_CANCELAMENTO_CORTE and declares its list, which defines no active rows. The flag
 * pagamentoConferido is read from the reply through simNao, and the search covers id and
 * descricao, sorted in that order.
 */
import { logico, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import { simNao } from '@/base/resposta';

import { lista, TabelaDeLista } from './lista';

@TabelaDeLista('MOTIVO_CANCELAMENTO_CORTE')
export class MotivoCancelamentoCorte extends EntidadeBase {
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  @logico('PAGAMENTO_CONFERIDO', { default: 0 }) pagamentoConferido!: boolean;
}

export const getAplicMotivosCancelamentoCorte = lista<MotivoCancelamentoCorte>({
  entidade: MotivoCancelamentoCorte,
  caminho: 'v1/MotivoCancelamentoCorte',
  campos: { pagamentoConferido: simNao },
  responde: 'nenhuma',
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
});
