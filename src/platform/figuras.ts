/** A picture on a grid of 24 by 24, whose middle stands on the place. */
interface Forma {
  /** How wide and how high the map shows it, in pixels. */
  lado: number;
  cor: string;
  corpo: string;
  /** Drawn upon the body. */
  sinal: string;
  corDoSinal?: string;
}

const ESCURO = '#131313';
const BRANCO = '#ffffff';
const LARANJA = '#ed6c02';

/**
 * What the map shows. Each has a shape of its own: in the sun colours are hard to tell apart. After a change
 * `npm run figuras` makes the files for the device's own map anew.
 */
const FORMAS = {
  poste: {
    lado: 24,
    cor: '#dedddc',
    corpo: 'M10 1h4v3h8v3.5h-8V10h5v3.5h-5V23h-4v-9.5H5V10h5V7.5H2V4h8z',
    sinal: '',
  },
  consumidor: { lado: 24, cor: '#9ccc65', corpo: 'M12 1 23 12h-3v10H4V12H1z', sinal: 'M12 21v-5' },
  predio: {
    lado: 30,
    cor: '#9ccc65',
    corpo: 'M4 1h16v22H4z',
    sinal: 'M8 6h2.5M13.5 6H16M8 11h2.5M13.5 11H16M8 16h2.5M13.5 16H16',
  },
  transformador: {
    lado: 34,
    cor: '#fe8c00',
    corpo: 'M12 1a7 7 0 0 1 0 14a7 7 0 0 1 0-14zM12 9a7 7 0 0 1 0 14a7 7 0 0 1 0-14z',
    sinal: 'M17.7 12a7 7 0 0 1-11.4 0a7 7 0 0 1 11.4 0z',
  },
  seccionador: { lado: 32, cor: '#fdd835', corpo: 'M1 5h22v14H1z', sinal: 'M4 15h4l8-7M16 15h4' },
  regulador: {
    lado: 32,
    cor: '#57a0ff',
    corpo: 'M12 2a10 10 0 0 1 0 20a10 10 0 0 1 0-20z',
    sinal: 'M7 17l9.5-9.5M10.5 7H17v6.5',
  },
  capacitor: {
    lado: 32,
    cor: '#dedddc',
    corpo: 'M7 1h10l6 11-6 11H7L1 12z',
    sinal: 'M4.5 12H10M10 6v12M14 6v12M14 12h5.5',
  },
  servico: {
    lado: 40,
    cor: '#d43f3f',
    corpo: 'M12 0 24 12 12 24 0 12z',
    sinal: 'M12 6v7M12 17v.1',
    corDoSinal: BRANCO,
  },
} satisfies Record<string, Forma>;

type Nome = keyof typeof FORMAS;
/** The name of a picture, and of its file where the device draws the map. */
export type Figura = Nome | `${Exclude<Nome, 'servico'>}_destaque`;

const GRADE = 24;
const CONTORNO = 1.5;
const DESTAQUE = '_destaque';
const LADO_DO_DESTAQUE = 44;
const NO_DISCO = 0.58;

const formaDe = (figura: Figura): Forma => FORMAS[figura.replace(DESTAQUE, '') as Nome];

export const ladoDa = (figura: Figura): number =>
  figura.endsWith(DESTAQUE) ? LADO_DO_DESTAQUE : formaDe(figura).lado;

/** Draws the picture into a square of its own size. One that lights up is white on an orange disc. */
export function desenharFigura(tela: CanvasRenderingContext2D, figura: Figura): void {
  const { corpo, sinal, ...cores } = formaDe(figura);
  const destacada = figura.endsWith(DESTAQUE);
  const fundo = destacada ? LARANJA : ESCURO;
  const meio = ladoDa(figura) / 2;
  const escala = ((meio - CONTORNO) / GRADE) * 2 * (destacada ? NO_DISCO : 1);
  const contorno = new Path2D(corpo);

  tela.save();
  tela.lineCap = 'round';
  tela.lineJoin = 'round';
  tela.translate(meio, meio);
  if (destacada) {
    tela.beginPath();
    tela.arc(0, 0, meio - CONTORNO, 0, 2 * Math.PI);
    tela.fillStyle = fundo;
    tela.fill();
    tela.strokeStyle = BRANCO;
    tela.lineWidth = 2 * CONTORNO;
    tela.stroke();
  }
  tela.scale(escala, escala);
  tela.translate(-GRADE / 2, -GRADE / 2);
  // The dark edge keeps it apart from light ground.
  tela.strokeStyle = fundo;
  tela.lineWidth = (2 * CONTORNO) / escala;
  tela.stroke(contorno);
  tela.fillStyle = destacada ? BRANCO : cores.cor;
  tela.fill(contorno);
  tela.strokeStyle = destacada ? fundo : (cores.corDoSinal ?? ESCURO);
  tela.lineWidth = 2.2;
  tela.stroke(new Path2D(sinal));
  tela.restore();
}
