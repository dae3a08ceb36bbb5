/*
 * Derives consumer units from the stored requests, since it keeps no table of its own. Both the
 * search and the lookup by number go through one query that reads requests in ascending id order,
 * and both rely on that order to let the newest request win.
 */
import { Servico } from '@/base/aplicacoes';
import { algumContem, emOrdem, SearchFieldQueryResult } from '@/base/pesquisa';
import { unico } from '@/base/unico';
import type { Solicitacao } from '@/domain/solicitacao';

import { getAplicSolicitacao } from './solicitacoes';

/** A consumer unit under its own number. */
export interface Uc {
  id: number;
  nomeConsumidor: string;
  /** In volts; 0 when unknown. */
  tensaoNominal: number;
}

/**
 * Gives a list of one or none, so that flatMap drops requests without a unit.
 */
const lerUc = ({ codigoUc, uc }: Solicitacao): Uc[] =>
  codigoUc && uc
    ? [
        {
          id: codigoUc,
          nomeConsumidor: uc.nomeConsumidor,
          tensaoNominal: uc.tensaoNominal?.tensaoNominal ?? 0,
        },
      ]
    : [];

/** The consumer units of the stored requests, each as its newest request has it. */
export class AplicUcSolicitacao extends Servico {
  /** All that match: there are no more than requests. */
  async recuperarSearchField(_pagina: number, texto: string): Promise<SearchFieldQueryResult<Uc>> {
    // A later entry replaces an earlier one with the same key: if requests 3 and 8 name unit 50,
    // the data of 8 stays.
    const ucs = new Map((await this.ler()).map(uc => [uc.id, uc]));
    const achadas = [...ucs.values()].filter(({ id, nomeConsumidor }) =>
      algumContem([id, nomeConsumidor], texto),
    );
    return new SearchFieldQueryResult(achadas.length, emOrdem(achadas, ['nomeConsumidor', 'id']));
  }

  async recuperarPorId(codigoUc: number): Promise<Uc | null> {
    // The last one comes from the highest request id.
    return (await this.ler({ codigoUc })).at(-1) ?? null;
  }

  private async ler(where?: { codigoUc: number }): Promise<Uc[]> {
    const solicitacoes = await this.com(getAplicSolicitacao).recuperar({
      select: {
        id: true,
        codigoUc: true,
        uc: { id: true, nomeConsumidor: true, tensaoNominal: { id: true, tensaoNominal: true } },
      },
      where,
      relations: { uc: { tensaoNominal: true } },
      loadEagerRelations: false,
      order: { id: 'ASC' },
    });
    return solicitacoes.flatMap(lerUc);
  }
}

export const getAplicUcSolicitacao = unico(() => new AplicUcSolicitacao());
