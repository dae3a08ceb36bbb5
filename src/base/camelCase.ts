/** Keys in lower camel case at any depth: "error_description" and "Success" read `errorDescription`, `success`. */
export function converterChaves(valor: unknown): unknown {
  if (valor === null || typeof valor !== 'object') return valor;
  if (Array.isArray(valor)) return valor.map(converterChaves);
  const convertido: Record<string, unknown> = {};
  for (const chave in valor) convertido[camelCase(chave)] = converterChaves(valor[chave as never]);
  return convertido;
}

/** A long list repeats its few keys in every row. */
const convertidas = new Map<string, string>();

function camelCase(chave: string): string {
  const conhecida = convertidas.get(chave);
  if (conhecida !== undefined) return conhecida;
  const unida = chave.replace(/[_\-\s]+(\w)/g, (_, letra: string) => letra.toUpperCase());
  const convertida = unida.replace(/^[A-Z]+(?=[A-Z][a-z])|^[A-Z]+/, inicio => inicio.toLowerCase());
  convertidas.set(chave, convertida);
  return convertida;
}
