/** Only the crew can help a printer that takes nothing more, as one without paper. */
export class ImpressoraParada extends Error {
  constructor() {
    super('A impressora não responde. Verifique o papel, desligue-a e ligue-a novamente.');
  }
}
