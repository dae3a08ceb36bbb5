const LARGURA = 799;
const PONTOS_POR_PT = 200 / 72;
/** Width and height of a character of the printer's own font. */
const CELULA = { largura: 8, altura: 16 };
/** Wide bars to narrow ones. */
const LARGA = 2.7;
const ALTURA_BARRAS = 102;

/** Which of the five bars of a digit are wide. */
const DIGITOS = ['00110', '10001', '01001', '11000', '00101', '10100', '01100', '00011', '10010', '01010'];

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };
const escapar = (texto: string) => texto.replace(/[&<>]/g, letra => ESCAPES[letra]);

/** Two digits at a time, the first in the bars and the second in the spaces between them. */
function barras(x: number, y: number, digitos: string): string {
  const pares = (digitos.length % 2 ? `0${digitos}` : digitos).match(/\d\d/g) ?? [];
  const entrelacados = pares.map(([a, b]) =>
    [...DIGITOS[Number(a)]].map((barra, i) => barra + DIGITOS[Number(b)][i]).join(''),
  );
  let esquerda = x;
  return [...`0000${entrelacados.join('')}100`]
    .map((larga, i) => {
      const largura = larga === '1' ? LARGA : 1;
      esquerda += largura;
      if (i % 2) return '';
      return `<rect x="${esquerda - largura}" y="${y}" width="${largura}" height="${ALTURA_BARRAS}"/>`;
    })
    .join('');
}

/** All blanks count, and a letter is as wide as it is, whatever stands beside it. */
const ESTILO = 'white-space: pre; font-kerning: none; text-rendering: geometricPrecision';

function letras(fonte: string, x: number, y: number, texto: string, fim?: number): string {
  const lugar = `x="${fim ?? x}" y="${y}" text-anchor="${fim === undefined ? 'start' : 'end'}" style="${ESTILO}"`;
  if (fonte === '0') {
    const medidas = `font-family="monospace" font-size="${CELULA.altura}" textLength="${texto.length * CELULA.largura}"`;
    return texto && `<text ${lugar} ${medidas} lengthAdjust="spacingAndGlyphs">${escapar(texto)}</text>`;
  }
  const [, pontos, negrito] = /^Ari(\d+)(b?)/i.exec(fonte) ?? [];
  const familia = negrito ? 'Arimo Bold' : 'Arimo';
  const tamanho = Number(pontos) * PONTOS_POR_PT;
  return `<text ${lugar} font-family="${familia}" font-size="${tamanho}">${escapar(texto)}</text>`;
}

/** A printer program as the picture that the printer would make of it. */
export function desenhar(programa: string): string {
  let altura = 0;
  let fim: number | undefined;
  const desenhos = programa.split('\r\n').map(linha => {
    const [comando, ...valores] = linha.split(' ');
    const [a, b, c, d, e] = valores.map(Number);
    if (comando === '!' && a === 0) altura = d;
    if (comando === 'LEFT') fim = undefined;
    if (comando === 'RIGHT') fim = a;
    if (comando === 'T' || comando === 'TEXT') {
      return letras(valores[0], c, d, valores.slice(4).join(' '), fim);
    }
    if (comando === 'BOX') {
      return `<rect x="${a}" y="${b}" width="${c - a}" height="${d - b}" fill="none" stroke="#000" stroke-width="${e}"/>`;
    }
    if (comando === 'L')
      return `<line x1="${a}" y1="${b}" x2="${c}" y2="${d}" stroke="#000" stroke-width="${e}"/>`;
    if (comando === 'BARCODE') return barras(Number(valores[4]), Number(valores[5]), valores[6] ?? '');
    return '';
  });
  return `<svg width="${LARGURA}" height="${altura}" style="dominant-baseline: text-before-edge">${desenhos.join('')}</svg>`;
}
