import type { ParametrosImpressao } from '@/domain/impressao';
import type { EnumTipoLogImpressao } from '@/enums';

import type { Comando, Texto } from './comandos';
import { depoisDe, larguraDe } from './larguras';
import { encurtar } from './textos';

const CONTINUO = ['PW 799', 'TONE', 'SPEED 3', 'ON-FEED IGNORE', 'NO-PACE', 'JOURNAL'];

/** How the printer is set before a receipt, by the kind of paper and how it is fed. TONE takes the contrast. */
const PREAMBULOS = {
  journal: [...CONTINUO, 'LEFT'],
  'journal-form': [...CONTINUO, 'UTILITIES', 'SET-TOF 5', 'LEFT'],
  'journal-form-sense': [...CONTINUO, 'UTILITIES', 'SET-TOF 5', 'BAR-SENSE', 'LEFT'],
  'label-journal': [
    ...['LABEL', 'PW 799', 'SPEED 3', 'ON-FEED IGNORE', 'NO-PACE', 'JOURNAL'],
    ...['! UTILITIES', 'SET-TOF -34', 'LEFT', 'LEFT'],
  ],
  'invoice-label': [
    ...['LABEL', 'CONTRAST 1', 'TONE', 'SPEED 3', 'PAGE-WIDTH 799'],
    ...['! UTILITIES', 'BAR-SENSE', 'SET-TOF 15'],
  ],
  'invoice-journal': [...CONTINUO, '! UTILITIES', 'BAR-SENSE', 'SET-TOF 9', 'LEFT'],
  'invoice-journal-slow': [
    ...['PW 799', 'TONE', 'SPEED 1', 'ON-FEED IGNORE', 'JOURNAL', 'NO-PACE'],
    ...['! UTILITIES', 'SET-TOF 9', 'LEFT'],
  ],
  'test-label': ['LABEL', 'PW 799', 'SPEED 3', 'NO-PACE', '! UTILITIES', 'BAR-SENSE', 'SET-TOF 9', 'LEFT'],
};

/** A page as data. */
export interface Pagina {
  /** In dots; the page grows with what doesn't fit. */
  altura: number;
  preambulo: keyof typeof PREAMBULOS;
  corpo: Comando[];
}

export interface Recibo extends Pagina {
  /** Under what the print is logged. */
  tipo: EnumTipoLogImpressao;
}

/** Labels and values of a row may stand a few dots higher or lower. */
const MESMA_LINHA = 12;

/** The texts to the right of one, in its row. */
const seguintes = ({ x, y }: Texto, corpo: Comando[]): Texto[] =>
  corpo.flatMap(({ texto }) =>
    texto && texto.x > x && Math.abs(texto.y - y) < MESMA_LINHA && texto.escrito.trim() ? texto : [],
  );

/** What a complete value would cover begins a blank after it, and so on along the row. */
function abrirEspaco(corpo: Comando[]): Comando[] {
  const afastados = new Map<Texto, number>();
  const lugarDe = (texto: Texto) => afastados.get(texto) ?? texto.x;
  const daEsquerda = corpo.flatMap(({ texto }) => texto ?? []).sort((um, outro) => um.x - outro.x);
  for (const texto of daEsquerda) {
    if (texto.declarado !== 'inteiro' && !afastados.has(texto)) continue;
    const x = lugarDe(texto);
    const escrito = texto.escrito.trimEnd();
    const cobertos = seguintes(texto, corpo).filter(outro => lugarDe(outro) < x + larguraDe(escrito));
    for (const coberto of cobertos) afastados.set(coberto, depoisDe(x, escrito));
  }
  return corpo.map(({ texto, ...comando }) => ({
    ...comando,
    texto: texto && { ...texto, x: lugarDe(texto) },
  }));
}

/** The line of a command. A name ends before the next text of its row. */
function escreverLinha({ linha, texto }: Comando, corpo: Comando[]): string {
  if (!texto) return linha;
  const { x, y, escrito, declarado } = texto;
  const inicio = `${linha} ${x} ${y} `;
  if (declarado !== 'nome') return inicio + escrito;
  return inicio + encurtar(escrito, Math.min(...seguintes(texto, corpo).map(seguinte => seguinte.x)) - x);
}

/** The whole text that the printer is sent. */
export function escreverPrograma(
  { altura, preambulo, corpo }: Pagina,
  { contrasteImpressao }: Pick<ParametrosImpressao, 'contrasteImpressao'>,
): string {
  const fim = Math.max(altura, ...corpo.map(comando => comando.fim));
  const espacado = abrirEspaco(corpo);
  const linhas = [
    `! 0 200 200 ${fim} 1`,
    ...PREAMBULOS[preambulo].map(linha => (linha === 'TONE' ? `TONE ${contrasteImpressao}` : linha)),
    ...espacado.map(comando => escreverLinha(comando, espacado)),
    'PRINT',
  ];
  return linhas.map(linha => `${linha}\r\n`).join('');
}
