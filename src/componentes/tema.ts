import { Dimensions } from 'react-native';
import { MD3DarkTheme } from 'react-native-paper';

import { paleta, type Par } from './paleta';

export { paleta, type Par };

/** The screen toolkit's theme under the palette's colours. Its fonts stay the toolkit's own. */
export const tema = {
  ...MD3DarkTheme,
  roundness: 6,
  colors: { ...MD3DarkTheme.colors, ...paleta.colors },
};

/** Of every text entry: the cursor, its handles and what it selects. */
export const selecao = {
  cursorColor: paleta.colors.padroes.branco,
  selectionHandleColor: paleta.colors.padroes.branco,
  selectionColor: paleta.colors.selection,
} as const;

/** For information texts. */
export const ITALICO = { fontFamily: 'Roboto-Italic' } as const;

export const tamanhos = {
  fonte: {
    mini: 10,
    pequena: 12,
    padrao: 14,
    media: 16,
    grande: 18,
    destaque: 22,
    titulo: 30,
    total: 32,
    boasVindas: 34,
  },
  icone: { mini: 16, pequeno: 20, voltar: 22, linha: 24, padrao: 25, grande: 28, seta: 32, enorme: 80 },
} as const;

export const raios = { mini: 5, campo: 10, caixa: 12, lista: 16, cartao: 20, pilula: 28 } as const;

/** Margins and gaps. */
export const espacos = {
  fio: 1,
  traco: 2,
  regra: 3,
  minimo: 4,
  mini: 5,
  faixa: 6,
  pequeno: 10,
  texto: 12,
  medio: 15,
  pagina: 16,
  grande: 20,
  bloco: 25,
  amplo: 30,
  distancia: 36,
  rodape: 76,
} as const;

export const medidas = {
  /** The smallest area that a gloved finger hits; small drawings get it as space around them. */
  toque: 44,
  botao: 56,
  abas: 57,
  chave: 50,
  listaSuspensa: 400,
  /** Eight and a half of them fill a list: one sees that it goes on. */
  linhaDeMenu: 47,
  logo: 40,
  larguraEntrada: 500,
  /** Of the drawings that play while the first lists arrive, and of the free space above the welcome. */
  iconeDaCarga: 128,
  topoDaCarga: 150,
  carrossel: 250,
  mapa: 165,
  mapaDaSolicitacao: 185,
  foto: 200,
  /** Pages, dialogs, menus and bottom sheets stay readable on tablets. */
  larguraPagina: 680,
  larguraJanela: 560,
} as const;

export const opacidades = {
  apagado: 0.3,
  discreto: 0.4,
  secundario: 0.8,
  travado: 0.6,
  pressionado: 0.2,
} as const;

/** A single colour counts as a gradient of that colour alone. */
export const emPar = (cor: string | Par): Par => (typeof cor === 'string' ? [cor, cor] : cor);

/** Ends of a gradient, to be spread over a `LinearGradient`. */
export const direcoes = {
  horizontal: { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } },
  /** From the lower left corner to the upper right one. */
  subindo: { start: { x: 0, y: 1 }, end: { x: 1, y: 0 } },
  /** From the upper right corner to the lower left one. */
  descendo: { start: { x: 1, y: 0 }, end: { x: 0, y: 1 } },
  paraCima: { start: { x: 0, y: 1 }, end: { x: 0, y: 0 } },
} as const;

const janela = Dimensions.get('window');

// The window as it is at the start; layouts that must follow a rotation use useWindowDimensions.
export const LARGURA_DISPOSITIVO = Math.round(janela.width);
export const ALTURA_DISPOSITIVO = Math.round(janela.height);
const PROPORCAO_TELA = ALTURA_DISPOSITIVO / LARGURA_DISPOSITIVO;
export const LATITUDE_DELTA = 0.09;
export const LONGITUDE_DELTA = LATITUDE_DELTA * PROPORCAO_TELA;
export const OPCOES_GPS = { enableHighAccuracy: true, timeout: 5000, maximumAge: 1000 } as const;
