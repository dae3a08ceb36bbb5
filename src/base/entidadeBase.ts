import { PrimaryGeneratedColumn } from 'typeorm';

/** Every table has the integer key "ID"; the database assigns it where the server brings none. */
export abstract class EntidadeBase {
  @PrimaryGeneratedColumn({ name: 'ID', type: 'integer' })
  id!: number;
}

/** Any record. The few lists that the server keys by a text code, or by two columns, declare their own key. */
export interface Registro {
  id: number | string;
}
