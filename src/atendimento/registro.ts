import type { FindManyOptions, FindOptionsWhere } from 'typeorm';

import { AplicCadBase } from '@/base/aplicacoes';
import type { EntidadeBase } from '@/base/entidadeBase';
import { Gravacao } from '@/base/gravacao';
import { QTD_REG_BLOCO_INSERT_UPDATE, RepCadBase } from '@/base/repositorios';
import { unico } from '@/base/unico';

interface Opcoes {
  /** Where the record keeps the request's key. */
  chave?: 'codigoZtSolicitacao' | 'idSolicitacao';
  /** What the crew is told when the record can't be read. */
  falha?: string;
}

/** What a form leaves empty is 0 or the empty text here: the columns of results refuse null. */
export class RepResultados<T extends EntidadeBase> extends RepCadBase<T> {
  protected override gravacao(): Gravacao {
    return new Gravacao(this.rep.manager, this.rep.metadata, true);
  }
}

/** The records of one kind that the crew makes of a request. They are found by the request's key. */
abstract class RegistrosSolicitacao<T extends EntidadeBase> extends AplicCadBase<T> {
  private readonly chave: string;
  private readonly falha?: string;

  constructor(entidade: new () => T, { chave = 'codigoZtSolicitacao', falha }: Opcoes = {}) {
    super(new RepResultados(entidade));
    this.chave = chave;
    this.falha = falha;
  }

  apagar(codigoZtSolicitacao: number): Promise<void> {
    return this.remover(this.da(codigoZtSolicitacao));
  }

  protected da(codigoZtSolicitacao: number): FindOptionsWhere<T> {
    return { [this.chave]: codigoZtSolicitacao } as FindOptionsWhere<T>;
  }

  protected async lerLinhas(codigoZtSolicitacao: number, opcoes?: FindManyOptions<T>): Promise<T[]> {
    try {
      return await this.recuperar({
        where: this.da(codigoZtSolicitacao),
        order: { id: 'ASC' } as never,
        ...opcoes,
      });
    } catch (falha) {
      throw this.falha ? new Error(this.falha) : falha;
    }
  }
}

/** The one record of its kind that a request has. */
export class RegistroUnico<T extends EntidadeBase> extends RegistrosSolicitacao<T> {
  async ler(codigoZtSolicitacao: number): Promise<T | null> {
    return (await this.lerLinhas(codigoZtSolicitacao, { take: 1 }))[0] ?? null;
  }

  /** Never a second row, whatever the caller knew of the first. What the record leaves out stays as it is. */
  gravar(codigoZtSolicitacao: number, registro: Partial<T>): Promise<T['id']> {
    return this.unidade(async eu => {
      const [gravado] = await eu.lerLinhas(codigoZtSolicitacao, { take: 1, loadEagerRelations: false });
      return eu.salvar({ ...registro, ...eu.da(codigoZtSolicitacao), id: gravado?.id } as Partial<T>);
    });
  }
}

/** The records of a kind of which a request has many. */
export class ListaDaSolicitacao<T extends EntidadeBase> extends RegistrosSolicitacao<T> {
  ler(codigoZtSolicitacao: number): Promise<T[]> {
    return this.lerLinhas(codigoZtSolicitacao);
  }

  /** All rows or none: the stored list becomes the given one. */
  substituir(codigoZtSolicitacao: number, linhas: Partial<T>[]): Promise<void> {
    return this.unidade(async eu => {
      await eu.apagar(codigoZtSolicitacao);
      const novas = linhas.map(linha => ({ ...linha, ...eu.da(codigoZtSolicitacao), id: undefined }));
      await eu.salvarBloco(novas as Partial<T>[], QTD_REG_BLOCO_INSERT_UPDATE);
    });
  }
}

export const registroUnico = <T extends EntidadeBase>(entidade: new () => T, opcoes?: Opcoes) =>
  unico(() => new RegistroUnico(entidade, opcoes));

export const listaDaSolicitacao = <T extends EntidadeBase>(entidade: new () => T, opcoes?: Opcoes) =>
  unico(() => new ListaDaSolicitacao(entidade, opcoes));

/** A number for a new row that no other row of its request has: the server tells them apart by it. */
export const sequencialLivre = (linhas: { codigoSequencial: number }[]): number => {
  const usados = new Set(linhas.map(({ codigoSequencial }) => codigoSequencial));
  let livre = 1;
  while (usados.has(livre)) livre++;
  return livre;
};
