import { passou } from '@/platform/passou';

interface Pausa {
  desde: number;
  duracao: number;
}

const PRIMEIRA_MS = 60_000;

/** What isn't tried again for a while, by its key: after each failure twice as long, up to the longest pause. */
export class Pausas {
  private readonly pausas = new Map<number, Pausa>();

  constructor(private readonly maior: number) {}

  /** A failure during a pause doesn't lengthen it. Answers whether it has reached the longest. */
  alongar(chave: number): boolean {
    const { desde, duracao } = this.pausas.get(chave) ?? { desde: 0, duracao: PRIMEIRA_MS / 2 };
    if (!passou(duracao, desde)) return duracao === this.maior;
    const pausa = { desde: Date.now(), duracao: Math.min(2 * duracao, this.maior) };
    this.pausas.set(chave, pausa);
    return pausa.duracao === this.maior;
  }

  vale(chave: number): boolean {
    const pausa = this.pausas.get(chave);
    return pausa !== undefined && !passou(pausa.duracao, pausa.desde);
  }

  /** This one has got through. What had held it up may have held up the others, too: their pauses end. */
  terminar(chave: number): void {
    if (!this.pausas.delete(chave)) return;
    for (const pausa of this.pausas.values()) pausa.desde = 0;
  }
}
