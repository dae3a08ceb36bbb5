import type { FindManyOptions, FindOneOptions } from 'typeorm';

import type { Ouvinte } from './assinantes';
import { emTransacao, type Transacao } from './baseDados';
import type { Registro } from './entidadeBase';
import type { Criterio, RepCadBase, RepositorioBase, RepParametrosBase } from './repositorios';
import { AuthHelper } from './sessao';

/** What can take part in a unit of writes. */
export abstract class Servico {
  private transacao?: Transacao;

  /** This service as part of a running unit. */
  em(t: Transacao): this {
    const copia: this = Object.create(this);
    copia.transacao = t;
    return copia;
  }

  /** Another service, or a repository, in the unit that this one takes part in. */
  protected com<S extends { em(t: Transacao): S }>(obter: () => S): S {
    return this.transacao ? obter().em(this.transacao) : obter();
  }

  /** Runs the steps as one unit: all of their writes or none. Inside, write through `eu` only. */
  protected unidade<S>(passos: (eu: this, t: Transacao) => Promise<S>): Promise<S> {
    return this.transacao ? passos(this, this.transacao) : emTransacao(t => passos(this.em(t), t));
  }
}

export abstract class AplicacaoBase<
  T extends Registro,
  R extends RepositorioBase<T> = RepositorioBase<T>,
> extends Servico {
  constructor(private readonly repositorio: R) {
    super();
  }

  protected get rep(): R {
    return this.com(() => this.repositorio);
  }

  adicionarAcaoListener(ouvinte: Ouvinte<T>): string {
    return this.rep.adicionarAcaoListener(ouvinte);
  }

  removerAcaoListener(id: string): void {
    this.rep.removerAcaoListener(id);
  }

  salvar(entidade: Partial<T>): Promise<T['id']> {
    return this.rep.salvar(entidade);
  }
}

export class AplicCadBase<T extends Registro, R extends RepCadBase<T> = RepCadBase<T>> extends AplicacaoBase<
  T,
  R
> {
  salvarBloco(entidades: Partial<T>[], bloco: number): Promise<void> {
    return this.rep.salvarBloco(entidades, bloco);
  }

  remover(criterio: Criterio<T>): Promise<void> {
    return this.rep.remover(criterio);
  }

  recuperarPorIds(ids: T['id'][]): Promise<T[]> {
    return this.rep.recuperarPorIds(ids);
  }

  recuperarPorId(id: T['id'], opcoes?: FindOneOptions<T>): Promise<T | null> {
    return this.rep.recuperarPorId(id, opcoes);
  }

  recuperar(opcoes?: FindManyOptions<T>): Promise<T[]> {
    return this.rep.recuperar(opcoes);
  }

  recuperarUm(opcoes?: FindOneOptions<T>): Promise<T | null> {
    return this.rep.recuperarUm(opcoes);
  }

  existe(opcoes?: FindManyOptions<T>): Promise<boolean> {
    return this.rep.existe(opcoes);
  }

  /** Only once the reference tables have been filled: before that nothing can be out of date. */
  async limparTabela(manter: Partial<T>[]): Promise<void> {
    if (await AuthHelper.isCreatedTables()) await this.rep.limparTabela(manter);
  }
}

export class AplicParametrosBase<
  T extends Registro,
  R extends RepParametrosBase<T> = RepParametrosBase<T>,
> extends AplicacaoBase<T, R> {
  recuperar(opcoes?: FindOneOptions<T>): Promise<T | null> {
    return this.rep.recuperar(opcoes);
  }
}
