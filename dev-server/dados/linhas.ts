/** Rows with the keys 1, 2, 3 ... */
export const numerar = <T extends object>(linhas: T[]) => linhas.map((linha, i) => ({ id: i + 1, ...linha }));

export const descrever = (...descricoes: string[]) => numerar(descricoes.map(descricao => ({ descricao })));

export const nomear = (...nomes: string[]) => numerar(nomes.map(nome => ({ nome })));

/** Adds the same values to all rows. */
export const com = <T extends object, V extends object>(valores: V, linhas: T[]): (T & V)[] =>
  linhas.map(linha => ({ ...linha, ...valores }));

/** Rows whose keys are codes. */
export const codificar = (descricoes: Record<string, string>) =>
  Object.entries(descricoes).map(([id, descricao]) => ({ id, descricao }));

/** Walks around a list, so that sample data vary without chance. */
export const volta = <T>(lista: readonly T[], posicao: number) => lista[posicao % lista.length];
