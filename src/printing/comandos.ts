/** The fonts stored in the printer, and its own. */
export type Fonte =
  'Ari07pt.cpf' | 'Ari07Bpt.cpf' | 'Ari08Bpt.cpf' | 'Ari08bpt.cpf' | 'Ari09pt.cpf' | 'Ari11Bpt.cpf' | '0';

/** What a text command says, and where. */
export interface Texto {
  x: number;
  y: number;
  escrito: string;
  /** How it shares its row, where it may need more than its own place. */
  declarado?: 'nome' | 'inteiro';
}

/** A line of the printer's language. That of a text goes on with where it stands and what it says. */
export interface Comando {
  linha: string;
  /** How far down the page it reaches, in dots. */
  fim: number;
  texto?: Texto;
}

/** What isn't there prints as nothing. */
export type Valor = string | number | null | undefined;
/** Cut off where it would cover the next text of its row. */
interface Nome {
  nome: Valor;
}
/** Never cut off: what it would cover makes room. */
interface Inteiro {
  inteiro: Valor;
}
type Coluna = [x: number, valor: Valor | Nome | Inteiro];

const ALTURA_TEXTO = 25;
const ALTURA_BARRAS = 102;

/**
 * A text ends with its line: a line break within it would make commands of the rest. The printer reads one byte for
 * each character, in ISO 8859-1. Nothing is dropped, so that every text keeps its length.
 */
const imprimivel = (valor: Valor): string =>
  String(valor ?? '')
    .replace(/\p{Cc}/gu, ' ')
    .replace(/[\u0100-\uffff]/g, '?');

function lerValor(valor: Coluna[1]): [valor: Valor, declarado?: Texto['declarado']] {
  if (typeof valor !== 'object' || valor === null) return [valor];
  return 'nome' in valor ? [valor.nome, 'nome'] : [valor.inteiro, 'inteiro'];
}

/**
 * Rows of texts: where each stands, and what it says. Both spellings of the command mean the same, and every receipt
 * keeps its own. What follows a part that has grown stands lower than its receipt says.
 */
export const textos =
  (comando: 'T' | 'TEXT', fonte: Fonte = 'Ari07pt.cpf', desce = 0) =>
  (altura: number, ...colunas: Coluna[]): Comando[] =>
    colunas.map(([x, valor]) => {
      const y = altura + desce;
      const [escrito, declarado] = lerValor(valor);
      return {
        linha: `${comando} ${fonte} ${fonte === '0' ? 2 : 0}`,
        fim: y + ALTURA_TEXTO,
        texto: { x, y, escrito: imprimivel(escrito), declarado },
      };
    });

const desenho = (linha: string): Comando => ({ linha, fim: 0 });

export const LEFT = desenho('LEFT');
/** The texts that follow end at x, until the next LEFT. */
export const direita = (x: number) => desenho(`RIGHT ${x}`);
/** A frame across the page. */
export const caixa = (y: number, ate = y + 42) => desenho(`BOX 2 ${y} 800 ${ate} 2`);
export const traco = (de: number, ate: number, y: number) => desenho(`L ${de} ${y} ${ate} ${y} 1`);

export const barras = (y: number, digitos: Valor): Comando => ({
  linha: `BARCODE I2OF5 1 27 102 28 ${y} ${imprimivel(digitos)}`,
  fim: y + ALTURA_BARRAS,
});

/** Draws from y on, and says where the next section begins. */
export type Secao = (y: number) => [corpo: Comando[], fim: number];

/** Sections of any length, one under the other. */
export const empilhar =
  (...secoes: Secao[]): Secao =>
  inicio => {
    let y = inicio;
    const corpo = secoes.flatMap(secao => {
      const [comandos, fim] = secao(y);
      y = fim;
      return comandos;
    });
    return [corpo, y];
  };
