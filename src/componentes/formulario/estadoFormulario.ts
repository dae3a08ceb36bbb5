import type { ReactElement } from 'react';

import { mostrarFalha } from '@/componentes/mostrarFalha';

/** What a form says about one of its fields. `F` holds the values of all of them. */
export interface Regras<F, V> {
  inicial?: V | (() => V);
  /** Whether the value is refused. Without it, `erro` means "must be filled". */
  regra?: (valor: V, valores: F) => boolean;
  erro?: string;
  /** Refused, but not marked. */
  marca?: false;
  visivel?: (valores: F) => boolean;
  editavel?: (valores: F) => boolean;
  /** What a change sets in other fields, at once or after a look-up. */
  aoMudar?: (valor: V, valores: F) => Partial<NoInfer<F>> | Promise<Partial<NoInfer<F>>>;
  /** Gives the field a search button, and answers what it found for the other fields. */
  buscar?: (valor: V, valores: F) => Promise<Partial<NoInfer<F>>>;
  /** Further inputs of the control that depend on the form. */
  entradas?: (valores: F) => object;
  /** The title of the section that begins here. */
  secao?: string;
  /** In one row with the field before it. */
  aoLado?: true;
}

/** What a control gets to draw its field. */
interface Controle<V> {
  valor: V;
  mudar: (valor: V) => void;
  error: boolean;
  showError: boolean;
  disabled: boolean;
}

export interface Campo<F, V> extends Regras<F, V> {
  inicial: V | (() => V);
  /** From the record into the control, and back. */
  ler: (gravado: unknown) => V;
  gravar: (valor: V) => unknown;
  /** Fields without a control are only read and saved. */
  desenhar?: (controle: Controle<V>, buscar?: () => Promise<void>) => ReactElement;
}

/** A form as a list: each key is the record's field. */
export type Campos<F> = { [K in keyof F]: Campo<F, F[K]> };

export interface Estado<F> {
  valores: F;
  /** The fields that look wrong. */
  marcas: ReadonlySet<keyof F>;
  fase: 'lendo' | 'ilegivel' | 'pronto' | 'salvando';
}

const chavesDe = <F extends object>(valores: Partial<Record<keyof F, unknown>>) =>
  Object.keys(valores) as (keyof F)[];

const iniciar = <V>(inicial: V | (() => V)): V =>
  typeof inicial === 'function' ? (inicial as () => V)() : inicial;

/** The values live outside the components, so that whoever asks gets the present ones, not those last drawn. */
export class EstadoFormulario<F extends object> {
  private estado: Estado<F>;
  private readonly ouvintes = new Set<() => void>();

  constructor(readonly campos: Campos<F>) {
    const valores = {} as F;
    for (const chave of chavesDe<F>(campos)) valores[chave] = iniciar(campos[chave].inicial);
    this.estado = { valores, marcas: new Set(), fase: 'lendo' };
  }

  atual = (): Estado<F> => this.estado;

  assinar = (ouvinte: () => void): (() => void) => {
    this.ouvintes.add(ouvinte);
    return () => this.ouvintes.delete(ouvinte);
  };

  /** The fields that the form shows at the moment. */
  visiveis = (): (keyof F)[] =>
    chavesDe<F>(this.campos).filter(chave => this.campos[chave].visivel?.(this.estado.valores) ?? true);

  /** A value that the form already holds is no change. */
  mudar = (parte: Partial<F>): void => {
    const mudados = this.aplicar(parte);
    for (const chave of mudados) {
      const { valores } = this.estado;
      const efeito = this.campos[chave].aoMudar?.(valores[chave], valores);
      if (efeito instanceof Promise) void this.completar(chave, efeito);
      else if (efeito) this.aplicar(efeito);
    }
  };

  buscar = async (chave: keyof F): Promise<void> => {
    const { valores } = this.estado;
    const resposta = this.campos[chave].buscar?.(valores[chave], valores);
    if (resposta) await this.completar(chave, resposta);
  };

  /** Marks what is wrong among the fields that are shown, and answers whether nothing is. */
  validar = (): boolean => {
    const { valores } = this.estado;
    const errados = this.visiveis().filter(chave => this.campos[chave].regra?.(valores[chave], valores));
    this.publicar({ marcas: new Set(errados.filter(chave => this.campos[chave].marca !== false)) });
    return errados.length === 0;
  };

  async ler(lerRegistro: () => Promise<object | null | void>): Promise<void> {
    this.publicar({ fase: 'lendo' });
    try {
      const registro = ((await lerRegistro()) ?? {}) as Record<keyof F, unknown>;
      const valores = { ...this.estado.valores };
      for (const chave of chavesDe<F>(this.campos)) {
        if (registro[chave] !== undefined) valores[chave] = this.campos[chave].ler(registro[chave]);
      }
      this.publicar({ valores, fase: 'pronto' });
    } catch (falha) {
      this.falhar(falha);
      this.publicar({ fase: 'ilegivel' });
    }
  }

  /** Answers whether the record was saved; whatever else happened has been shown. */
  async salvar(gravar: (registro: Record<keyof F, unknown>) => Promise<unknown>): Promise<boolean> {
    if (this.estado.fase !== 'pronto' || !this.validar()) return false;
    const { valores } = this.estado;
    const registro = {} as Record<keyof F, unknown>;
    for (const chave of chavesDe<F>(this.campos)) registro[chave] = this.campos[chave].gravar(valores[chave]);
    this.publicar({ fase: 'salvando' });
    try {
      await gravar(registro);
      return true;
    } catch (falha) {
      mostrarFalha(falha);
      return false;
    } finally {
      this.publicar({ fase: 'pronto' });
    }
  }

  /** Takes an answer over, except where the crew has been faster. */
  private async completar(chave: keyof F, resposta: Promise<Partial<F>>): Promise<void> {
    const antes = this.estado.valores;
    const intacto = (outra: keyof F) => Object.is(this.estado.valores[outra], antes[outra]);
    try {
      const parte = { ...(await resposta) };
      if (!intacto(chave)) return;
      for (const outra of chavesDe<F>(parte)) if (!intacto(outra)) delete parte[outra];
      this.aplicar(parte);
    } catch (falha) {
      if (intacto(chave)) this.falhar(falha);
    }
  }

  private aplicar(parte: Partial<F>): (keyof F)[] {
    const { valores, marcas } = this.estado;
    const mudados = chavesDe<F>(parte).filter(chave => !Object.is(parte[chave], valores[chave]));
    if (mudados.length) {
      const novos = { ...valores, ...parte };
      const restantes = [...marcas].filter(
        chave => !mudados.includes(chave) && this.campos[chave].regra?.(novos[chave], novos),
      );
      this.publicar({ valores: novos, marcas: new Set(restantes) });
    }
    return mudados;
  }

  /** A form that has gone has nobody to tell. */
  private falhar(falha: unknown): void {
    if (this.ouvintes.size) mostrarFalha(falha);
  }

  private publicar(parte: Partial<Estado<F>>): void {
    this.estado = { ...this.estado, ...parte };
    this.ouvintes.forEach(ouvinte => ouvinte());
  }
}
