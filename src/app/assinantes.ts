import type { EntitySubscriberInterface, ObjectLiteral } from 'typeorm';

import { EnumEventSubscriber } from '@/domain/enums';
import { novoId } from '@/platform/cripto';

/** What to call when a row of an entity is written. */
export interface Ouvinte<T> {
  action: (mudanca: { item: T; old?: T }) => Promise<unknown>;
  before: boolean;
  on: EnumEventSubscriber;
}

/** What is written, and what was there, as far as the writer knows. */
interface Escrita {
  entity?: object;
  databaseEntity?: object;
}

interface OuvinteRegistrado extends Ouvinte<never> {
  id: string;
  entity: string;
}

/** Lets screens follow the rows of one entity. The connection and the repository each hold an instance. */
export abstract class EntitySubscriber<T extends ObjectLiteral> implements EntitySubscriberInterface<T> {
  private static methods: OuvinteRegistrado[] = [];
  private readonly id: string;

  constructor(readonly entity: new () => T) {
    this.id = `${entity.name}EventSubscriberMethods`;
  }

  getAllForStorage(): OuvinteRegistrado[] {
    return EntitySubscriber.methods;
  }

  saveAllInStorage(lista: OuvinteRegistrado[]): void {
    EntitySubscriber.methods = lista;
  }

  addMethod(config: Ouvinte<T>): string {
    const registro = { ...config, id: novoId(), entity: this.id } as OuvinteRegistrado;
    this.saveAllInStorage([...this.getAllForStorage(), registro]);
    return registro.id;
  }

  removeMethod(id: string): void {
    this.saveAllInStorage(this.getAllForStorage().filter(registro => registro.id !== id));
  }

  listenTo(): new () => T {
    return this.entity;
  }

  beforeInsert({ entity: item }: Escrita): void {
    this.avisar(true, EnumEventSubscriber.INSERT, { item });
  }

  afterInsert({ entity: item }: Escrita): void {
    this.avisar(false, EnumEventSubscriber.INSERT, { item });
  }

  beforeUpdate({ entity: item, databaseEntity: old }: Escrita): void {
    this.avisar(true, EnumEventSubscriber.UPDATE, { item, old });
  }

  afterUpdate({ entity: item, databaseEntity: old }: Escrita): void {
    this.avisar(false, EnumEventSubscriber.UPDATE, { item, old });
  }

  beforeRemove({ entity: item, databaseEntity: old }: Escrita): void {
    this.avisar(true, EnumEventSubscriber.DELETE, { item, old });
  }

  afterRemove({ entity: item, databaseEntity: old }: Escrita): void {
    this.avisar(false, EnumEventSubscriber.DELETE, { item, old });
  }

  /** Nobody waits for the listeners, and their failures don't touch the write. */
  private avisar(before: boolean, on: EnumEventSubscriber, mudanca: { item: unknown; old?: unknown }): void {
    this.getAllForStorage()
      .filter(
        r => r.before === before && r.entity === this.id && (r.on === on || r.on === EnumEventSubscriber.ALL),
      )
      .forEach(async registro => {
        try {
          await registro.action(mudanca as never);
        } catch {
          // A screen that fails to refresh must not disturb the crew's record.
        }
      });
  }
}
