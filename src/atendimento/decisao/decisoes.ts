/*
 * Stores for each kind of service whether the crew executes or cancels it, and keeps the records
 * that depend on that choice in step with it. AplicDecisao writes the decision and, on a
 * cancellation, deletes the listed results; AplicDecisaoComReprovacao builds on it for services
 * whose own record can hold a rejection instead. The getters bind these classes to entities and
 * result services, and DECISOES maps a request's origin to its getter and options. Within a unit
 * of work, calls go through the instance that unidade hands over, not through the outer one.
 */
import { getAplicBoletimAfericaoResultSolicitacao } from '@/atendimento/aferirMedidor/aferirMedidor';
import {
  getAplicReligacaoSolicitacao,
  getAplicSuspensaoFornecimentoSolicitacao,
} from '@/atendimento/corte/corte';
import {
  getAplicVistoriaMedicaoTensaoCheckSolicitacao,
  getAplicVistoriaMedicaoTensaoDadosSolicitacao,
  getAplicVistoriaMedicaoTensaoMedicaoSolicitacao,
  getAplicVistoriaMedicaoTensaoServicoSolicitacao,
  getAplicVistoriaMedicaoTensaoVistoriaSolicitacao,
} from '@/atendimento/medicaoTensao/medicaoTensao';
import {
  getAplicPedidoLigacaoConclusaoSolicitacao,
  LIGACAO_REPROVADA,
} from '@/atendimento/pedidoLigacao/pedidoLigacao';
import { RegistroUnico } from '@/atendimento/registro';
import {
  getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
  VISTORIA_LIGACAO_REPROVADA,
} from '@/atendimento/vistoriaLigacao/vistoriaLigacao';
import {
  getAplicVistoriaPadraoMedicaoConclusaoSolicitacao,
  VISTORIA_PADRAO_REPROVADA,
} from '@/atendimento/vistoriaPadrao/vistoriaPadrao';
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from '@/atendimento/vistoriaUc/resultados';
import { getAplicVistoriaUnidadeConsumidoraSolicitacao } from '@/atendimento/vistoriaUc/vistoriaUcSolicitacao';
import type { Servico } from '@/base/aplicacoes';
import type { EntidadeBase } from '@/base/entidadeBase';
import { unico } from '@/base/unico';
import {
  ExecucaoSuspensaoSolicitacao,
  ExecucaoVistoriaPadraoMedicaoSolicitacao,
  ExecucaoVistoriaPedidoLigacaoSolicitacao,
  ReligacaoUnidadeConsumidoraSolicitacao,
  TrocaMedidorSolicitacao,
  VistoriaMedicaoTensaoSolicitacao,
  VistoriaUcSolicitacao,
  type DecisaoExecucao,
} from '@/domain/decisoesExecucao';
import { EnumSolicitacoesOrigem as Origem } from '@/enums';

/** What the crew has recorded of the service, and a cancellation takes back. */
type Resultado = () => Servico & { apagar(codigoZtSolicitacao: number): Promise<void> };

/** Whether the crew executes the requested service or cancels it. */
export class AplicDecisao<T extends DecisaoExecucao = DecisaoExecucao> extends RegistroUnico<T> {
  constructor(
    entidade: new () => T,
    private readonly resultados: Resultado[],
  ) {
    super(entidade);
  }

  decidir(codigoZtSolicitacao: number, decisao: Partial<T>): Promise<void> {
    // The callback works on eu and not on this, so that the write and the deletions belong to the
    // same unit of work.
    return this.unidade(async eu => {
      await eu.gravar(codigoZtSolicitacao, decisao);
      // Executing keeps the results. A partial decision without isExecucao is falsy here and so
      // deletes them like a cancellation.
      if (decisao.isExecucao) return;
      // One at a time and in list order; a deletion that fails stops the loop and makes decidir
      // reject.
      for (const resultado of eu.resultados) await eu.com(resultado).apagar(codigoZtSolicitacao);
    });
  }
}

/** A crew that doesn't execute such a service says why: the service's own record then holds that, and nothing else. */
export class AplicDecisaoComReprovacao<R extends EntidadeBase = EntidadeBase> extends AplicDecisao {
  constructor(
    entidade: new () => DecisaoExecucao,
    private readonly getRegistro: () => RegistroUnico<R>,
    private readonly reprovado: Partial<R>,
    outros: Resultado[] = [],
  ) {
    // The service's own record goes into the results as well, so a plain cancellation empties it
    // too, before the others.
    super(entidade, [getRegistro, ...outros]);
  }

  /** The rejection that is stored, if the crew has rejected the service. */
  async lerReprovacao(codigoZtSolicitacao: number): Promise<R | null> {
    const decisao = await this.ler(codigoZtSolicitacao);
    // The same record holds either a result or a rejection, and only the stored decision tells
    // which. With isExecucao true its content is a result, so the answer is null.
    if (!decisao || decisao.isExecucao) return null;
    return this.com(this.getRegistro).ler(codigoZtSolicitacao);
  }

  /** What is executed after all starts afresh. */
  override decidir(codigoZtSolicitacao: number, decisao: Partial<DecisaoExecucao>): Promise<void> {
    return this.unidade(async eu => {
      // Must run before the new decision is written, because lerReprovacao goes by the stored one.
      // Going from rejected to isExecucao true, the base method returns before its deletions, so
      // without this step the old rejection would stay and pass for a result.
      if (await eu.lerReprovacao(codigoZtSolicitacao)) {
        await eu.com(eu.getRegistro).apagar(codigoZtSolicitacao);
      }
      // A plain super.decidir would run on the outer this; call makes the base method work on eu,
      // within the current unit.
      await super.decidir.call(eu, codigoZtSolicitacao, decisao);
    });
  }

  reprovar(codigoZtSolicitacao: number, reprovacao: Partial<R>): Promise<void> {
    // The order matters: decidir deletes the service's own record as part of the cancellation, and
    // only then is the rejection written into it. The other way round, the rejection would be
    // deleted at once.
    return this.unidade(async eu => {
      await eu.decidir(codigoZtSolicitacao, { isExecucao: false });
      // Values from the caller win over the fixed ones in reprovado, since they are spread last.
      await eu.com(eu.getRegistro).gravar(codigoZtSolicitacao, { ...eu.reprovado, ...reprovacao });
    });
  }
}

/**
 * Takes getters and not services, so listing a result here doesn't yet call for its service.
 */
const decisao = <T extends DecisaoExecucao>(entidade: new () => T, resultados: Resultado[]) =>
  unico(() => new AplicDecisao(entidade, resultados));

export const getAplicExecucaoSuspensaoSolicitacao = decisao(ExecucaoSuspensaoSolicitacao, [
  getAplicSuspensaoFornecimentoSolicitacao,
]);

export const getAplicReligacaoUnidadeConsumidoraSolicitacao = decisao(
  ReligacaoUnidadeConsumidoraSolicitacao,
  [getAplicReligacaoSolicitacao],
);

export const getAplicVistoriaMedicaoTensaoSolicitacao = decisao(VistoriaMedicaoTensaoSolicitacao, [
  getAplicVistoriaMedicaoTensaoServicoSolicitacao,
  getAplicVistoriaMedicaoTensaoCheckSolicitacao,
  getAplicVistoriaMedicaoTensaoMedicaoSolicitacao,
  getAplicVistoriaMedicaoTensaoVistoriaSolicitacao,
  getAplicVistoriaMedicaoTensaoDadosSolicitacao,
]);

export const getAplicVistoriaUcSolicitacao = decisao(VistoriaUcSolicitacao, [
  getAplicVistoriaUnidadeConsumidoraSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaAlteracaoCargaSolicitacao,
]);

export const getAplicTrocaMedidorSolicitacao = decisao(TrocaMedidorSolicitacao, [
  getAplicBoletimAfericaoResultSolicitacao,
]);
export const getAplicExecucaoVistoriaPadraoMedicaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPadraoMedicaoSolicitacao,
      getAplicVistoriaPadraoMedicaoConclusaoSolicitacao,
      VISTORIA_PADRAO_REPROVADA,
    ),
);

/**
 * Cancelling also deletes the pedido de ligação conclusion, passed as an extra result.
 * lerReprovacao still looks only at the vistoria's own record.
 */
export const getAplicExecucaoVistoriaPedidoLigacaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPedidoLigacaoSolicitacao,
      getAplicVistoriaPedidoLigacaoConclusaoSolicitacao,
      VISTORIA_LIGACAO_REPROVADA,
      [getAplicPedidoLigacaoConclusaoSolicitacao],
    ),
);

/** Shares its table with the one before. */
export const getAplicExecucaoPedidoLigacaoSolicitacao = unico(
  () =>
    new AplicDecisaoComReprovacao(
      ExecucaoVistoriaPedidoLigacaoSolicitacao,
      getAplicPedidoLigacaoConclusaoSolicitacao,
      LIGACAO_REPROVADA,
    ),
);

/**
 * What the decision step needs to know of a kind of service. Both options may be absent, which
 * means no definitive cancellation and no rejection window.
 */
interface Especie {
  getAplic: () => AplicDecisao;
  /** A cancellation can be definitive. */
  definitivo?: true;
  /** The window in which the crew says why it doesn't execute the service. */
  reprovacao?: string;
}

/**
 * Shared by the ordinary and the high-voltage origin, so a change here affects both.
 */
const VISTORIA_LIGACAO: Especie = {
  getAplic: getAplicExecucaoVistoriaPedidoLigacaoSolicitacao,
  reprovacao: 'Modal',
};
const PEDIDO_LIGACAO: Especie = {
  getAplic: getAplicExecucaoPedidoLigacaoSolicitacao,
  reprovacao: 'ModalReprovacaoPedidoLigacao',
};

/** The kinds of service that begin with this decision. */
export const DECISOES: { [origem in Origem]?: Especie } = {
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: { getAplic: getAplicTrocaMedidorSolicitacao },
  [Origem.MedicaoTensao]: { getAplic: getAplicVistoriaMedicaoTensaoSolicitacao },
  [Origem.Suspensao]: { getAplic: getAplicExecucaoSuspensaoSolicitacao, definitivo: true },
  [Origem.VistoriaUc]: { getAplic: getAplicVistoriaUcSolicitacao, definitivo: true },
  [Origem.PedidoReligacao]: { getAplic: getAplicReligacaoUnidadeConsumidoraSolicitacao, definitivo: true },
  [Origem.VistoriaPadraoMedicao]: {
    getAplic: getAplicExecucaoVistoriaPadraoMedicaoSolicitacao,
    reprovacao: 'ModalReprovacaoPadrao',
  },
  [Origem.VistoriaLigacaoNova]: VISTORIA_LIGACAO,
  [Origem.VistoriaLigacaoNovaAltaTensao]: VISTORIA_LIGACAO,
  [Origem.PedidoLigacao]: PEDIDO_LIGACAO,
  [Origem.PedidoLigacaoAltaTensao]: PEDIDO_LIGACAO,
};
