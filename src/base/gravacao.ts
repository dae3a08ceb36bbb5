import type { DataSource, EntityManager, EntityMetadata, ObjectLiteral } from 'typeorm';

type ColumnMetadata = EntityMetadata['columns'][number];

interface Campo {
  coluna: ColumnMetadata;
  nome: string;
  /** Text of the value when the record has none: the record's own default, not the table's. */
  padrao: string;
  /** A loaded relation on the same column wins over the plain field; an absent one leaves the field alone. */
  ler(registro: ObjectLiteral): unknown;
  converter(valor: unknown): unknown;
}

/** What SQLite takes in one statement. */
export const LIMITE_PARAMETROS = 32_766;
const GRAVADOS_COMO_SAO: unknown[] = ['integer', 'varchar', 'numeric'];

/**
 * Writes the columns of records, and nothing of what they are related to. A field that is unset keeps its
 * stored value, or gets the record's default in a new row.
 */
export class Gravacao {
  private readonly tabela: string;
  private readonly campos: Campo[];
  private readonly chaves: Campo[];
  private readonly filtro: string;

  /** With `preencher`, a required column gets 0 or the empty text for null, and where it has no default. */
  constructor(
    private readonly gerente: EntityManager,
    metadados: EntityMetadata,
    preencher = false,
  ) {
    this.tabela = `"${metadados.tableName}"`;
    this.campos = camposDe(gerente.dataSource, metadados, preencher);
    this.chaves = this.campos.filter(({ coluna }) => coluna.isPrimary);
    this.filtro = this.chaves.map(({ nome }) => `${nome} = ?`).join(' AND ');
  }

  /** The first field that the table requires and the record doesn't have. */
  faltaEm(registro: ObjectLiteral): string | undefined {
    const falta = this.campos.find(campo => {
      if (campo.coluna.isNullable || campo.coluna.isGenerated) return false;
      const valor = campo.ler(registro);
      return valor === null || (valor === undefined && campo.padrao === 'NULL');
    });
    return falta?.coluna.propertyName;
  }

  /** Answers the key of the new row. */
  async inserir(registro: ObjectLiteral): Promise<number> {
    const presentes = this.campos.filter(campo => !campo.coluna.isGenerated || temValor(registro, campo));
    const sql = `INSERT INTO ${this.tabela} (${nomes(presentes)}) VALUES ${linha(registro, presentes)}`;
    return this.gerente.query(sql, valores([registro], presentes));
  }

  /** Answers whether the row exists. */
  async atualizar(registro: ObjectLiteral): Promise<boolean> {
    const mudados = this.mudados(registro);
    const alvo = mudados.length ? mudados : this.chaves;
    const sql = `UPDATE ${this.tabela} SET ${alvo.map(({ nome }) => `${nome} = ?`)} WHERE ${this.filtro}`;
    const executor = this.gerente.queryRunner ?? this.gerente.dataSource.createQueryRunner();
    const parametros = [...alvo, ...this.chaves].map(campo => campo.converter(campo.ler(registro)));
    const { affected } = await executor.query(sql, parametros, true);
    return Boolean(affected);
  }

  /** Inserts or updates records by their keys, `bloco` rows a statement. The database gives missing keys. */
  async gravarBlocos(registros: ObjectLiteral[], bloco: number): Promise<void> {
    const maximo = Math.min(bloco, Math.max(1, Math.floor(LIMITE_PARAMETROS / this.campos.length)));
    let inicio = 0;
    while (inicio < registros.length) {
      const primeiro = registros[inicio];
      let fim = inicio + 1;
      while (fim < registros.length && fim - inicio < maximo && this.iguais(primeiro, registros[fim])) fim++;
      await this.gravarBloco(registros.slice(inicio, fim));
      inicio = fim;
    }
  }

  /** All records of the block have the same fields. */
  private async gravarBloco(registros: ObjectLiteral[]): Promise<void> {
    const [primeiro] = registros;
    const completo = this.campos.every(
      c => temValor(primeiro, c) || c.padrao !== 'NULL' || c.coluna.isNullable || c.coluna.isGenerated,
    );
    // The engine checks NOT NULL before it sees that the row exists: partial records go one by one.
    if (!completo) return this.gravarUmAUm(registros);
    const mudados = this.mudados(primeiro).map(({ nome }) => `${nome} = excluded.${nome}`);
    const linhas = Array(registros.length).fill(linha(primeiro, this.campos));
    const ultima: number = await this.gerente.query(
      `INSERT INTO ${this.tabela} (${nomes(this.campos)}) VALUES ${linhas}
       ON CONFLICT (${nomes(this.chaves)}) DO ${mudados.length ? `UPDATE SET ${mudados}` : 'NOTHING'}`,
      valores(registros, this.campos),
    );
    // The keys that one statement hands out follow each other.
    const gerada = this.chaves.find(c => c.coluna.isGenerated && !temValor(primeiro, c));
    if (gerada)
      registros.forEach((r, i) => gerada.coluna.setEntityValue(r, ultima - registros.length + 1 + i));
  }

  private async gravarUmAUm(registros: ObjectLiteral[]): Promise<void> {
    for (const registro of registros) if (!(await this.atualizar(registro))) await this.inserir(registro);
  }

  private iguais(um: ObjectLiteral, outro: ObjectLiteral): boolean {
    return this.campos.every(campo => temValor(um, campo) === temValor(outro, campo));
  }

  private mudados(registro: ObjectLiteral): Campo[] {
    return this.campos.filter(campo => !campo.coluna.isPrimary && temValor(registro, campo));
  }
}

const temValor = (registro: ObjectLiteral, campo: Campo) => campo.ler(registro) !== undefined;

const nomes = (campos: Campo[]) => campos.map(({ nome }) => nome).join(', ');

const linha = (registro: ObjectLiteral, campos: Campo[]) =>
  `(${campos.map(campo => (temValor(registro, campo) ? '?' : campo.padrao)).join(', ')})`;

function valores(registros: ObjectLiteral[], campos: Campo[]): unknown[] {
  const lidos: unknown[] = [];
  for (const registro of registros) {
    for (const campo of campos) {
      const valor = campo.ler(registro);
      if (valor !== undefined) lidos.push(campo.converter(valor));
    }
  }
  return lidos;
}

const conhecidos = new WeakMap<EntityMetadata, Record<string, Campo[]>>();

/** Worked out once: a synchronisation writes tens of thousands of rows. */
function camposDe({ driver }: DataSource, metadados: EntityMetadata, preencher: boolean): Campo[] {
  const doRegistro = conhecidos.get(metadados) ?? {};
  conhecidos.set(metadados, doRegistro);
  return (doRegistro[`${preencher}`] ??= metadados.columns.map(coluna => {
    const { propertyName, type, relationMetadata, referencedColumn, isNullable } = coluna;
    const simples = GRAVADOS_COMO_SAO.includes(type);
    const nada = preencher && simples && !isNullable ? vazioDe(coluna) : null;
    return {
      coluna,
      nome: `"${coluna.databaseName}"`,
      padrao:
        (coluna.default ?? null) === null
          ? semPadrao(coluna, preencher)
          : `${driver.normalizeDefault(coluna)}`,
      ler: relationMetadata || referencedColumn ? r => coluna.getEntityValue(r) : r => r[propertyName],
      converter: simples
        ? valor => valor ?? nada
        : valor => driver.preparePersistentValue(valor, coluna) ?? null,
    };
  }));
}

function semPadrao({ isNullable, isGenerated, type }: ColumnMetadata, preencher: boolean): string {
  if (!preencher || isNullable || isGenerated) return 'NULL';
  return type === 'varchar' ? "''" : '0';
}

const vazioDe = ({ type }: ColumnMetadata) => (type === 'varchar' ? '' : 0);
