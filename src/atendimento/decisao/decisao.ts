import { RegistroUnico } from '@/atendimento/registro';
import type { Servico } from '@/base/aplicacoes';
import type { EntidadeBase } from '@/base/entidadeBase';
import { unico } from '@/base/unico';
import type { DecisaoExecucao } from '@/domain/decisoesExecucao';

/** Records of the service that a cancellation deletes. */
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

/** A crew that doesn't execute such a service says why: the service's own record then holds that, and nothing else. */
export class AplicDecisaoComReprovacao<R extends EntidadeBase = EntidadeBase> extends AplicDecisao {
  constructor(
    entidade: new () => DecisaoExecucao,
    private readonly getRegistro: () => RegistroUnico<R>,
    private readonly reprovado: Partial<R>,
    outros: Resultado[] = [],
  ) {
    super(entidade, [getRegistro, ...outros]);
  }

  /** The rejection that is stored, if the crew has rejected the service. */
  async lerReprovacao(codigoZtSolicitacao: number): Promise<R | null> {
    const decisao = await this.ler(codigoZtSolicitacao);
    if (!decisao || decisao.isExecucao) return null;
    return this.com(this.getRegistro).ler(codigoZtSolicitacao);
  }

  /** A new decision removes the record of an earlier rejection. */
  override decidir(codigoZtSolicitacao: number, decisao: Partial<DecisaoExecucao>): Promise<void> {
    return this.unidade(async eu => {
      if (await eu.lerReprovacao(codigoZtSolicitacao)) {
        await eu.com(eu.getRegistro).apagar(codigoZtSolicitacao);
      }
      await super.decidir.call(eu, codigoZtSolicitacao, decisao);
    });
  }

  reprovar(codigoZtSolicitacao: number, reprovacao: Partial<R>): Promise<void> {
    return this.unidade(async eu => {
      await eu.decidir(codigoZtSolicitacao, { isExecucao: false });
      await eu.com(eu.getRegistro).gravar(codigoZtSolicitacao, { ...eu.reprovado, ...reprovacao });
    });
  }
}

export const decisaoExecucao = <T extends DecisaoExecucao>(entidade: new () => T, resultados: Resultado[]) =>
  unico(() => new AplicDecisao(entidade, resultados));
