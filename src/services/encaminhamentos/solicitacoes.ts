/*
 * Gives shared access to the stored requests and to their equipment through the generic repository
 * services, adding only a check whether a request with a given id is on the device.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { EquipamentosSolicitacao } from '@/domain/equipamentosSolicitacao';
import { Solicitacao } from '@/domain/solicitacao';

export class AplicSolicitacao extends AplicCadBase<Solicitacao> {
  solicitacaoSincronizada(id: number): Promise<boolean> {
    // Switching eager relations off keeps this check to the request itself.
    return this.existe({ where: { id }, loadEagerRelations: false });
  }
}

export const getAplicSolicitacao = unico(() => new AplicSolicitacao(new RepCadBase(Solicitacao)));

/** Where a request sits in the network; the map screen corrects its position. */
export const getAplicEquipamentoSolicitacao = unico(
  () => new AplicCadBase(new RepCadBase(EquipamentosSolicitacao)),
);
