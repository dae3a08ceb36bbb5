import { In, Not } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { ManobraSolicitacao } from '@/domain/manobraSolicitacao';

/** The switching operations that the back office has scheduled with a request. */
export class AplicManobraSolicitacao extends AplicCadBase<ManobraSolicitacao> {
  recuperarManobrasSolicitacao(codigoZtSolicitacao: number): Promise<ManobraSolicitacao[]> {
    return this.recuperar({ where: { codigoZtSolicitacao } });
  }

  /** An operation of the crew's own has no number in the schedule. */
  async recuperarManobra(
    codigoZtSolicitacao: number,
    codigoManobra: number | null,
  ): Promise<ManobraSolicitacao | null> {
    return codigoManobra ? this.recuperarUm({ where: { codigoZtSolicitacao, codigoManobra } }) : null;
  }

  /** What remains once the operations with these codes have been carried out. */
  recuperarManobrasPendentes(feitas: number[], codigoZtSolicitacao: number): Promise<ManobraSolicitacao[]> {
    return this.recuperar({ where: { codigoZtSolicitacao, codigoManobra: Not(In(feitas)) } });
  }
}

export const getAplicManobraSolicitacao = unico(
  () => new AplicManobraSolicitacao(new RepCadBase(ManobraSolicitacao)),
);
