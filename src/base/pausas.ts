import { passou } from '@/platform/passou';

import { sinalDoServidor } from './servidor';

interface Pausa {
  servidor: AbortSignal;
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
    const anterior = this.ler(chave)?.duracao ?? PRIMEIRA_MS / 2;
    if (this.vale(chave)) return anterior === this.maior;
    const duracao = Math.min(2 * anterior, this.maior);
    this.pausas.set(chave, { servidor: sinalDoServidor(), desde: Date.now(), duracao });
    return duracao === this.maior;
  }

  vale(chave: number): boolean {
    const pausa = this.ler(chave);
    return pausa !== undefined && !passou(pausa.duracao, pausa.desde);
  }

  /** This one has got through. What had held it up may have held up the others, too: their pauses end. */
  terminar(chave: number): void {
    if (!this.pausas.delete(chave)) return;
    for (const pausa of this.pausas.values()) pausa.desde = 0;
  }

  /** What one server has refused another may take at once. */
  private ler(chave: number): Pausa | undefined {
    const pausa = this.pausas.get(chave);
    return pausa?.servidor.aborted ? undefined : pausa;
  }
}
