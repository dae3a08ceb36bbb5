/**
 * Keeps the connection as one flag in memory. Assigning it calls each listener at once, even when
 * the value stays the same.
 */
const ouvintes = new Set<() => void>();
let ligada = true;

/** Tests switch the connection off and on here. */
export const rede = {
  get ligada() {
    return ligada;
  },
  set ligada(valor: boolean) {
    ligada = valor;
    ouvintes.forEach(ouvinte => ouvinte());
  },
};

export const emRede = async (): Promise<boolean> => ligada;

export function ouvirRede(aoMudar: () => void): () => void {
  ouvintes.add(aoMudar);
  return () => void ouvintes.delete(aoMudar);
}
