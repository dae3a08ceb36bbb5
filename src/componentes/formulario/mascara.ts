/**
 * Writes digits into a pattern such as "[00]/[00]/[0000]". The characters between the groups appear with the
 * digit after them, so that they never stand in the way of the delete key.
 */
export function aplicarMascara(texto: string, mascara: string): string {
  const digitos = [...texto.replace(/\D/g, '')];
  let escrito = '';
  let fixos = '';
  for (const simbolo of mascara.replace(/[[\]]/g, '')) {
    if (digitos.length === 0) break;
    if (simbolo !== '0') {
      fixos += simbolo;
      continue;
    }
    escrito += fixos + digitos.shift();
    fixos = '';
  }
  return escrito;
}
