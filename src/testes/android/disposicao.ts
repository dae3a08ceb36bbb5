import { StyleSheet } from 'react-native';
import type { ReactTestRendererJSON } from 'react-test-renderer';
import {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
  type MeasureFunction,
  type Node,
} from 'yoga-layout/load';

/** A view where the phone's own layout engine puts it, within the one around it. */
export interface Vista {
  tipo: string;
  props: Record<string, unknown>;
  estilo: Record<string, unknown>;
  texto: string;
  mae?: Vista;
  filhas: Vista[];
  no: Node;
  left: number;
  top: number;
  width: number;
  height: number;
}

export const TELA = { width: 412, height: 915 };

export const TEXTOS = ['Text', 'TextInput'];
/** Of a font's size: the mean width of a letter, and the height of a line. */
const LETRA = 0.52;
const LINHA = 1.33;

/** Styles that take one of several words, which the layout engine writes "RowReverse". */
const PALAVRAS = {
  flexDirection: FlexDirection,
  justifyContent: Justify,
  alignItems: Align,
  alignContent: Align,
  alignSelf: Align,
  flexWrap: Wrap,
  position: PositionType,
  display: Display,
  overflow: Overflow,
};
const LADOS = /^(margin|padding|border)?(Top|Bottom|Left|Right|Start|End|Horizontal|Vertical)?(Width)?$/i;

const maiuscula = (nome: string) => nome.charAt(0).toUpperCase() + nome.slice(1);

/** Hands each style to the engine's operation of the same name; what moves no view has none. */
function aplicar(no: Node, { flex, gap, columnGap, ...estilo }: Vista['estilo']): void {
  const operacoes = no as unknown as Record<string, ((...valores: unknown[]) => void) | undefined>;
  if (gap) no.setGap(Gutter.All, gap as number);
  if (columnGap) no.setGap(Gutter.Column, columnGap as number);
  const completo = { ...(flex ? { flexGrow: flex, flexShrink: 1, flexBasis: 0 } : {}), ...estilo };
  for (const [nome, valor] of Object.entries(completo)) {
    const [, grupo, lado] = LADOS.exec(nome) ?? [];
    if (valor == null) continue;
    if (nome in PALAVRAS) {
      const valores: Record<string, unknown> = PALAVRAS[nome as keyof typeof PALAVRAS];
      const palavra = String(valor).split('-').map(maiuscula).join('').replace('Nowrap', 'NoWrap');
      operacoes[`set${maiuscula(nome).replace('Position', 'PositionType')}`]?.(valores[palavra]);
    } else if (grupo || lado) {
      const canto = Edge[maiuscula(lado ?? 'all') as keyof typeof Edge];
      operacoes[`set${maiuscula(grupo ?? 'position')}`]?.(canto, valor);
    } else operacoes[`set${maiuscula(nome)}`]?.(valor);
  }
}

const textoDe = (no: ReactTestRendererJSON | string): string =>
  typeof no === 'string' ? no : (no.children ?? []).map(textoDe).join(' ');

/** A text is as wide as its letters, and takes as many lines as it needs. */
function medirTexto({ texto, props, estilo }: Vista): MeasureFunction {
  const letra = Number(estilo.fontSize ?? 14);
  const deIcone = String(estilo.fontFamily).startsWith('material');
  const inteira = (texto || String(props.value ?? '') || ' ').length * letra * (deIcone ? 1 : LETRA);
  return (largura, modo) => {
    const width = modo === MeasureMode.Undefined ? inteira : Math.min(largura, inteira);
    const linhas = Math.min(Number(props.numberOfLines ?? 99), Math.ceil(inteira / Math.max(width, 1)));
    return { width: modo === MeasureMode.Exactly ? largura : width, height: linhas * letra * LINHA };
  };
}

/** The test's scroll views hand the style of their content to nobody. */
function estiloDe({ type, props }: ReactTestRendererJSON, mae?: Vista): Vista['estilo'] {
  const proprio = StyleSheet.flatten(props.style) as Vista['estilo'];
  const sentido = (deitada: unknown) => (deitada ? { flexDirection: 'row' } : {});
  if (type === 'Modal') return TELA;
  if (type === 'ActivityIndicator') return { width: 20, height: 20, ...proprio };
  if (type === 'RCTScrollView') {
    return { flexGrow: 1, flexShrink: 1, overflow: 'scroll', ...sentido(props.horizontal), ...proprio };
  }
  if (mae?.tipo !== 'RCTScrollView') return proprio ?? {};
  const conteudo = StyleSheet.flatten(mae.props.contentContainerStyle as object);
  return { ...sentido(mae.props.horizontal), ...proprio, ...conteudo };
}

let yoga: Awaited<ReturnType<typeof loadYoga>>;
beforeAll(async () => void (yoga = await loadYoga()));

/** Lays a drawing out as on the phone. */
export function dispor(desenho: ReactTestRendererJSON): Vista {
  const config = yoga.Config.create();
  config.setErrata(Errata.All);

  const montar = (elemento: ReactTestRendererJSON, mae?: Vista): Vista => {
    const { type: tipo, props, children } = elemento;
    const no = yoga.Node.create(config);
    const vista = {
      tipo,
      props,
      estilo: estiloDe(elemento, mae),
      texto: textoDe(elemento),
      mae,
      no,
    } as Vista;
    const filhas = (children ?? []).filter(filho => typeof filho !== 'string');
    aplicar(no, vista.estilo);
    if (TEXTOS.includes(tipo)) no.setMeasureFunc(medirTexto(vista));
    vista.filhas = TEXTOS.includes(tipo) ? [] : filhas.map(filha => montar(filha, vista));
    vista.filhas.forEach((filha, lugar) => no.insertChild(filha.no, lugar));
    return vista;
  };
  const medir = (vista: Vista) => {
    Object.assign(vista, vista.no.getComputedLayout());
    vista.filhas.forEach(medir);
  };

  const tela = montar(desenho);
  tela.no.calculateLayout(TELA.width, TELA.height, Direction.LTR);
  medir(tela);
  tela.no.freeRecursive();
  return tela;
}
