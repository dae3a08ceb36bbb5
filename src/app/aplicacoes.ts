/*
 * Gives application services their common base: operations passed on to a repository, and a way to
 * run several writes as one transaction. A unit of writes works on a copy of the service whose
 * repository and nested services are bound to that transaction, and hands this copy to the steps.
 * Methods are bound to their instance, so a screen can take one out and call it alone. The two
 * subclasses add the operations of record tables and of parameters.
 */
import type { FindManyOptions, FindOneOptions } from 'typeorm';

import type { Ouvinte } from './assinantes';
import { emTransacao, type Transacao } from './baseDados';
import type { Registro } from './entidadeBase';
import type { Criterio, RepCadBase, RepositorioBase, RepParametrosBase } from './repositorios';
import { AuthHelper } from './sessao';

/**
 * Recognises by its "em" method whatever can join a transaction; null and undefined give false.
 */
const participa = (valor: unknown): valor is { em(t: Transacao): unknown } =>
  typeof (valor as { em?: unknown } | undefined)?.em === 'function';

/** Screens take single operations out of a service: each stays bound to its own. */
function vincular(servico: object): void {
  for (
    let proto = Object.getPrototypeOf(servico);
    proto !== Object.prototype;
    proto = Object.getPrototypeOf(proto)
  ) {
    for (const [nome, { value }] of Object.entries(Object.getOwnPropertyDescriptors(proto))) {
      // The walk goes from the subclass up to the base, so an override is bound first and the base
      // version of the same name is then skipped. Getters have no value in their descriptor and
      // stay on the prototype.
      if (nome === 'constructor' || typeof value !== 'function' || Object.hasOwn(servico, nome)) continue;
      // Defined this way the property isn't enumerable, so Object.entries in "em" passes over it.
      // Otherwise the copy would take methods still bound to the original, and those would write
      // outside the transaction.
      Object.defineProperty(servico, nome, {
        value: value.bind(servico),
        configurable: true,
        writable: true,
      });
    }
  }
}

export abstract class AplicacaoBase<T extends Registro, R extends RepositorioBase<T> = RepositorioBase<T>> {
  private transacao?: Transacao;

  constructor(protected readonly rep: R) {
    vincular(this);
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

  getRepositorio(): R {
    return this.rep;
  }

  /** This service, its repository and the services it was built with, as part of a running unit of writes. */
  em(t: Transacao): this {
    // Made from the prototype without running the constructor, so subclasses need no special one;
    // the fields follow below.
    const copia: this = Object.create(Object.getPrototypeOf(this));
    for (const [campo, valor] of Object.entries(this)) {
      // Values without "em" are shared with the original, not cloned.
      Object.assign(copia, { [campo]: participa(valor) ? valor.em(t) : valor });
    }
    copia.transacao = t;
    vincular(copia);
    return copia;
  }

  /** Runs the steps as one unit: all of their writes or none. Inside, write through `eu` only. */
  protected unidade<S>(passos: (eu: this, t: Transacao) => Promise<S>): Promise<S> {
    // A service already in a transaction runs the steps on itself. A unit called inside another
    // thus joins the outer one and opens none of its own.
    return this.transacao ? passos(this, this.transacao) : emTransacao(t => passos(this.em(t), t));
  }
}

export class AplicCadBase<T extends Registro, R extends RepCadBase<T> = RepCadBase<T>> extends AplicacaoBase<
  T,
  R
> {
  /**
   * Reads the field at each use, so on a copy it gives the repository bound to the transaction.
   */
  protected get repCadBase(): R {
    return this.rep;
  }

  salvarBloco(entidades: Partial<T>[], bloco: number): Promise<void> {
    return this.rep.salvarBloco(entidades, bloco);
  }

  remover(criterio: Criterio<T>): Promise<void> {
    return this.rep.remover(criterio);
  }

  removerBloco(entidades: T[], bloco: number): Promise<void> {
    return this.rep.removerBloco(entidades, bloco);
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

  recuperarPor(opcoes?: FindManyOptions<T>): Promise<T[]> {
    return this.rep.recuperarPor(opcoes);
  }

  recuperarUm(opcoes?: FindOneOptions<T>): Promise<T | null> {
    return this.rep.recuperarUm(opcoes);
  }

  delete(criterio: Criterio<T>): Promise<void> {
    return this.rep.delete(criterio);
  }

  /** Only once the reference tables have been filled: before that nothing can be out of date. */
  async limparTabela(manter: Partial<T>[]): Promise<void> {
    if (await AuthHelper.isCreatedTables()) await this.rep.limparTabela(manter);
  }

  existe(opcoes?: FindManyOptions<T>): Promise<boolean> {
    return this.rep.existe(opcoes);
  }
}

export class AplicParametrosBase<
  T extends Registro,
  R extends RepParametrosBase<T> = RepParametrosBase<T>,
> extends AplicacaoBase<T, R> {
  protected get repParametros(): R {
    return this.rep;
  }

  /**
   * Gives one record or null, where the operation of the same name in AplicCadBase gives a list.
   */
  recuperar(opcoes?: FindOneOptions<T>): Promise<T | null> {
    return this.rep.recuperar(opcoes);
  }
}
