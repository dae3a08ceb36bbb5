/*
 * Looks up the latest execution record of one referral for the conclusion of the service, and
 * exports the accessor through which other code gets the object that does it.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { ExecucaoAtendimentoEncaminhamento } from '@/domain/atendimento';

/** What the crew did on site, with the services that it performed. */
export class AplicExecucaoAtendimentoEncaminhamento extends AplicCadBase<ExecucaoAtendimentoEncaminhamento> {
  async recuperarUltimaExecucaoAtendimentoPorEncaminhamento(
    codigoEncaminhamento: number,
  ): Promise<ExecucaoAtendimentoEncaminhamento | null> {
    try {
      // The await keeps a rejected query inside the try. Returning the bare promise would let the
      // rejection pass the catch, and callers would get the database error instead of this
      // message.
      return await this.recuperarUm({
        where: { codigoEncaminhamento },
        order: { id: 'DESC' },
        loadEagerRelations: false,
        relations: { servicosEfetuadosExecucao: true },
      });
    } catch {
      throw new Error('Erro ao recuperar ultima execucao atendimento no banco');
    }
  }
}

export const getAplicExecucaoAtendimentoEncaminhamento = unico(
  () => new AplicExecucaoAtendimentoEncaminhamento(new RepCadBase(ExecucaoAtendimentoEncaminhamento)),
);
