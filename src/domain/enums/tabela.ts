/** Holds an entry for every member. Looked up by a plain number or text, which may be no member, it may give none. */
export type Tabela<Membro extends string | number, Valor = string> = Record<Membro, Valor> &
  Partial<Record<Membro extends string ? string : number, Valor>>;

type EnumInteiro<Membro extends number> = Record<string, Membro | string>;

/** The values of an integer enumeration in ascending order, which is the order of a picker's options. */
export function valoresDoEnum<Membro extends number>(enumeracao: EnumInteiro<Membro>): Membro[] {
  const valores = Object.values(enumeracao).filter((valor): valor is Membro => typeof valor === 'number');
  return valores.sort((a, b) => a - b);
}

export function nomeDoMembro(enumeracao: EnumInteiro<number>, valor: number): string | undefined {
  return enumeracao[valor] as string | undefined;
}

/** From code or label back to the member. */
export function inverter<Membro extends number>(
  tabela: Tabela<Membro, string>,
): Partial<Record<string, Membro>> {
  const pares = Object.entries<string>(tabela);
  return Object.fromEntries(pares.map(([membro, texto]) => [texto, Number(membro) as Membro]));
}

/** Leads from a twin value over its code to the code's label. */
export function compor<Gemeo extends number, Codigo extends string>(
  codigos: Tabela<Gemeo, Codigo>,
  rotulos: Tabela<Codigo>,
): Tabela<Gemeo> {
  const pares = Object.entries<Codigo>(codigos);
  return Object.fromEntries(pares.map(([gemeo, codigo]) => [gemeo, rotulos[codigo]])) as Tabela<Gemeo>;
}
