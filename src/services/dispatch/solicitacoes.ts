/*
 * Gives access to the stored requests and their equipment rows, and tells whether a given request
 * has already arrived.
 */
import { AplicCadBase } from '@/app/aplicacoes';
import { RepCadBase } from '@/app/repositorios';
import { unico } from '@/app/unico';
import { EquipamentosSolicitacao } from '@/domain/entities/equipamentosSolicitacao';
import { Solicitacao } from '@/domain/entities/solicitacao';

export class AplicSolicitacao extends AplicCadBase<Solicitacao> {
  solicitacaoSincronizada(id: number): Promise<boolean> {
    // An existence check needs no related rows, so the eager relations are left out of the query.
    return this.existe({ where: { id }, loadEagerRelations: false });
  }
}

export const getAplicSolicitacao = unico(() => new AplicSolicitacao(new RepCadBase(Solicitacao)));

/** Where a request sits in the network; the map screen corrects its position. */
export const getAplicEquipamentoSolicitacao = unico(
  () => new AplicCadBase(new RepCadBase(EquipamentosSolicitacao)),
);
