import type { ReactElement } from 'react';

import { mostrarFalha } from '@/componentes/mostrarFalha';
import type { Rascunho } from '@/estado/rascunhos';
import { paraTexto } from '@/estado/serializacao';
import { registrarErro } from '@/platform/relatorioErros';

/** What a form says about one of its fields. `F` holds the values of all of them. */
export interface Regras<F, V> {
  inicial?: V | (() => V);
  /** Whether the value is refused, or the message that says why. Without it, `erro` means "must be filled". */
  regra?: (valor: V, valores: F) => boolean | string;
  /** Says why. The empty text stands for the usual one. */
  erro?: string;
  visivel?: (valores: F) => boolean;
  /** `buscado` says whether the field still holds what a search has filled in. */
  editavel?: (valores: F, buscado: boolean) => boolean;
  /** What is saved while the field isn't shown; its value, unless said otherwise. */
  escondido?: V;
  /** What a change sets in other fields, at once or after a look-up. Fields that change with it keep their own. */
  aoMudar?: (valor: V, valores: F) => Partial<NoInfer<F>> | Promise<Partial<NoInfer<F>>>;
  /**
   * Gives the field a search button, and answers what it found for the other fields. That is emptied when another value
   * is typed, unless the crew has changed it, and comes back with the value for which it was found.
   */
  buscar?: (valor: V, valores: F) => Promise<Partial<NoInfer<F>>>;
  /**
   * The crew can also type what the search finds: a save doesn't wait for it, a later answer is dropped, and what the
   * answer doesn't know stays as it was typed.
   */
  semEspera?: true;
  /** The initial value belongs to that of this other field, as if it had been searched for. */
  inicialDe?: keyof NoInfer<F>;
  /** Further inputs of the control that depend on the form. */
  entradas?: (valores: F) => object;
  /** The title of the section that begins here, if it has one. It shows as long as any field of the section does. */
  secao?: string;
  /** In one row with the field before it. */
  aoLado?: true;
  /** What the row of this field is about, above it. */
  legenda?: string;
  /** The form opens with this field in sight, however far down it stands. */
  aVista?: true;
  /** An information text above the row of this field. */
  informacao?: string | ((valores: F) => string | undefined);
}

/** What a control gets to draw its field. */
interface Controle<V> {
  valor: V;
  mudar: (valor: V) => void;
  erro?: string;
  disabled: boolean;
  /** Tells the field apart from another one with the same label. */
  accessibilityLabel?: string;
}

export interface Campo<F, V> extends Regras<F, V> {
  /** It may depend on the form, as the control does. */
  rotulo?: string | ((valores: F) => string);
  inicial: V | (() => V);
  /** From the record into the control, and back. */
  ler: (gravado: unknown) => V;
  gravar: (valor: V) => unknown;
  /** Why nothing could be saved of it, whatever the form's own rule says. */
  ilegivel?: (valor: V) => string | false;
  /** How many letters must be seen at once: beside another field there may be no room for them. */
  letras?: number;
  /** It means something else without the field before it: a draft keeps both. */
  comAnterior?: true;
  /** Fields without a control are only read and saved. */
  desenhar?: (controle: Controle<V>, buscar?: () => Promise<void>) => ReactElement;
}

/** A form as a list: each key is the record's field. */
export type Campos<F> = { [K in keyof F]: Campo<F, F[K]> };

/** What nobody has typed, and the value of the searched field for which it was filled in. */
interface Origem<F> {
  valor: unknown;
  de: keyof F;
  para: unknown;
  /** A search has found it. Otherwise the form has copied it, or opened with it. */
  buscado: boolean;
}

type Origens<F> = Partial<Record<keyof F, Origem<F>>>;

export interface Estado<F> {
  valores: F;
  origens: Origens<F>;
  /** The fields that look wrong, and why. */
  marcas: ReadonlyMap<keyof F, string>;
  fase: 'lendo' | 'ilegivel' | 'pronto' | 'salvando';
  /** What the last check has refused. */
  recusa?: { campos: readonly (keyof F)[]; mensagem: string };
}

const OBRIGATORIO = 'Campo obrigatório';
/** Under this name a draft keeps the origins, beside the fields. */
const ORIGENS = '$origens';

const chavesDe = <F extends object>(valores: Partial<Record<keyof F, unknown>>) =>
  Object.keys(valores) as (keyof F)[];

const iniciar = <V>(inicial: V | (() => V)): V =>
  typeof inicial === 'function' ? (inicial as () => V)() : inicial;

/** The values live outside the components, so that whoever asks gets the present ones, not those last drawn. */
export class EstadoFormulario<F extends object> {
  private estado: Estado<F>;
  /** The values as the record holds them. */
  private lidos: F;
  /** What the record doesn't hold and each opening offers anew, such as the time of day. */
  private oferecidos: (keyof F)[] = [];
  private readonly ouvintes = new Set<() => void>();
  /** The look-ups under way: a save waits for what it depends on. */
  private readonly consultas = new Set<Promise<void>>();
  /** Those among them that a change has caused: a draft takes the change over together with the answer. */
  private readonly efeitos = new Set<Promise<Partial<F>>>();
  private salvamentos = 0;
  private falhas = 0;
  private readonly preparos = new Set<() => Promise<boolean>>();
  /** The reading under way: who presses a button meanwhile means the form as it will be then. */
  private leitura = Promise.resolve();

  constructor(
    readonly campos: Campos<F>,
    private readonly rascunho?: Rascunho,
  ) {
    const valores = this.vazios();
    this.lidos = valores;
    this.estado = { valores, origens: {}, marcas: new Map(), fase: 'lendo' };
  }

  atual = (): Estado<F> => this.estado;

  assinar = (ouvinte: () => void): (() => void) => {
    this.ouvintes.add(ouvinte);
    return () => this.ouvintes.delete(ouvinte);
  };

  estaVisivel = (chave: keyof F): boolean => this.campos[chave].visivel?.(this.estado.valores) ?? true;

  estaEditavel = (chave: keyof F, valores = this.estado.valores): boolean => {
    const buscado = Boolean(this.estado.origens[chave]?.buscado) && this.estaPreenchido(chave, valores);
    return this.campos[chave].editavel?.(valores, buscado) ?? true;
  };

  /** A value that the form already holds is no change. While it saves, nobody changes anything. */
  mudar = (parte: Partial<F>): void => {
    if (this.estado.fase === 'salvando') return;
    for (const chave of this.aplicar(parte)) {
      const { valores } = this.estado;
      const efeito = this.campos[chave].aoMudar?.(valores[chave], valores);
      if (efeito instanceof Promise) {
        this.efeitos.add(efeito);
        void this.completar(chave, efeito);
      } else if (efeito) this.preencher(semAsDe(efeito, parte));
    }
    this.guardarRascunho();
  };

  /** Renews values that change by themselves, such as the time of day. Once the crew has changed one, all stay. */
  acompanhar = (parte: Partial<F>): void => {
    const { fase, valores } = this.estado;
    const intacta = chavesDe<F>(parte).every(chave => Object.is(valores[chave], this.lidos[chave]));
    if (fase !== 'pronto' || !intacta) return;
    this.lidos = { ...this.lidos, ...parte };
    this.aplicar(parte);
  };

  buscar = async (chave: keyof F): Promise<void> => {
    const { valores } = this.estado;
    const resposta = this.campos[chave].buscar?.(valores[chave], valores);
    if (resposta) await this.completar(chave, resposta, true);
  };

  /** Marks what is wrong among the fields that are shown, and answers whether nothing is. */
  validar = async (): Promise<boolean> => {
    await this.leitura;
    return (await this.consultou()) && this.estado.fase !== 'ilegivel' && this.conferir();
  };

  /** Whoever pressed a button meanwhile meant the form with the answers: if one fails, it stays as it is. */
  private async consultou(): Promise<boolean> {
    const { falhas } = this;
    await Promise.all(this.consultas);
    return falhas === this.falhas;
  }

  private conferir(): boolean {
    const marcas = new Map<keyof F, string>();
    for (const chave of chavesDe<F>(this.campos)) {
      const motivo = this.estaVisivel(chave) && this.motivo(chave, this.estado.valores);
      if (motivo !== false) marcas.set(chave, motivo);
    }
    const campos = [...marcas.keys()];
    const recusa = campos.length ? { campos, mensagem: this.resumir(marcas) } : undefined;
    this.publicar({ marcas, recusa });
    return !recusa;
  }

  ler(lerRegistro: () => Promise<object | null | void>): Promise<void> {
    this.leitura = this.receber(lerRegistro);
    return this.leitura;
  }

  private async receber(lerRegistro: () => Promise<object | null | void>): Promise<void> {
    this.publicar({ fase: 'lendo' });
    try {
      const registro: Partial<Record<keyof F, unknown>> = (await lerRegistro()) ?? {};
      const gravados = this.comoLidos(registro);
      this.lidos = { ...this.lidos, ...gravados };
      this.oferecidos = chavesDe<F>(this.campos).filter(
        chave => typeof this.campos[chave].inicial === 'function' && registro[chave] === undefined,
      );
      const { digitado, origens } = await this.retomar(registro);
      // What was offered before a restart is offered again: it goes with the last word that was typed beside it.
      for (const chave of this.oferecidos) {
        if (chave in digitado) this.lidos = { ...this.lidos, [chave]: digitado[chave] };
      }
      const valores = { ...this.estado.valores, ...gravados, ...digitado };
      this.publicar({
        valores,
        origens: { ...this.origensIniciais(registro), ...origens },
        marcas: this.aindaErradas(valores),
        fase: 'pronto',
      });
    } catch (falha) {
      this.falhar(falha);
      this.publicar({ fase: 'ilegivel' });
    }
  }

  /** Of initial values that belong to others which aren't recorded yet. */
  private origensIniciais(registro: object): Origens<F> {
    const { lidos } = this;
    const origens: Origens<F> = {};
    for (const chave of chavesDe<F>(this.campos)) {
      const { inicialDe: de } = this.campos[chave];
      if (!de || de in registro) continue;
      origens[chave] = { valor: lidos[chave], de, para: lidos[de], buscado: false };
    }
    return origens;
  }

  /** If the app ended right after a save, the draft is still there, and says what the record says. */
  private async retomar(registro: Partial<Record<keyof F, unknown>>) {
    const guardado = separar<F>((await this.rascunho?.ler()) ?? {});
    const { digitado } = guardado;
    const chaves = chavesDe<F>(this.campos).filter(chave => chave in digitado);
    const gravada = (chave: keyof F) =>
      registro[chave] !== undefined &&
      paraTexto(this.comoSalvo(chave, digitado[chave]!)) === paraTexto(this.lidos[chave]);
    if (!chaves.every(gravada)) {
      this.rascunho?.aoRetomar?.();
      return guardado;
    }
    if (chaves.length) await this.rascunho?.apagar();
    return separar<F>({});
  }

  /** How a value reads once it has been saved: "2,50" is 2.5 by then. */
  private comoSalvo<K extends keyof F>(chave: K, valor: F[K]): F[K] {
    const { ler, gravar, ilegivel } = this.campos[chave];
    return ilegivel?.(valor) ? valor : ler(gravar(valor));
  }

  /** What comes before each save, such as taking over a row that is typed but not added. False stops the save. */
  antesDeSalvar = (preparo: () => Promise<boolean>): (() => void) => {
    this.preparos.add(preparo);
    return () => void this.preparos.delete(preparo);
  };

  /** Waits until the form is read, and does what must come before a save. Answers whether the form can be saved. */
  preparar = async (): Promise<boolean> => {
    await this.leitura;
    for (const preparo of this.preparos) if (!(await preparo())) return false;
    return this.estado.fase === 'pronto';
  };

  /** Whether the crew has changed anything of the record. */
  mudou = (): boolean => chavesDe<F>(this.campos).some(this.difere);

  private readonly difere = (chave: keyof F): boolean =>
    !Object.is(this.estado.valores[chave], this.lidos[chave]);

  intocado = (): boolean => {
    const vazios = this.vazios();
    return chavesDe<F>(vazios).every(chave => Object.is(this.estado.valores[chave], vazios[chave]));
  };

  /** Answers whether the record was saved; whatever else happened has been shown. */
  async salvar(gravar: (registro: Record<keyof F, unknown>) => Promise<unknown>): Promise<boolean> {
    if (!(await this.preparar())) return false;
    this.publicar({ fase: 'salvando' });
    try {
      if (!(await this.consultou()) || !this.conferir()) return false;
      this.salvamentos++;
      await gravar(this.registro());
      this.lidos = this.estado.valores;
      await this.rascunho?.apagar().catch(registrarErro);
      return true;
    } catch (falha) {
      mostrarFalha(falha);
      return false;
    } finally {
      this.publicar({ fase: 'pronto' });
    }
  }

  /** Begins anew: with the given record, or empty. */
  recomecar = (registro: object = {}): void => {
    this.lidos = this.vazios();
    const valores = { ...this.lidos, ...this.comoLidos(registro) };
    this.publicar({ valores, marcas: new Map(), recusa: undefined });
    this.rascunho?.apagar().catch(registrarErro);
  };

  /** Back to the record: what was typed and not saved goes. */
  descartar = (): void => {
    if (this.estado.fase !== 'pronto') return;
    this.publicar({ valores: this.lidos, marcas: new Map(), recusa: undefined });
    this.guardarRascunho();
  };

  private vazios(): F {
    const valores = {} as F;
    for (const chave of chavesDe<F>(this.campos)) valores[chave] = iniciar(this.campos[chave].inicial);
    return valores;
  }

  /** The fields that the record holds. */
  private comoLidos(gravado: object): Partial<F> {
    const registro = gravado as Record<keyof F, unknown>;
    const valores: Partial<F> = {};
    for (const chave of chavesDe<F>(this.campos)) {
      if (registro[chave] !== undefined) valores[chave] = this.campos[chave].ler(registro[chave]);
    }
    return valores;
  }

  private registro(): Record<keyof F, unknown> {
    const { valores } = this.estado;
    const registro = {} as Record<keyof F, unknown>;
    for (const chave of chavesDe<F>(this.campos)) {
      const { gravar, escondido } = this.campos[chave];
      let valor = valores[chave];
      if (escondido !== undefined && !this.estaVisivel(chave)) valor = escondido;
      else if (this.semConserto(chave, valores)) valor = this.lidos[chave];
      registro[chave] = gravar(valor);
    }
    return registro;
  }

  /**
   * Half a date or number in a hidden or locked field isn't refused, since nobody could correct it. The value that
   * was read is saved.
   */
  private semConserto(chave: keyof F, valores: F): boolean {
    return this.estaFechado(chave, valores) && Boolean(this.campos[chave].ilegivel?.(valores[chave]));
  }

  private estaFechado(chave: keyof F, valores: F): boolean {
    return this.campos[chave].visivel?.(valores) === false || !this.estaEditavel(chave, valores);
  }

  /** Why the value is refused. */
  private motivo(chave: keyof F, valores: F): string | false {
    const { ilegivel, regra, erro } = this.campos[chave];
    const defeito = ilegivel?.(valores[chave]);
    if (defeito && !this.semConserto(chave, valores)) return erro || defeito;
    const recusado = regra?.(valores[chave], valores) ?? false;
    return recusado === true ? erro || OBRIGATORIO : recusado;
  }

  private rotuloDe(chave: keyof F): string | undefined {
    const { rotulo } = this.campos[chave];
    return typeof rotulo === 'function' ? rotulo(this.estado.valores) : rotulo;
  }

  /** Names the fields; what has no control can only say its message. */
  private resumir(recusados: Map<keyof F, string>): string {
    const nomes = new Set([...recusados.keys()].flatMap(chave => this.rotuloDe(chave) ?? []));
    const outros = [...recusados].filter(([chave]) => !this.campos[chave].rotulo).map(([, motivo]) => motivo);
    return [...(nomes.size ? [`Verifique: ${[...nomes].join(', ')}`] : []), ...outros].join('\n');
  }

  /** Takes an answer over, except where the crew has been faster. One that was meant for another value is dropped. */
  async completar(chave: keyof F, resposta: Promise<Partial<F>>, buscada = false): Promise<void> {
    const semEspera = buscada && this.campos[chave].semEspera;
    const antes = this.estado.valores;
    const { salvamentos } = this;
    const intacto = (outra: keyof F) => Object.is(this.estado.valores[outra], antes[outra]);
    const esperada = () => intacto(chave) && !(semEspera && this.salvamentos !== salvamentos);
    const consulta = (async () => {
      try {
        const parte = { ...(await resposta) };
        if (!esperada()) return;
        for (const outra of chavesDe<F>(parte)) {
          const fica = semEspera && !parte[outra] && this.ehDaEquipe(outra, chave);
          if (fica || !intacto(outra)) delete parte[outra];
        }
        this.preencher(parte, buscada ? chave : undefined);
      } catch (falha) {
        if (esperada()) this.falhar(falha);
      } finally {
        this.efeitos.delete(resposta);
        // The draft of a form that has gone stays as it was left, or dropped.
        if (this.ouvintes.size) this.guardarRascunho();
      }
    })();
    if (!semEspera) this.consultas.add(consulta);
    await consulta;
    this.consultas.delete(consulta);
  }

  /** Whether the field holds what the crew has typed, or what was recorded for the searched value. */
  private ehDaEquipe(chave: keyof F, buscada: keyof F): boolean {
    return this.difere(chave) || !this.difere(buscada);
  }

  /** Takes over what nobody has typed, and remembers for which value it came. */
  private preencher(parte: Partial<F>, buscada?: keyof F): void {
    this.aplicar(parte);
    const de = buscada ?? chavesDe<F>(parte).find(chave => this.campos[chave].buscar);
    if (de === undefined) return;
    const origens = { ...this.estado.origens };
    for (const chave of chavesDe<F>(parte)) {
      if (chave === de) continue;
      const valor = parte[chave];
      const buscado = buscada !== undefined && !Object.is(valor, this.vazioDe(chave));
      origens[chave] = { valor, de, para: this.estado.valores[de], buscado };
    }
    this.publicar({ origens });
  }

  private aplicar(parte: Partial<F>): (keyof F)[] {
    const { valores } = this.estado;
    const mudados = chavesDe<F>(parte).filter(chave => !Object.is(parte[chave], valores[chave]));
    if (mudados.length) {
      const novos = { ...valores, ...this.comOrigem({ ...valores, ...parte }), ...parte };
      this.publicar({ valores: novos, marcas: this.aindaErradas(novos) });
    }
    return mudados;
  }

  /** What was filled in for another value goes, and comes back with that one where nothing else has been typed. */
  private comOrigem(novos: F): Partial<F> {
    const { valores, origens } = this.estado;
    const trocados: Partial<F> = {};
    for (const chave of chavesDe<F>(origens)) {
      const { valor, de, para } = origens[chave]!;
      if (Object.is(novos[de], valores[de])) continue;
      const vazio = this.vazioDe(chave);
      if (this.estaPreenchido(chave, valores)) trocados[chave] = vazio;
      else if (Object.is(novos[de], para) && Object.is(valores[chave], vazio)) {
        trocados[chave] = valor as F[keyof F];
      }
    }
    return trocados;
  }

  /** Whether the field holds what was filled in, beside the value for which it was. */
  private estaPreenchido(chave: keyof F, valores: F): boolean {
    const origem = this.estado.origens[chave];
    if (!origem) return false;
    return Object.is(valores[chave], origem.valor) && Object.is(valores[origem.de], origem.para);
  }

  private vazioDe<K extends keyof F>(chave: K): F[K] {
    return this.campos[chave].ler(null);
  }

  /** The marked fields that the new values leave wrong, and why. */
  private aindaErradas(valores: F): Map<keyof F, string> {
    const marcas = new Map<keyof F, string>();
    for (const chave of this.estado.marcas.keys()) {
      const motivo = this.motivo(chave, valores);
      if (motivo !== false) marcas.set(chave, motivo);
    }
    return marcas;
  }

  /** Only what differs from the record, since all else is read anew, and what the crew was offered beside it. */
  private guardarRascunho(): void {
    const { valores, origens, fase } = this.estado;
    if (!this.rascunho || this.efeitos.size || fase === 'lendo' || fase === 'ilegivel') return;
    const digitado: Partial<F> = {};
    chavesDe<F>(this.campos).forEach((chave, i, chaves) => {
      const juntas = this.campos[chave].comAnterior ? [chaves[i - 1], chave] : [chave];
      if (juntas.some(this.difere)) for (const junta of juntas) digitado[junta] = valores[junta];
    });
    const digitou = chavesDe(digitado).length > 0;
    for (const chave of this.oferecidos) {
      if (digitou && !this.estaFechado(chave, valores)) digitado[chave] = valores[chave];
    }
    const preenchidos = chavesDe(origens).length > 0 && { [ORIGENS]: origens };
    const guardou = digitou ? this.rascunho.gravar({ ...digitado, ...preenchidos }) : this.rascunho.apagar();
    guardou.catch(registrarErro);
  }

  /** A form that has gone has nobody to tell. */
  private falhar(falha: unknown): void {
    this.falhas++;
    if (this.ouvintes.size) mostrarFalha(falha);
  }

  private publicar(parte: Partial<Estado<F>>): void {
    this.estado = { ...this.estado, ...parte };
    this.ouvintes.forEach(ouvinte => ouvinte());
  }
}

const semAsDe = <F extends object>(efeito: Partial<F>, parte: Partial<F>): Partial<F> =>
  Object.fromEntries(Object.entries(efeito).filter(([chave]) => !(chave in parte))) as Partial<F>;

const separar = <F>({ [ORIGENS]: origens = {}, ...digitado }: { [ORIGENS]?: Origens<F> }) => ({
  digitado: digitado as Partial<F>,
  origens,
});
