/*
 * Finds the latest departure and the latest arrival recorded for a work order. Both services build
 * the same query with ultimoDe and pass it to the inherited recuperarUm, and the getters at the
 * end join each service to its repository.
 */
import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import { ChegadaLocalAtendimentoEncaminhamento, InicioAtendimentoEncaminhamento } from '@/domain/atendimento';

/** Whatever its status, and without the records that it names. */
const ultimoDe = (codigoEncaminhamento: number) => ({
  where: { codigoEncaminhamento },
  order: { id: 'DESC' as const },
  loadEagerRelations: false,
});

export class RepInicioAtendimentoEncaminhamento extends RepCadBase<InicioAtendimentoEncaminhamento> {}

/** When the crew left for the site of a work order. */
export class AplicInicioAtendimentoEncaminhamento extends AplicCadBase<InicioAtendimentoEncaminhamento> {
  /**
   * Rows are sorted by descending id, so of the departures 4 and 9 of one order, 9 is returned. A
   * null result isn't an error and goes back to the caller as it is.
   */
  async recuperarUltimoInicioPorEncaminhamento(id: number): Promise<InicioAtendimentoEncaminhamento | null> {
    try {
      // The await is needed: without it a failed query would reject after the try block was left,
      // and the catch would never see it.
      return await this.recuperarUm(ultimoDe(id));
    } catch {
      throw new Error('Erro ao recuperar ultimo inicio por encaminhamento no banco');
    }
  }
}

export class RepChegadaLocalAtendimentoEncaminhamento extends RepCadBase<ChegadaLocalAtendimentoEncaminhamento> {}

/** When it arrived there. */
export class AplicChegadaLocalAtendimentoEncaminhamento extends AplicCadBase<ChegadaLocalAtendimentoEncaminhamento> {
  async recuperarUltimaChegadaLocalPorEncaminhamento(
    id: number,
  ): Promise<ChegadaLocalAtendimentoEncaminhamento | null> {
    try {
      // Awaited inside the try for the same reason as the departure, so that callers get the
      // message below.
      return await this.recuperarUm(ultimoDe(id));
    } catch {
      throw new Error('Erro ao recuperar ultima chegada por local no banco');
    }
  }
}

export const getRepInicioAtendimentoEncaminhamento = unico(
  () => new RepInicioAtendimentoEncaminhamento(InicioAtendimentoEncaminhamento),
);
/**
 * The repository is asked for inside the factory, so it is needed only when the service is built.
 */
export const getAplicInicioAtendimentoEncaminhamento = unico(
  () => new AplicInicioAtendimentoEncaminhamento(getRepInicioAtendimentoEncaminhamento()),
);

export const getRepChegadaLocalAtendimentoEncaminhamento = unico(
  () => new RepChegadaLocalAtendimentoEncaminhamento(ChegadaLocalAtendimentoEncaminhamento),
);
export const getAplicCheagadaLocalAtendimentoEncaminhamento = unico(
  () => new AplicChegadaLocalAtendimentoEncaminhamento(getRepChegadaLocalAtendimentoEncaminhamento()),
);
