import type { FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import { RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';
import {
  ChegadaAtendimentoEncaminhamento,
  ChegadaLocalAtendimentoEncaminhamento,
  InicioAtendimentoEncaminhamento,
  SaidaLocalAtendimentoEncaminhamento,
  type MarcoAtendimento,
} from '@/domain/atendimento';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumStatusInicioAtendimento } from '@/enums';

/** The records of one moment of the attendance. Each attempt appends one: the newest of an order counts. */
class AplicMarco<T extends MarcoAtendimento> extends AplicCadBase<T> {
  constructor(
    entidade: new () => T,
    /** What the crew is told when the record can't be read. */
    private readonly falha: string,
  ) {
    super(new RepCadBase(entidade));
  }

  /** Whatever its status, and without the records that it names. */
  recuperarUltimo(codigoEncaminhamento: number): Promise<T | null> {
    return this.lerUltimo({ codigoEncaminhamento } as FindOptionsWhere<T>);
  }

  /** Of all orders for a request: what the crew records of it belongs to the one that set off last. */
  recuperarUltimoDaSolicitacao(codigoZTSolicitacao: number): Promise<T | null> {
    return this.lerUltimo({ encaminhamento: { codigoZTSolicitacao } } as FindOptionsWhere<T>);
  }

  private async lerUltimo(where: FindOptionsWhere<T>): Promise<T | null> {
    try {
      return await this.recuperarUm({
        where,
        order: { id: 'DESC' } as never,
        loadEagerRelations: false,
      });
    } catch {
      throw new Error(this.falha);
    }
  }
}

const { Ativo, Estornado } = EnumStatusInicioAtendimento;

/** A reversal takes these back: an order has at most one that counts. */
class AplicMarcoEstornavel<T extends MarcoAtendimento & { status: number }> extends AplicMarco<T> {
  async recuperarAtivo(codigoEncaminhamento: number): Promise<T | null> {
    const ultimo = await this.recuperarUltimo(codigoEncaminhamento);
    return ultimo?.status === Ativo ? ultimo : null;
  }

  async contarEstornados(codigoEncaminhamento: number): Promise<number> {
    const estornados = await this.recuperar({
      select: { id: true } as never,
      where: { codigoEncaminhamento, status: Estornado } as FindOptionsWhere<T>,
      loadEagerRelations: false,
    });
    return estornados.length;
  }

  /** Every record of the order takes the values. */
  corrigir(codigoEncaminhamento: number, valores: Partial<T>): Promise<void> {
    return this.rep.atualizar({ codigoEncaminhamento } as FindOptionsWhere<T>, valores);
  }

  estornar(codigoEncaminhamento: number): Promise<void> {
    return this.corrigir(codigoEncaminhamento, { status: Estornado } as Partial<T>);
  }
}

const marco = <T extends MarcoAtendimento & { status: number }>(entidade: new () => T, falha: string) =>
  unico(() => new AplicMarcoEstornavel(entidade, falha));

/** When the crew left for the site of a work order. */
export const getAplicInicioAtendimentoEncaminhamento = marco(
  InicioAtendimentoEncaminhamento,
  'Erro ao recuperar ultimo inicio por encaminhamento no banco',
);

/** Whether the crew has set off with a later order for the request. The request's records then belong to that order. */
export async function foiVisitadaDepois({
  id,
  codigoZTSolicitacao,
}: Pick<Encaminhamento, 'id' | 'codigoZTSolicitacao'>): Promise<boolean> {
  const inicios = getAplicInicioAtendimentoEncaminhamento();
  const ultimo = await inicios.recuperarUltimoDaSolicitacao(codigoZTSolicitacao);
  return ultimo !== null && ultimo.codigoEncaminhamento !== id;
}

/** When it arrived there. */
export const getAplicChegadaLocalAtendimentoEncaminhamento = marco(
  ChegadaLocalAtendimentoEncaminhamento,
  'Erro ao recuperar ultima chegada por local no banco',
);

/** When it left the site. */
export const getAplicSaidaLocalAtendimentoEncaminhamento = marco(
  SaidaLocalAtendimentoEncaminhamento,
  'Erro ao recuperar ultima saida local no banco',
);

/** When it was back, or free for its next service. */
export const getAplicChegadaAtendimentoEncaminhamento = unico(
  () => new AplicMarco(ChegadaAtendimentoEncaminhamento, 'Erro ao recuperar ultima chegada no banco'),
);
