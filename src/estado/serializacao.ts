const DATA = '$data';

/** JSON has no dates: they are marked, so that a restored record holds dates where the fresh one did. */
export const paraTexto = (valor: unknown): string =>
  JSON.stringify(valor, function (this: Record<string, unknown>, campo, escrito) {
    return escrito !== null && this[campo] instanceof Date ? { [DATA]: escrito } : escrito;
  });

export const deTexto = (texto: string): unknown =>
  JSON.parse(texto, (_, valor) => (typeof valor?.[DATA] === 'string' ? new Date(valor[DATA]) : valor));
