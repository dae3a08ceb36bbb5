import type { ParametrosImpressao } from '@/domain/impressao';
import type { EnumTipoLogImpressao } from '@/enums';

import type { Comando } from './comandos';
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

/** The line of a command. A name ends before the next text of its row. */
function escreverLinha({ linha, texto }: Comando, corpo: Comando[]): string {
  if (!texto?.ehNome) return linha;
  const { x, y, escrito } = texto;
  const seguintes = corpo.flatMap(({ texto: outro }) =>
    outro && outro.x > x && Math.abs(outro.y - y) < MESMA_LINHA && outro.escrito.trim() ? outro.x : [],
  );
  return linha.slice(0, linha.length - escrito.length) + encurtar(escrito, Math.min(...seguintes) - x);
}

/** The whole text that the printer is sent. */
export function escreverPrograma(
  { altura, preambulo, corpo }: Pagina,
  { contrasteImpressao }: Pick<ParametrosImpressao, 'contrasteImpressao'>,
): string {
  const fim = Math.max(altura, ...corpo.map(comando => comando.fim));
  const linhas = [
    `! 0 200 200 ${fim} 1`,
    ...PREAMBULOS[preambulo].map(linha => (linha === 'TONE' ? `TONE ${contrasteImpressao}` : linha)),
    ...corpo.map(comando => escreverLinha(comando, corpo)),
    'PRINT',
  ];
  return linhas.map(linha => `${linha}\r\n`).join('');
}
