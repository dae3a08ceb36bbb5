import { Entity } from 'typeorm';

import { logico } from '@/base/colunas';

import { RegistroSolicitacao } from './registroSolicitacao';

/** Whether the crew executes the requested service or cancels it: one table for each kind of service. */
export abstract class DecisaoExecucao extends RegistroSolicitacao {
  @logico('EXECUCAO', { default: 0 }) isExecucao!: boolean;
}

export abstract class DecisaoComCancelamento extends DecisaoExecucao {
  @logico('CANCELAMENTO_DEFINITIVO', { default: 0 }) isCancelamentoDefinitivo!: boolean;
}

@Entity({ name: 'EXECUCAO_SUSPENSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ExecucaoSuspensaoSolicitacao extends DecisaoComCancelamento {}

@Entity({ name: 'RELIGACAO_UNIDADE_CONSUMIDORA_ATENDIMENTO_ENCAMINHAMENTO' })
export class ReligacaoUnidadeConsumidoraSolicitacao extends DecisaoComCancelamento {}

@Entity({ name: 'TROCA_MEDIDOR_ATENDIMENTO_ENCAMINHAMENTO' })
export class TrocaMedidorSolicitacao extends DecisaoExecucao {}

@Entity({ name: 'VISTORIA_MEDICAO_TENSAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaMedicaoTensaoSolicitacao extends DecisaoExecucao {}

@Entity({ name: 'VISTORIA_UC_ATENDIMENTO_ENCAMINHAMENTO' })
export class VistoriaUcSolicitacao extends DecisaoComCancelamento {}

/** Holds the decisions on inspecting a new connection and those on executing a connection request. */
@Entity({ name: 'EXECUCAO_VISTORIA_PEDIDO_LIGACAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ExecucaoVistoriaPedidoLigacaoSolicitacao extends DecisaoComCancelamento {}

@Entity({ name: 'EXECUCAO_VISTORIA_PADRAO_MEDICAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ExecucaoVistoriaPadraoMedicaoSolicitacao extends DecisaoComCancelamento {}

/** Stays empty: see `ExecucaoVistoriaPedidoLigacaoSolicitacao`. */
@Entity({ name: 'EXECUCAO_PEDIDO_LIGACAO_ATENDIMENTO_ENCAMINHAMENTO' })
export class ExecucaoPedidoLigacaoSolicitacao extends DecisaoComCancelamento {}
