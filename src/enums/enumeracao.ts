type Valor = string | number;

/** A member's value, its label, and the letter by which the server knows it, where that isn't the value. */
type Membros = Readonly<Record<string, readonly [valor: Valor, descricao?: string, letra?: string]>>;
type Valores<M extends Membros> = M[keyof M][0];
/** The values of those members that have a label, or a letter. */
type ValoresCom<M extends Membros, Parte> = Extract<M[keyof M], Parte>[0];

/** Holds an entry for every member. Looked up by a plain number or text, which may be no member, it may give none. */
export type Tabela<V extends Valor, T = string> = Record<V, T> &
  Partial<Record<V extends string ? string : number, T>>;

export type Enumeracao<M extends Membros = Membros> = { readonly [K in keyof M]: M[K][0] } & {
  /** In the order in which pickers offer them. */
  readonly valores: readonly Valores<M>[];
  readonly descricao: Tabela<ValoresCom<M, { 1: string }>>;
  readonly letra: Tabela<ValoresCom<M, { 2: string }>>;
  /** From the server's letter back to the member. */
  readonly daLetra: Partial<Record<string, Valores<M>>>;
};

/** Any of an enumeration's values. */
export type Membro<E extends { valores: readonly Valor[] }> = E['valores'][number];

/** An enumeration and what belongs to its members, as one value. */
export function enumeracao<const M extends Membros>(membros: M): Enumeracao<M> {
  const linhas = Object.entries(membros);
  const tabela = (coluna: 1 | 2) =>
    Object.fromEntries(linhas.map(([, membro]) => [membro[0], membro[coluna]]));
  return {
    ...Object.fromEntries(linhas.map(([nome, [valor]]) => [nome, valor])),
    valores: linhas.map(([, [valor]]) => valor),
    descricao: tabela(1),
    letra: tabela(2),
    daLetra: Object.fromEntries(linhas.map(([, [valor, , letra]]) => [letra, valor])),
  } as unknown as Enumeracao<M>;
}

export const nomeDoMembro = (membros: object, valor: unknown): string | undefined =>
  Object.entries(membros).find(([, membro]) => membro === valor)?.[0];
