import { Entity, JoinColumn, OneToOne } from 'typeorm';

import { inteiro, texto } from '@/base/colunas';
import { EntidadeBase } from '@/base/entidadeBase';
import type { EnumFase } from '@/enums';

import type { Solicitacao } from './solicitacao';

/**
 * What the crew notes about a request, at most one row of each kind. It is removed together with the crew's other
 * records.
 */
export abstract class AnotacaoSolicitacao extends EntidadeBase {
  @inteiro('IDSOLICITACAO') idSolicitacao!: number;

  /** Named by its table, since the request's file needs this one to load. */
  @OneToOne('SOLICITACOES', { persistence: false })
  @JoinColumn({ name: 'IDSOLICITACAO', referencedColumnName: 'id' })
  solicitacao?: Solicitacao;
}

/** The consumer unit's phases after the crew changed them. */
@Entity({ name: 'SOLICITACOES_NOVA_FASE' })
export class NovaFaseSolictacao extends AnotacaoSolicitacao {
  @texto('NOVA_FASE', 3, { default: '' }) novaFase!: EnumFase;
}

@Entity({ name: 'OBSERVACAO_ADICIONAL_SOLICITACOES' })
export class ObservacaoAdicionalSolicitacoes extends AnotacaoSolicitacao {
  @texto('OBSERVACAO_ADICIONAL', 2000, { default: '' }) observacaoAdicional!: string;
}

/** Whether the crew removed the meter of the unit. */
@Entity({ name: 'SOLICITACOES_RETIRADA_MEDIDOR' })
export class SolicitacaoRetiradaMedidor extends AnotacaoSolicitacao {
  @texto('RETIRADA_MEDIDOR', undefined, { default: '' }) retiradaMedidor!: string;
}
