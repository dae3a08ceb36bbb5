import { armazenamento } from './armazenamento';
import { emFila } from './emFila';
import { passou } from './passou';
import { registrarErro } from './relatorioErros';

/** Orders arrive in bunches: one sound speaks for all that come this close together. */
const INTERVALO_MS = 5000;
const CHAVE = 'alerta/ordens';

interface Campainha {
  tocar(): Promise<void>;
  /** Sounds again and again after so many minutes, whatever repeated before. */
  repetir(minutos: number): Promise<void>;
  calar(): Promise<void>;
}

/**
 * The sound that calls the crew to new work orders. It keeps the orders that it goes on sounding for, since it
 * outlives the process. Nobody waits for it, so its steps keep their order here.
 */
export class Alerta {
  private readonly naVez = emFila();
  private desde = 0;
  private cada = 0;

  constructor(private readonly campainha: Campainha) {}

  /** Minutes between two sounds; 0 sounds once, -1 is for an emergency, which has no frequency of its own. */
  scheduleAlarm = (minutos: number, ordens: number[]): void =>
    this.emOrdem(async () => {
      if (passou(INTERVALO_MS, this.desde)) {
        this.desde = Date.now();
        await this.campainha.tocar();
      }
      if (!minutos) return;
      await armazenamento.setItem(CHAVE, JSON.stringify([...(await this.ordens()), ...ordens]));
      const cada = Math.max(minutos, 1);
      if (cada === this.cada) return;
      this.cada = cada;
      await this.campainha.repetir(cada);
    });

  /** Somebody has answered it. */
  cancelAlarm = (): void => this.emOrdem(() => this.encerrar());

  /** Ends it once none of its orders is left. */
  conferir = (restaAlguma: (ordens: number[]) => Promise<boolean>): void =>
    this.emOrdem(async () => {
      const ordens = await this.ordens();
      if (ordens.length && !(await restaAlguma(ordens))) await this.encerrar();
    });

  private async ordens(): Promise<number[]> {
    return JSON.parse((await armazenamento.getItem(CHAVE)) || '[]');
  }

  private async encerrar(): Promise<void> {
    this.desde = 0;
    this.cada = 0;
    await this.campainha.calar();
    await armazenamento.removeItem(CHAVE);
  }

  private emOrdem(passo: () => Promise<void>): void {
    this.naVez(passo).catch(registrarErro);
  }
}
