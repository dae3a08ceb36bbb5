import { passou } from '@/platform/passou';

interface Pausa {
  desde: number;
  duracao: number;
}

/** What isn't tried again for a while, by its key. A clock that was set back ends the pause. */
export class Pausas {
  private readonly pausas = new Map<number, Pausa>();

  comecar(chave: number, duracao: number): void {
    this.pausas.set(chave, { desde: Date.now(), duracao });
  }

  vale(chave: number): boolean {
    const pausa = this.pausas.get(chave);
    return pausa !== undefined && !passou(pausa.duracao, pausa.desde);
  }

  /** How long the last one was, whether or not it is over. */
  duracao(chave: number): number | undefined {
    return this.pausas.get(chave)?.duracao;
  }

  terminar(): void {
    this.pausas.clear();
  }
}
