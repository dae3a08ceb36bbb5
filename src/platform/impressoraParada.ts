/** The printer takes no more data, for example without paper. Only the crew can help. */
export class ImpressoraParada extends Error {
  constructor() {
    super('A impressora não responde. Verifique o papel, desligue-a e ligue-a novamente.');
  }
}
