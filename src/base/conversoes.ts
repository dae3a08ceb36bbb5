import { EnumSimNao, EnumSimNaoString } from '@/enums';

/** The server says yes with "S", true or 1. */
export const casoSimTrueString = (valor: unknown): boolean =>
  typeof valor === 'string' ? valor.toUpperCase() === EnumSimNaoString.sim : valor === true || valor === 1;

export const casoTrueSimString = (valor: boolean): EnumSimNaoString =>
  valor ? EnumSimNaoString.sim : EnumSimNaoString.nao;

export const casoSimTrue = (numero: number | null | undefined): boolean => numero === EnumSimNao.Sim;

/** The first record of each id, in their order. */
export function distinct<T extends { id: unknown }>(registros: (T | null | undefined)[]): T[] {
  const vistos = new Set<unknown>();
  return registros.filter((registro): registro is T => {
    if (!registro || vistos.has(registro.id)) return false;
    vistos.add(registro.id);
    return true;
  });
}
