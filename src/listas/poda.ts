import type { EntityManager, ObjectLiteral, Repository } from 'typeorm';

import { migracoes } from '@/database/migrations';

interface Ligacao {
  tabela: string;
  id: number | string;
  de: string;
  para: string;
}

const LINHAS_POR_COMANDO = 100;

const chaveDe = (valores: unknown[]) => valores.join('/');

const ehLista = (tabela: string) =>
  migracoes.some(({ lista, sql }) => lista !== undefined && sql.startsWith(`CREATE TABLE ${tabela} (`));

/** Requests name many rows without a foreign key, since either may come first. So do lists: those do without. */
const ligacoesDoTrabalho = ({ dataSource }: EntityManager, tabela: string): Ligacao[] =>
  dataSource.entityMetadatas
    .flatMap(({ relations }) => relations)
    .filter(({ isOwning, inverseEntityMetadata }) => isOwning && inverseEntityMetadata.tableName === tabela)
    .filter(({ entityMetadata }) => !ehLista(entityMetadata.tableName))
    .flatMap(({ entityMetadata, propertyName, joinColumns }) =>
      joinColumns.map(({ databaseName, referencedColumn }) => ({
        tabela: entityMetadata.tableName,
        id: propertyName,
        de: databaseName,
        para: referencedColumn?.databaseName ?? 'ID',
      })),
    );

/** The condition that no row of another table names the row. */
async function semUso(gerente: EntityManager, tabela: string): Promise<string> {
  const chaves: Ligacao[] = await gerente.query(
    `SELECT m.name AS tabela, f.id AS id, f."from" AS de, f."to" AS para
     FROM sqlite_master m, pragma_foreign_key_list(m.name) f
     WHERE m.type = 'table' AND f."table" = ?`,
    [tabela],
  );
  const buscas = new Map<string, string>();
  for (const { tabela: outra, id, de, para } of [...chaves, ...ligacoesDoTrabalho(gerente, tabela)]) {
    const busca = buscas.get(`${outra}/${id}`) ?? `SELECT 1 FROM "${outra}" WHERE 1`;
    buscas.set(`${outra}/${id}`, `${busca} AND "${outra}"."${de}" = "${tabela}"."${para}"`);
  }
  return [...buscas.values()].map(busca => ` AND NOT EXISTS (${busca})`).join('');
}

/**
 * Deletes the rows that no record of the list matches in the given fields. A row that another table still
 * names stays: the crew's records must neither lose it nor go with it.
 */
export async function podar(
  { manager, metadata }: Repository<ObjectLiteral>,
  campos: string[],
  manter: ObjectLiteral[],
): Promise<void> {
  const tabela = metadata.tableName;
  const colunas = campos.map(campo => `"${metadata.findColumnWithPropertyName(campo)?.databaseName}"`);
  const listados = new Set(manter.map(registro => chaveDe(campos.map(campo => registro[campo]))));
  const linhas: ObjectLiteral[] = await manager.query(`SELECT DISTINCT ${colunas} FROM "${tabela}"`);
  const sumidas = linhas
    .map(linha => Object.values(linha))
    .filter(valores => !listados.has(chaveDe(valores)));
  if (!sumidas.length) return;

  const livre = await semUso(manager, tabela);
  const marcas = `(${campos.map(() => '?')})`;
  for (let i = 0; i < sumidas.length; i += LINHAS_POR_COMANDO) {
    const bloco = sumidas.slice(i, i + LINHAS_POR_COMANDO);
    await manager.query(
      `DELETE FROM "${tabela}" WHERE (${colunas}) IN (VALUES ${bloco.map(() => marcas)})${livre}`,
      bloco.flat(),
    );
  }
}
