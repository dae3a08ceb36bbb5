/** The page, in dots. */
export const LARGURA_DA_PAGINA = 799;

/** The body font measures 7 points, at 200 dots per inch. */
const LETRA = (7 * 200) / 72;

/** In thousandths of the font's size, as the browser's printer draws them. */
const LARGURAS: [largura: number, letras: string][] = [
  [191, "'"],
  [222, 'ijl'],
  [260, '|¦'],
  [278, ' \u00a0!,./:;I[\\]ftÌÍÎÏìíîï'],
  [333, '()-`r¡¨\u00ad²³´·¸¹'],
  [334, '{}'],
  [355, '"'],
  [365, 'º'],
  [370, 'ª'],
  [389, '*'],
  [400, '°'],
  [469, '^'],
  [500, 'Jcksvxyzçýÿ'],
  [537, '¶'],
  [549, '±÷'],
  [576, 'µ'],
  [584, '+<=>~¬×'],
  [611, 'FTZ¿ßø'],
  [667, '&ABEKPSVXYÀÁÂÃÄÅÈÉÊËÝÞ'],
  [722, 'CDHNRUwÇÐÑÙÚÛÜ'],
  [737, '©®'],
  [778, 'GOQÒÓÔÕÖØ'],
  [833, 'Mm'],
  [834, '¼½¾'],
  [889, '%æ'],
  [944, 'W'],
  [1000, 'Æ'],
  [1015, '@'],
];
/** Digits, and most small letters. */
const AS_OUTRAS = 556;

const larguras = new Map(LARGURAS.flatMap(([largura, letras]) => [...letras].map(letra => [letra, largura])));

/** How many dots a text takes in the body font. */
export const larguraDe = (texto: string): number =>
  [...texto].reduce((soma, letra) => soma + (larguras.get(letra) ?? AS_OUTRAS), 0) * (LETRA / 1000);

/** Where a text begins that stands a blank after another. */
export const depoisDe = (x: number, texto: string): number => Math.ceil(x + larguraDe(`${texto} `));
