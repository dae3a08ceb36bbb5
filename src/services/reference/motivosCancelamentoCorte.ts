/*
 * Maps the MOTIVO_CANCELAMENTO_CORTE table and connects it to the shared list classes. The
 * description motivosCancelamentoCorte goes to the repository and the API client, and the
 * application object is made from that pair. The rows have no active flag, so the description
 * declares no active condition.
 */
import { Entity } from 'typeorm';

import { logico, texto } from '@/app/colunas';
import { EntidadeBase } from '@/app/entidadeBase';
import { unico } from '@/app/unico';

import { AplicLista, CliApiLista, RepLista, type Lista } from './familia';
import { simNao } from './leitura';

@Entity({ name: 'MOTIVO_CANCELAMENTO_CORTE' })
export class MotivoCancelamentoCorte extends EntidadeBase {
  @texto('DESCRICAO', 40, { default: 'VAZIO' }) descricao!: string;
  /**
   * The default 0 means that a reason inserted without this value counts as not requiring or
   * showing a checked payment: the property reads as false.
   */
  @logico('PAGAMENTO_CONFERIDO', { default: 0 }) pagamentoConferido!: boolean;
}

/**
 * The received pagamentoConferido passes through simNao to become the boolean of the entity.
 * Search results are ordered by id first.
 */
const motivosCancelamentoCorte: Lista<MotivoCancelamentoCorte> = {
  entidade: MotivoCancelamentoCorte,
  caminho: 'v1/MotivoCancelamentoCorte',
  campos: { pagamentoConferido: simNao },
  responde: 'nenhuma',
  busca: { campos: ['id', 'descricao'], ordem: ['id', 'descricao'] },
};

export class RepMotivosCancelamentoCorte extends RepLista<MotivoCancelamentoCorte> {}
export class CliApiMotivosCancelamentoCorte extends CliApiLista<MotivoCancelamentoCorte> {}
export class AplicMotivosCancelamentoCorte extends AplicLista<MotivoCancelamentoCorte> {}

export const getRepMotivosCancelamentoCorte = unico(
  () => new RepMotivosCancelamentoCorte(motivosCancelamentoCorte),
);
export const getCliApiMotivosCancelamentoCorte = unico(
  () => new CliApiMotivosCancelamentoCorte(motivosCancelamentoCorte),
);
export const getAplicMotivosCancelamentoCorte = unico(
  () =>
    new AplicMotivosCancelamentoCorte(getRepMotivosCancelamentoCorte(), getCliApiMotivosCancelamentoCorte()),
);

export const useAplicMotivosCancelamentoCorte = getAplicMotivosCancelamentoCorte;
