import type {
  DeepPartial,
  EntityManager,
  FindManyOptions,
  FindOneOptions,
  FindOptionsWhere,
  Repository,
} from 'typeorm';
import { In } from 'typeorm';

import type { EntitySubscriber, Ouvinte } from './assinantes';
import { emTransacao, getDatabase, type Transacao } from './baseDados';
import type { Registro } from './entidadeBase';
import { Gravacao } from './gravacao';

export type Criterio<T extends Registro> = T['id'] | T['id'][] | FindOptionsWhere<T>;

/** Rows a statement when a list is saved: each statement costs a phone more than its rows do. */
export const QTD_REG_BLOCO_INSERT_UPDATE = 1000;

export abstract class RepositorioBase<T extends Registro> {
  private gerente: EntityManager | undefined;

  constructor(
    readonly entidadeBase: new () => T,
    readonly subscriber?: EntitySubscriber<T>,
  ) {}

  /** This repository as part of a running unit of writes. */
  em(t: Transacao): this {
    const copia: this = Object.create(this);
    copia.gerente = t;
    return copia;
  }

  protected get rep(): Repository<T> {
    return (this.gerente ?? getDatabase().getDataSource().manager).getRepository(this.entidadeBase);
  }

  /** Inserts or updates the entity's own columns, by its key. Where the database gives the keys, only a number is one. */
  async salvar(entidade: Partial<T>): Promise<T['id']> {
    await this.pronto();
    const { primaryColumns } = this.rep.metadata;
    const temChave = Number.isFinite(entidade.id) || !primaryColumns.some(coluna => coluna.isGenerated);
    const registro = temChave ? entidade : { ...entidade, id: undefined };
    return this.unidade(async rep => {
      const gravacao = rep.gravacao();
      const { queryRunner } = rep.rep.manager;
      if (temChave && (await gravacao.atualizar(registro))) {
        rep.subscriber?.afterUpdate({ entity: registro, queryRunner });
        return registro.id as T['id'];
      }
      const nova = await gravacao.inserir(registro);
      const id = registro.id ?? nova;
      rep.subscriber?.afterInsert({ entity: { ...registro, id }, queryRunner });
      return id;
    });
  }

  validaListener(): void {
    if (!this.subscriber) {
      throw new Error(`Não ha um Listener registrado para a entidade ${this.entidadeBase.name}.`);
    }
  }

  adicionarAcaoListener(ouvinte: Ouvinte<T>): string {
    this.validaListener();
    return (this.subscriber as EntitySubscriber<T>).addMethod(ouvinte);
  }

  removerAcaoListener(id: string): void {
    this.validaListener();
    this.subscriber?.removeMethod(id);
  }

  protected pronto(): Promise<void> {
    return this.gerente ? Promise.resolve() : getDatabase().startConnection();
  }

  /** Runs the steps in the unit that this repository already takes part in, else in one of its own. */
  protected unidade<R>(passos: (rep: this) => Promise<R>): Promise<R> {
    return this.gerente ? passos(this) : emTransacao(t => passos(this.em(t)));
  }

  protected gravacao(): Gravacao {
    return new Gravacao(this.rep.manager, this.rep.metadata);
  }
}

export class RepCadBase<T extends Registro> extends RepositorioBase<T> {
  async remover(criterio: Criterio<T>): Promise<void> {
    await this.pronto();
    await this.rep.delete(this.condicao(criterio));
  }

  /** All blocks or none. */
  async salvarBloco(entidades: Partial<T>[], bloco: number): Promise<void> {
    if (!entidades.length) return;
    await this.unidade(async rep => {
      if (!rep.gravaDireto(entidades)) {
        await rep.rep.save(entidades as DeepPartial<T>[], { chunk: bloco });
        return;
      }
      const existentes = rep.subscriber && (await rep.chavesDe(entidades));
      await rep.gravacao().gravarBlocos(entidades, bloco);
      const { queryRunner } = rep.rep.manager;
      for (const entity of entidades) {
        if (existentes?.has(entity.id)) rep.subscriber?.afterUpdate({ entity, queryRunner });
        else rep.subscriber?.afterInsert({ entity, queryRunner });
      }
    });
  }

  async recuperar(opcoes?: FindManyOptions<T>): Promise<T[]> {
    await this.pronto();
    return this.rep.find(opcoes);
  }

  async recuperarPorId(id: T['id'], opcoes: FindOneOptions<T> = {}): Promise<T | null> {
    if (id === undefined || id === null) return null;
    const condicoes = [opcoes.where ?? {}].flat().map(where => ({ id, ...where }));
    return this.recuperarUm({ ...opcoes, where: condicoes as FindOptionsWhere<T>[] });
  }

  recuperarPorIds(ids: T['id'][]): Promise<T[]> {
    return this.recuperar({ where: { id: In(ids) } as FindOptionsWhere<T> });
  }

  async recuperarUm(opcoes: FindOneOptions<T> = {}): Promise<T | null> {
    const [primeiro] = await this.recuperar({ ...opcoes, take: 1 });
    return primeiro ?? null;
  }

  async existe(opcoes?: FindManyOptions<T>): Promise<boolean> {
    await this.pronto();
    return this.rep.exists(opcoes);
  }

  /** Deletes every row that isn't in the list. */
  async limparTabela(manter: Partial<T>[]): Promise<void> {
    const ids = new Set(manter.map(({ id }) => id));
    await this.unidade(async rep => {
      const linhas = await rep.rep.find({ select: { id: true } as never, loadEagerRelations: false });
      for (const { id } of linhas) if (!ids.has(id)) await rep.remover(id);
    });
  }

  async atualizar(criterio: Criterio<T>, valores: Partial<T>): Promise<void> {
    await this.pronto();
    await this.rep.update(this.condicao(criterio), valores as never);
  }

  /** A condition on nothing would select every row, or any: it is refused. */
  private condicao(criterio: Criterio<T>): FindOptionsWhere<T> {
    if (Array.isArray(criterio)) return { id: In(criterio) } as FindOptionsWhere<T>;
    if (typeof criterio === 'number' || typeof criterio === 'string')
      return { id: criterio } as FindOptionsWhere<T>;
    const valores = Object.values(criterio ?? {});
    if (!valores.length || valores.some(v => v === undefined)) throw new Error('Condição sem valor.');
    return criterio as FindOptionsWhere<T>;
  }

  private gravaDireto(entidades: Partial<T>[]): boolean {
    const { primaryColumns, relations } = this.rep.metadata;
    const temChave = (e: Partial<T>) =>
      primaryColumns.every(c => c.isGenerated || (c.getEntityValue(e) ?? undefined) !== undefined);
    const emCascata = relations.some(
      r => (r.isCascadeInsert || r.isCascadeUpdate) && entidades.some(e => r.getEntityValue(e) !== undefined),
    );
    return !emCascata && entidades.every(temChave);
  }

  /** The keys of those that are stored already. */
  private async chavesDe(entidades: Partial<T>[]): Promise<Set<unknown>> {
    const id = In(entidades.map(entidade => entidade.id));
    const opcoes = { select: { id: true }, where: { id }, loadEagerRelations: false };
    const gravadas = await this.rep.find(opcoes as FindManyOptions<T>);
    return new Set(gravadas.map(gravada => gravada.id));
  }
}

/** Tables of one row, which always has the key 1. */
export class RepParametrosBase<T extends Registro> extends RepositorioBase<T> {
  readonly IDPARAMETROS = 1;

  async recuperar(opcoes: FindOneOptions<T> = {}): Promise<T | null> {
    await this.pronto();
    return this.rep.findOne({ ...opcoes, where: { id: this.IDPARAMETROS } as FindOptionsWhere<T> });
  }

  /** A null leaves a column that takes none as it is stored: one faulty reply must not undo the good ones. */
  override async salvar(entidade: Partial<T>): Promise<T['id']> {
    await this.pronto();
    entidade.id = this.IDPARAMETROS;
    for (const { propertyName, isNullable } of this.rep.metadata.columns) {
      if (!isNullable) entidade[propertyName as keyof T] ??= undefined;
    }
    return super.salvar(entidade);
  }
}
