/** A code without its name is shown alone. */
export const codigoENome = (codigo?: number | string | null, nome?: string | null) =>
  nome ? `${codigo ?? ''} - ${nome}` : String(codigo ?? '');
