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
import { RegistroUnico } from '@/atendimento/registro';
import {
  getAplicVistoriaAlteracaoCargaSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaSuspensaoSolicitacao,
} from '@/atendimento/vistoriaUc/resultados';
import type { Servico } from '@/base/aplicacoes';
import { unico } from '@/base/unico';
import {
  ExecucaoSuspensaoSolicitacao,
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
    return this.unidade(async eu => {
      await eu.gravar(codigoZtSolicitacao, decisao);
      if (decisao.isExecucao) return;
      for (const resultado of eu.resultados) await eu.com(resultado).apagar(codigoZtSolicitacao);
    });
  }
}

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
  getAplicVistoriaSuspensaoSolicitacao,
  getAplicVistoriaMicrogeracaoSolicitacao,
  getAplicVistoriaImpedimentoAcessoSolicitacao,
  getAplicVistoriaAlteracaoCargaSolicitacao,
]);

export const getAplicTrocaMedidorSolicitacao = decisao(TrocaMedidorSolicitacao, [
  getAplicBoletimAfericaoResultSolicitacao,
]);

interface Especie {
  getAplic: () => AplicDecisao;
  /** A cancellation can be definitive. */
  definitivo?: true;
}

/** The kinds of service that begin with this decision. */
export const DECISOES: { [origem in Origem]?: Especie } = {
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: { getAplic: getAplicTrocaMedidorSolicitacao },
  [Origem.MedicaoTensao]: { getAplic: getAplicVistoriaMedicaoTensaoSolicitacao },
  [Origem.Suspensao]: { getAplic: getAplicExecucaoSuspensaoSolicitacao, definitivo: true },
  [Origem.VistoriaUc]: { getAplic: getAplicVistoriaUcSolicitacao, definitivo: true },
  [Origem.PedidoReligacao]: { getAplic: getAplicReligacaoUnidadeConsumidoraSolicitacao, definitivo: true },
};
