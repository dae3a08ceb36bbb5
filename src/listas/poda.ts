import type { ObjectLiteral, Repository } from 'typeorm';

import { migracoes } from '@/database/migrations';
import { EnumEtapaEncaminhamento, EnumSituacaoEncaminhamento } from '@/enums';

/** Columns of a record that name a row of the list, and those of the list's key that they hold. */
interface Uso {
  tabela: string;
  de: string[];
  para: string[];
}

const LINHAS_POR_COMANDO = 100;

const { Pendente, Aceito } = EnumSituacaoEncaminhamento;

/** For an open order the crew may have chosen a row and not saved it yet. */
const SEM_ORDEM_ABERTA = `NOT EXISTS (SELECT 1 FROM ENCAMINHAMENTOS
  WHERE ETAPA NOT IN (${EnumEtapaEncaminhamento.Pendente}, ${EnumEtapaEncaminhamento.Concluida})
  AND SITUACAO IN (${Pendente}, ${Aceito}))`;

const chaveDe = (valores: unknown[]) => valores.join('/');

const ehLista = (tabela: string) =>
  migracoes.some(({ lista, sql }) => lista !== undefined && sql.startsWith(`CREATE TABLE ${tabela} (`));

/** Codes that aren't the list's whole key in one column: `para` says which part of it, where it isn't all. */
const OUTROS_CODIGOS: { lista: string; tabela: string; de: string[]; para?: string[] }[] = [
  { lista: 'BAIRROS', tabela: 'NOVA_SOLICITACOES', de: ['CODIGO_BAIRRO', 'CODIGO_REGIAO'] },
  { lista: 'BAIRROS', tabela: 'SOLICITACOES_NOTA_SERVICO', de: ['IDBAIRRO', 'IDREGIAO'] },
  {
    lista: 'MTCHECK_LIST_SERVICOS',
    tabela: 'VISTORIA_MEDICAO_TENSAO_MEDICAO_SERVICO_CONCLUSAO_ATENDIMENTO_ENCAMINHAMENTO',
    de: ['SEQUENCIAL', 'CODIGO_CHECKLIST'],
  },
  // A crew can only be closed for a reason that belongs to the one that it was formed for.
  {
    lista: 'MOTIVO_LOGOFF_EQUIPES',
    tabela: 'FORMACAO_EQUIPE',
    de: ['IDMOTIVO_FORMACAO'],
    para: ['IDFORMACAO'],
  },
];

/** The records' own relations, and the codes without one. What only another list names may go. */
function usosDe({ manager, metadata }: Repository<ObjectLiteral>): Uso[] {
  const { tableName, primaryColumns } = metadata;
  const { entityMetadatas } = manager.dataSource;
  const relacoes = entityMetadatas
    .flatMap(({ relations }) => relations)
    .filter(
      ({ isOwning, inverseEntityMetadata }) => isOwning && inverseEntityMetadata.tableName === tableName,
    )
    .filter(({ entityMetadata }) => !ehLista(entityMetadata.tableName))
    .map(({ entityMetadata, joinColumns }) => ({
      tabela: entityMetadata.tableName,
      de: joinColumns.map(({ databaseName }) => databaseName),
      para: joinColumns.map(({ referencedColumn }) => referencedColumn?.databaseName ?? 'ID'),
    }));
  const codigos = [
    ...entityMetadatas.flatMap(({ tableName: tabela, columns }) =>
      columns
        .filter(({ comment }) => comment === tableName)
        .map(({ databaseName }) => ({ tabela, de: [databaseName] })),
    ),
    ...OUTROS_CODIGOS.filter(({ lista }) => lista === tableName),
  ];
  const para = primaryColumns.map(({ databaseName }) => databaseName);
  return [...relacoes, ...codigos.map(codigo => ({ para, ...codigo }))];
}

const semUso = ({ tabela, de, para }: Uso) =>
  `(${para}) NOT IN (SELECT ${de} FROM ${tabela} WHERE ${de.map(c => `${c} IS NOT NULL`).join(' AND ')})`;

/** Marks the rows that no record of the reply matches in the given fields, and those only. */
export async function marcarRetiradas(
  { manager, metadata }: Repository<ObjectLiteral>,
  campos: string[],
  listadas: ObjectLiteral[],
): Promise<void> {
  const tabela = metadata.tableName;
  const colunas = campos.map(campo => metadata.findColumnWithPropertyName(campo)?.databaseName);
  const chaves = new Set(listadas.map(registro => chaveDe(campos.map(campo => registro[campo]))));
  const linhas: ObjectLiteral[] = await manager.query(`SELECT DISTINCT ${colunas} FROM ${tabela}`);
  const sumidas = linhas.map(linha => Object.values(linha)).filter(valores => !chaves.has(chaveDe(valores)));

  await manager.query(`UPDATE ${tabela} SET RETIRADA = 0 WHERE RETIRADA = 1`);
  const marcas = `(${campos.map(() => '?')})`;
  for (let i = 0; i < sumidas.length; i += LINHAS_POR_COMANDO) {
    const bloco = sumidas.slice(i, i + LINHAS_POR_COMANDO);
    await manager.query(
      `UPDATE ${tabela} SET RETIRADA = 1 WHERE (${colunas}) IN (VALUES ${bloco.map(() => marcas)})`,
      bloco.flat(),
    );
  }
}

/**
 * Deletes the marked rows that no record uses: what the crew has stored keeps its text. While an order is open,
 * nothing is deleted.
 */
export async function podar(rep: Repository<ObjectLiteral>): Promise<void> {
  const condicoes = ['RETIRADA = 1', SEM_ORDEM_ABERTA, ...usosDe(rep).map(semUso)];
  await rep.manager.query(`DELETE FROM ${rep.metadata.tableName} WHERE ${condicoes.join(' AND ')}`);
}
