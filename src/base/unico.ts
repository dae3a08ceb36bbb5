/** A factory that builds its one instance on the first call. */
export function unico<T>(criar: () => T): () => T {
  let instancia: { valor: T } | undefined;
  return () => (instancia ??= { valor: criar() }).valor;
}
