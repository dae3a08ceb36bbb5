import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  ItemVistoriaUnidadeConsumidoraSolicitacao,
  VistoriaUnidadeConsumidoraSolicitacao,
} from '@/domain/vistoriaUcSolicitacao';

/** The inspection that a request asks for. The crew's results go into the same row, and an import leaves them. */
export class AplicVistoriaUnidadeConsumidoraSolicitacao extends AplicCadBase<VistoriaUnidadeConsumidoraSolicitacao> {
  async recuperarVistoriaUnidadeConsumidoraSolicitacao(id: number) {
    try {
      return await this.recuperar({ where: { id } });
    } catch {
      throw new Error('Erro ao recuperar vistoria de unidade consumidora no banco');
    }
  }
}

/** The inspection's checklist. An import that brings one puts the crew's marks back. */
export class AplicItemVistoriaUnidadeConsumidoraSolicitacao extends AplicCadBase<ItemVistoriaUnidadeConsumidoraSolicitacao> {
  async recuperarItemVistoriaPorSolicitacao(codigoZtSolicitacao: number) {
    try {
      return await this.recuperar({ where: { codigoZtSolicitacao } });
    } catch {
      throw new Error('Erro ao recuperar item vistoria no banco');
    }
  }
}

export const getAplicItemVistoriaUnidadeConsumidoraSolicitacao = unico(
  () =>
    new AplicItemVistoriaUnidadeConsumidoraSolicitacao(
      new RepCadBase(ItemVistoriaUnidadeConsumidoraSolicitacao),
    ),
);
export const getAplicVistoriaUnidadeConsumidoraSolicitacao = unico(
  () => new AplicVistoriaUnidadeConsumidoraSolicitacao(new RepCadBase(VistoriaUnidadeConsumidoraSolicitacao)),
);
