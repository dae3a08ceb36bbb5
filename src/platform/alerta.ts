import { registrarErro } from './relatorioErros';

/** Orders arrive in bunches: one alert speaks for all that come this close together. */
const INTERVALO_MS = 10_000;

interface Campainha {
  /** Rings at once and, unless the minutes are 0, again and again after so many. */
  tocar(minutos: number): Promise<void>;
  calar(): Promise<void>;
}

/** The sound that calls the crew to a new work order. Nobody waits for it, so its steps keep their order here. */
export class Alerta {
  private fila = Promise.resolve();
  private desde = 0;

  constructor(private readonly campainha: Campainha) {}

  /** Minutes between two sounds; 0 sounds once, -1 is for an emergency, which has no frequency of its own. */
  scheduleAlarm = (minutos: number): void => {
    if (Date.now() - this.desde < INTERVALO_MS) return;
    this.desde = Date.now();
    this.emOrdem(() => this.campainha.tocar(minutos < 0 ? 1 : minutos));
  };

  cancelAlarm = (): void => {
    this.desde = 0;
    this.emOrdem(() => this.campainha.calar());
  };

  private emOrdem(passo: () => Promise<void>): void {
    this.fila = this.fila.then(passo).catch(registrarErro);
  }
}
