import { EnumSimNao, EnumSimNaoString } from '@/enums';

export const casoSimTrueString = (texto: string | null | undefined): boolean =>
  texto?.toUpperCase() === EnumSimNaoString.sim;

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
