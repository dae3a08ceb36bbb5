import type { EnumControleSincronismo } from '@/enums';

export interface Migracao {
  /** Logged on every device that has run the migration: keep its spelling, slips included. */
  nome: string;
  sql: string;
  /** The reference list kept in the table; it starts as never synchronised. */
  lista?: EnumControleSincronismo;
}

/** The migrations that a file has run, in the form that the devices in use have it. */
export const CRIA_REGISTRO = `CREATE TABLE IF NOT EXISTS migrations (
  id integer PRIMARY KEY AUTOINCREMENT NOT NULL,
  timestamp bigint NOT NULL,
  name varchar NOT NULL
)`;

/** The last 13 characters of a migration's name: the place of the first ones in the order. */
export const numero = ({ nome }: Migracao): number => Number(nome.slice(-13));

const daLista = ({ lista, sql }: Migracao) => [
  // Marks the rows that the server has withdrawn.
  `ALTER TABLE ${sql.split(' ')[2]} ADD COLUMN RETIRADA boolean NOT NULL DEFAULT 0`,
  `INSERT INTO CONTROLE_SINCRONISMO (ID) VALUES (${lista}) ON CONFLICT DO NOTHING`,
];

/** The table, the row of its list, and the entry in the log. */
export const comandos = (migracao: Migracao): string[] => [
  migracao.sql,
  ...(migracao.lista === undefined ? [] : daLista(migracao)),
  `INSERT INTO migrations (timestamp, name) VALUES (${numero(migracao)}, '${migracao.nome}')`,
];
