import type { EntitySubscriberInterface, ObjectLiteral, QueryRunner } from 'typeorm';

import { EnumEventSubscriber } from '@/enums';
import { novoId } from '@/platform/cripto';

import { aposUnidade } from './mudancas';

/** What to call when a row of an entity has been written. */
export interface Ouvinte<T> {
  action: (mudanca: { item: T; old?: T }) => Promise<unknown>;
  on: EnumEventSubscriber;
}

/** What is written, and what was there, as far as the writer knows. */
interface Escrita {
  entity?: object;
  databaseEntity?: object;
  queryRunner?: QueryRunner;
}

interface OuvinteRegistrado extends Ouvinte<never> {
  id: string;
  entity: string;
}

/** Lets others follow the rows of one entity. The connection and the repository each hold an instance. */
export abstract class EntitySubscriber<T extends ObjectLiteral> implements EntitySubscriberInterface<T> {
  private static ouvintes: OuvinteRegistrado[] = [];

  constructor(readonly entity: new () => T) {}

  addMethod(ouvinte: Ouvinte<T>): string {
    const registro = { ...ouvinte, id: novoId(), entity: this.entity.name } as OuvinteRegistrado;
    EntitySubscriber.ouvintes = [...EntitySubscriber.ouvintes, registro];
    return registro.id;
  }

  removeMethod(id: string): void {
    EntitySubscriber.ouvintes = EntitySubscriber.ouvintes.filter(registro => registro.id !== id);
  }

  listenTo(): new () => T {
    return this.entity;
  }

  afterInsert(escrita: Escrita): void {
    this.avisar(EnumEventSubscriber.INSERT, escrita);
  }

  afterUpdate(escrita: Escrita): void {
    this.avisar(EnumEventSubscriber.UPDATE, escrita);
  }

  afterRemove(escrita: Escrita): void {
    this.avisar(EnumEventSubscriber.DELETE, escrita);
  }

  private avisar(on: EnumEventSubscriber, { entity: item, databaseEntity: old, queryRunner }: Escrita): void {
    aposUnidade(queryRunner, () => {
      for (const ouvinte of EntitySubscriber.ouvintes) {
        if (ouvinte.entity !== this.entity.name) continue;
        if (ouvinte.on !== on && ouvinte.on !== EnumEventSubscriber.ALL) continue;
        // Nobody waits for the listeners, and their failures don't touch the write.
        Promise.resolve(ouvinte.action({ item, old } as never)).catch(() => undefined);
      }
    });
  }
}
