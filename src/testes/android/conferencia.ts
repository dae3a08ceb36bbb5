import type { ReactTestRendererJSON } from 'react-test-renderer';

import { dispor, TELA, TEXTOS, type Vista } from './disposicao';

type Desenho = ReactTestRendererJSON | ReactTestRendererJSON[] | null;

const GRADIENTE = 'ViewManagerAdapter_ExpoLinearGradient';
/** A finger is no needle: what fewer points of the grid meet wrongly lies on an edge. */
const PONTOS_NA_BORDA = 4;

const filhosDe = (desenho: Desenho): ReactTestRendererJSON[] => [desenho].flat().filter(no => no !== null);

/** Android ends the app when a text stands outside of a text element. */
export function textosSoltos(desenho: Desenho): string[] {
  return filhosDe(desenho).flatMap(({ type, children }) =>
    (children ?? []).flatMap(filho => {
      if (typeof filho !== 'string') return textosSoltos(filho);
      return TEXTOS.includes(type) ? [] : filho;
    }),
  );
}

/** What can be pressed within a container that scrolls and spends the first press on closing the keyboard. */
export function toquesEngolidos(desenho: Desenho, engole = false): string[] {
  return filhosDe(desenho).flatMap(({ type, props, children }) => {
    const dentro = engole || (type === 'RCTScrollView' && props.keyboardShouldPersistTaps !== 'handled');
    const filhos = (children ?? []).filter(filho => typeof filho !== 'string');
    const engolido = dentro && props.onResponderGrant ? [String(props.accessibilityLabel)] : [];
    return [...engolido, ...toquesEngolidos(filhos, dentro)];
  });
}

/** A window covers the page, and the last one all others. */
function daFrente(desenho: Desenho): ReactTestRendererJSON {
  const janelas: ReactTestRendererJSON[] = [];
  const procurar = (no: ReactTestRendererJSON | string) => {
    if (typeof no === 'string') return;
    if (no.type === 'Modal') janelas.push(no);
    no.children?.forEach(procurar);
  };
  const pagina = { type: 'View', props: { style: TELA }, children: filhosDe(desenho) };
  procurar(pagina);
  return janelas.at(-1) ?? pagina;
}

type Folga = { top: number; left: number; right: number; bottom: number };

function folgaDe({ props: { hitSlop } }: Vista, noAparelho: boolean): Folga {
  const folga = noAparelho ? hitSlop : 0;
  const lados = typeof folga === 'number' ? folga : 0;
  return { top: lados, left: lados, right: lados, bottom: lados, ...(folga as object) };
}

/**
 * What a finger meets, the last child first. On Android the free space that a view claims around it counts, and a
 * gradient is a view of its own; as drawn, and in browsers, neither does.
 */
function encontrar(vista: Vista, x: number, y: number, noAparelho: boolean): Vista | undefined {
  const { tipo, props, estilo, width, height, filhas } = vista;
  const toque = props.pointerEvents ?? estilo.pointerEvents ?? 'auto';
  if (toque === 'none' || estilo.display === 'none' || (!noAparelho && tipo === GRADIENTE)) return undefined;
  const folga = folgaDe(vista, noAparelho);
  const dentro = x >= -folga.left && x < width + folga.right && y >= -folga.top && y < height + folga.bottom;
  const corta = ['hidden', 'scroll'].includes(String(estilo.overflow));
  if (toque !== 'box-only' && (dentro || !corta)) {
    for (const filha of filhas.toReversed()) {
      const achada = encontrar(filha, x - filha.left, y - filha.top, noAparelho);
      if (achada) return achada;
    }
  }
  return dentro && toque !== 'box-none' ? vista : undefined;
}

function quemResponde(vista?: Vista): string {
  if (!vista) return '';
  const { props, texto, mae } = vista;
  return props.onResponderGrant ? String(props.accessibilityLabel ?? texto) : quemResponde(mae);
}

/** Presses that reach something else than what is drawn under the finger, or nothing at all: "meant -> met". */
export function toquesPerdidos(desenho: Desenho): string[] {
  const tela = dispor(daFrente(desenho));
  const trocas = new Map<string, number>();
  for (let y = 4; y < TELA.height; y += 8) {
    for (let x = 4; x < TELA.width; x += 16) {
      const [querido, achado] = [false, true].map(aparelho => quemResponde(encontrar(tela, x, y, aparelho)));
      const troca = `${querido} -> ${achado}`;
      if (querido && querido !== achado) trocas.set(troca, (trocas.get(troca) ?? 0) + 1);
    }
  }
  return [...trocas].filter(([, vezes]) => vezes > PONTOS_NA_BORDA).map(([troca]) => troca);
}
