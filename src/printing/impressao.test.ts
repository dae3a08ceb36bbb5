/*
 * Prints go through the real service, receipt commands and database to a printer that only keeps
 * the programs it is sent, and the tests compare those programs as text. The first ones cover the
 * print itself and the log that follows it. The later ones go straight to the layout: how a text
 * is split into lines, how a name is cut short and how a long value pushes its neighbours along.
 * Their expected numbers follow from the table of letter widths, so a change there moves them.
 */
import { EnumSolicitacoesOrigem, EnumTipoLogImpressao } from '@/enums';
import { impressora } from '@/platform/impressora.node';
import { receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';

import { barras, textos } from './comandos';
import { getAplicLogsImpressao } from './logsImpressao';
import { getAplicParametrosImpressao, type MontarRecibo } from './parametrosImpressao';
import { escreverPrograma } from './programa';
import { cortar } from './textos';

const servico = () => getAplicParametrosImpressao();
const logs = () => consultar('SELECT IDSOLICITACAO, IDPROCESSO_VISUAL, TIPO_IMPRESSAO FROM LOGS_IMPRESSAO');

/**
 * The bar code alone reaches dot 103 (1 + 102), beyond the stated height of 100. Its digits hold a
 * line break on purpose, to show that they are made printable as a text is.
 */
const recibo =
  (texto: string, y = 10): MontarRecibo =>
  async () => ({
    tipo: EnumTipoLogImpressao.Corte,
    altura: 100,
    preambulo: 'journal',
    corpo: [...textos('T')(y, [20, texto]), barras(1, '12\r\nPRINT')],
  });

beforeAll(abrirBanco);
// The printer's list and its reachability outlast a test, so programas[0] and the counts below
// rely on this reset.
beforeEach(async () => {
  await esvaziarBanco();
  impressora.programas = [];
  impressora.alcancavel = true;
});

// The text at 90 reaches 115, which is the height in the first line. CR and LF turn into a blank
// each, hence the two blanks before PRINT; U+0085 is a control character too, and č, beyond
// Latin-1, becomes a question mark.
test('no text gets out of its command, and every character is one byte', async () => {
  const { id } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  await servico().salvar({ nome: 'A', endereco: 'AC:3F', contrasteImpressao: 120 });
  await servico().imprimir(recibo('Nº 1\r\nPRINT\u0085Luč', 90), id);

  expect(impressora.programas[0].split('\r\n')).toEqual([
    ...['! 0 200 200 115 1', 'PW 799', 'TONE 120', 'SPEED 3', 'ON-FEED IGNORE', 'NO-PACE', 'JOURNAL', 'LEFT'],
    'T Ari07pt.cpf 0 20 90 Nº 1  PRINT Lu?',
    'BARCODE I2OF5 1 27 102 28 1 12  PRINT',
    ...['PRINT', ''],
  ]);
});

// The first attempt fails for want of a stored printer, the second because the printer can't be
// reached. Neither may leave a row in the log.
test('only what the customer has on paper is logged, and a log that fails asks for no second print', async () => {
  const { id, solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  await expect(servico().imprimir(recibo('a'), id)).rejects.toThrow('Nenhuma impressora selecionada.');
  await servico().salvar({ nome: 'A', endereco: 'AC:3F' });
  impressora.alcancavel = false;
  await expect(servico().imprimir(recibo('a'), id)).rejects.toThrow();
  expect(await logs()).toEqual([]);

  impressora.alcancavel = true;
  await servico().imprimir(recibo('a'), id);
  expect(await logs()).toEqual([
    { IDSOLICITACAO: id, IDPROCESSO_VISUAL: solicitacao.codigoProcessoVisual, TIPO_IMPRESSAO: 0 },
  ]);

  // The spy works only on the very object that the service gets from this same getter. The print
  // must still resolve, and the list then holds two programs: the one logged above and this one.
  const log = getAplicLogsImpressao();
  const falha = jest.spyOn(log, 'adicionarNovo').mockRejectedValueOnce(new Error('disk full'));
  await servico().imprimir(recibo('a'), id);
  expect(impressora.programas).toHaveLength(2);
  falha.mockRestore();
});

// The stored contrast of 120 shows nowhere, since this preamble has no TONE line to put it in.
test('the test print is the same on every device', async () => {
  await servico().salvar({ nome: 'A', endereco: 'AC:3F', contrasteImpressao: 120 });
  await servico().impressaoTeste();
  // Several texts of the test page end in a blank, which is taken off before the comparison.
  expect(impressora.programas[0].replace(/ +\r\n/g, '\r\n').split('\r\n')).toEqual([
    '! 0 200 200 1000 1',
    'LABEL',
    'PW 799',
    'SPEED 3',
    'NO-PACE',
    '! UTILITIES',
    'BAR-SENSE',
    'SET-TOF 9',
    'LEFT',
    'T 0 2 174 123 CONSUMIDOR TESTE',
    'TEXT 0 2 18 155 UC',
    'TEXT 0 2 174 155 000001',
    'TEXT 0 2 18 187 Nota fiscal',
    'TEXT 0 2 174 187 item.NumeroFiscal',
    'TEXT 0 2 18 219 Vencimento',
    'TEXT 0 2 174 219 formatarValor(item.Vencimento)',
    'TEXT 0 2 18 251 Total a pagar',
    'TEXT 0 2 174 251 formatarValor(item.ValorTotal)',
    'TEXT 0 2 18 283 N codigo de barras',
    'TEXT 0 2 174 283 item.LinhaDigitavel',
    'BARCODE I2OF5 1 27 102 28 315 9394949294924',
    'PRINT',
    '',
  ]);
  expect(await logs()).toEqual([]);
});

// Two rows belong to the order and one to 999, an order that isn't stored. The list must join the
// two into one entry and pass over the third, while the order's own history keeps both.
test('an order shows once among those with prints, however often it was printed', async () => {
  const { id, solicitacao } = await receberOrdem({ origem: EnumSolicitacoesOrigem.Consumidor });
  const log = getAplicLogsImpressao();
  for (const ordem of [id, id, 999]) await log.adicionarNovo('2026/1', ordem, EnumTipoLogImpressao.APR);

  const processo = String(solicitacao.codigoProcesso);
  for (const texto of ['', processo.slice(1, 5)]) {
    expect(await log.recuperarEncaminhamentos(1, texto)).toMatchObject([{ id, solicitacao: {} }]);
  }
  expect(await log.recuperarEncaminhamentos(1, `${processo}1`)).toEqual([]);
  expect(await log.recuperarEncaminhamentos(2, '')).toEqual([]);
  expect(await log.recuperarDoEncaminhamento(id)).toHaveLength(2);
});

/**
 * The first line starts at 600 and has 799 - 600 = 199 dots, the second starts at 18 and has 781.
 * Only the texts are returned, without their x.
 */
const linhas = (texto: string, lugar: object = {}) =>
  cortar(texto, { primeira: [600, 8], outras: [18, 81], linhas: 2, ...lugar }).map(([, linha]) => linha);

// Three ways to split are tried in turn: words by number of letters, words by width, then bare
// letters. The first that keeps the whole text within the edge wins; if none does, the split by
// width stands, even if it loses the end.
test('a text is cut between its words, and within them only where that saves its end', () => {
  expect(linhas('Fora da rede')).toEqual(['Fora da ', 'rede']);
  expect(linhas('Rede desligada')).toEqual(['Rede ', 'desligada']);
  expect(linhas('')).toEqual(['', '']);
  expect(linhas('Rede', { fixas: 1 })).toEqual(['Rede']);

  // One word with its blank takes about 92 dots, so two fit in 199 and eight in 781. What remains
  // is lost unless the text may grow. With the edge at 700 the first line has 100 dots, enough for
  // one word.
  const palavras = 'LIGACAO '.repeat(30);
  expect(linhas(palavras)).toEqual(['LIGACAO LIGACAO ', 'LIGACAO '.repeat(8)]);
  expect(linhas(palavras, { cresce: true }).join('')).toBe(palavras);
  expect(linhas(palavras, { ate: 700 })[0]).toBe('LIGACAO ');
  // After "Via " the 182 letters would need 786 dots of the second line's 781. Breaking the word
  // after eight letters leaves 178, which take 768 and fit.
  expect(linhas(`Via ${'l'.repeat(182)}`)).toEqual(['Via llll', 'l'.repeat(178)]);
  expect(linhas('W'.repeat(60))).toEqual(['W'.repeat(10), 'W'.repeat(42)]);
  // A very wide neighbour leaves no room at all.
  expect(linhas('Rede', { outras: [600], cresce: true, ate: 590 })).toEqual([...'Rede']);
});

// The first name has 345 - 134 = 211 dots before the next text. A cut within a word is fine, but
// one that falls within 123456 drops the whole number. The name at 441 has no text to its right,
// so it stays whole.
test.each([
  ['Comercial', 'Comercial'],
  ['COMERCIAL, SERVICOS E OUTRAS ATIVIDADES', 'COMERCIAL, SERVI...'],
  ['SERVICOS KM 123456 LESTE', 'SERVICOS KM...'],
])('%s leaves what follows it readable', (classe, impressa) => {
  const corpo = textos('T')(433, [134, { nome: classe }], [345, 'Subclasse: '], [441, { nome: classe }]);
  const programa = escreverPrograma({ altura: 500, preambulo: 'journal', corpo }, { contrasteImpressao: 0 });
  expect(programa).toContain(` 134 433 ${impressa}\r\n`);
  expect(programa).toContain(` 441 433 ${classe}\r\n`);
});

// Nine digits end near 231 and move nothing. Ten end at 242, past 241, so "Marca: " goes to 248;
// it then reaches 307 and sends "02" from 298 to 313. "Leitura: " is 11 dots lower and still
// counts as the same row, whereas "Chave: ", 27 lower, never moves.
test.each([
  [123456789, [241, 298, 382]],
  [1234567890, [248, 313, 382]],
  ['1'.repeat(20), [356, 421, 449]],
])('%s is printed whole, and what it would cover makes room', (medidor, lugares) => {
  const corpo = [
    ...textos('T')(568, [134, { inteiro: medidor }], [241, 'Marca: '], [298, '02']),
    ...textos('T')(579, [382, 'Leitura: ']),
    ...textos('T')(595, [241, 'Chave: ']),
  ];
  const programa = escreverPrograma({ altura: 600, preambulo: 'journal', corpo }, { contrasteImpressao: 0 });
  const impressos = [...programa.matchAll(/^T \S+ 0 (\d+) \d+ (.*)$/gm)].map(([, x, texto]) => [
    Number(x),
    texto,
  ]);
  const [marca, numero, leitura] = lugares;
  expect(impressos).toEqual([
    [134, String(medidor)],
    [marca, 'Marca: '],
    [numero, '02'],
    [leitura, 'Leitura: '],
    [241, 'Chave: '],
  ]);
});
