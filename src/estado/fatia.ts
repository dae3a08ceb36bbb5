import type { UnknownAction } from '@reduxjs/toolkit';

/** One slice of the state. Its actions carry the fields that they replace; every other action leaves it as it is. */
export class Fatia<Campos extends object> {
  private readonly tipos = new Set<string>();

  constructor(private readonly inicial: Campos) {}

  /** Declares an action type of this slice and gives its creator. */
  acao<Argumentos extends unknown[]>(type: string, campos: (...argumentos: Argumentos) => Partial<Campos>) {
    this.tipos.add(type);
    return (...argumentos: Argumentos) => ({ type, payload: campos(...argumentos) });
  }

  readonly responder = (estado: Campos = this.inicial, { type, payload }: UnknownAction): Campos =>
    this.tipos.has(type) ? { ...estado, ...(payload as Partial<Campos>) } : estado;
}
