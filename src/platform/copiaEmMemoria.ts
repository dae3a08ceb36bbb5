import { emFila } from './emFila';

/** What the database says of a file that it can't read any more. */
const DANIFICADO = /malformed|not a database|unsupported file format/;

export interface Meio {
  lerTudo(): Promise<(readonly [string, string])[]>;
  gravar(chave: string, valor: string): Promise<void>;
  remover(chave: string): Promise<void>;
}

/**
 * A key-value store that is read from the device once and from memory afterwards. Where its file is damaged, another one
 * takes its place: the crew can do without what was kept there, but not without the app.
 */
export class CopiaEmMemoria {
  private carga: Promise<Map<string, string>> | undefined;
  private carregada: Map<string, string> | undefined;
  /** Keys whose value the device doesn't have yet. */
  private readonly mudadas = new Set<string>();
  private readonly naVez = emFila();

  constructor(
    private meio: Meio,
    private readonly reserva?: Meio,
  ) {}

  async init(): Promise<void> {
    await this.copia();
  }

  async getItem(chave: string): Promise<string | null> {
    return (await this.copia()).get(chave) ?? null;
  }

  /** For readers that can't wait. The start-up loads the copy before any of them. */
  lido(chave: string): string | null {
    return this.carregada?.get(chave) ?? null;
  }

  async valores(): Promise<string[]> {
    return [...(await this.copia()).values()];
  }

  /** Readers see the value at once, not only when the device has stored it. */
  async setItem(chave: string, valor: string): Promise<void> {
    (this.carregada ?? (await this.copia())).set(chave, valor);
    await this.guardar(chave);
  }

  async removeItem(chave: string): Promise<void> {
    const estava = (await this.copia()).delete(chave);
    if (estava || this.mudadas.has(chave)) await this.guardar(chave);
  }

  /** Completes once the device has every value, also those that it had no room for before, and fails when it can't. */
  gravarTudo(): Promise<void> {
    return this.naVez(async () => {
      for (const chave of this.mudadas) await this.guardarAtual(chave);
    });
  }

  /** Ends once nothing is being read from the device or written to it, however that goes. */
  async repousar(): Promise<void> {
    await this.copia().catch(() => undefined);
    await this.naVez(async () => undefined);
  }

  /** One write at a time: the device may end them in another order, and leave an older value behind. */
  private guardar(chave: string): Promise<void> {
    this.mudadas.add(chave);
    return this.naVez(() => this.guardarAtual(chave));
  }

  /** Values that change faster than the device writes are left out, but for the newest. */
  private async guardarAtual(chave: string): Promise<void> {
    if (!this.mudadas.delete(chave)) return;
    const valor = this.lido(chave);
    try {
      await (valor === null ? this.meio.remover(chave) : this.meio.gravar(chave, valor));
    } catch (falha) {
      this.mudadas.add(chave);
      throw falha;
    }
  }

  /** A failed load is tried again by the next reader. */
  private copia(): Promise<Map<string, string>> {
    this.carga ??= this.meio.lerTudo().then(
      pares => (this.carregada = new Map(pares)),
      (erro: Error) => {
        this.carga = undefined;
        if (!this.reserva || this.meio === this.reserva || !DANIFICADO.test(erro.message)) throw erro;
        this.meio = this.reserva;
        return this.copia();
      },
    );
    return this.carga;
  }
}
