/*
 * Builds the printed receipts about a unit's unpaid bills: a list with a bar code for each bill,
 * and the notice that the supply is cut. The first picks its layout by the company's tax number,
 * and all layouts share the same block for a bill. The notice prints fixed fields and then the
 * overdue bills two to a row. Everything is placed by absolute coordinates, so whatever follows a
 * list of varying length has to be computed from that length, which is why listarFaturas also
 * answers the position of its total.
 */
import { exigir, lerBairro } from '@/atendimento/dadosRecibo';
import { censuraNome, formatarValor, textoInformado, trocarAcentuados } from '@/base/textos';
import type { FaturaAbertaSolicitacao } from '@/domain/faturasSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import { EnumImpressao, EnumTipoLogImpressao as Tipo } from '@/enums';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { barras, direita, LEFT, textos, type Comando } from '@/printing/comandos';
import { depoisDe, larguraDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import type { Recibo } from '@/printing/programa';
import { dataHora, dia, mes } from '@/printing/textos';

/**
 * textos is given a command and possibly a font, and answers a function that takes a y and then
 * pairs of x and value, so that several texts can share one line.
 */
const linha = textos('TEXT', '0');
const corpo = textos('TEXT');
const titulo = textos('TEXT', 'Ari09pt.cpf');

const ENTRE_LINHAS = 32;
/** The bar code, and the gap to the next bill. */
const BARRAS_E_MARGEM = 182;

interface Blocos {
  /**
   * Top of the first bill; the others are placed below it.
   */
  y: number;
  /**
   * Prepares the customer's name for print, as each layout treats it in its own way.
   */
  nome: (nome: string) => string;
  /** Without the reference month. */
  curto?: boolean;
}

/** A block for each unpaid bill, with the bar code that pays it. */
function blocos({ codigoUc, uc, faturasAbertas }: Solicitacao, { y, nome, curto }: Blocos): Comando[] {
  // Without unpaid bills this yields no commands at all.
  return faturasAbertas.flatMap((fatura, posicao) => {
    const linhas: [rotulo: string, valor: string][] = [
      ['Consumidor', nome(uc?.nomeConsumidor ?? '')],
      ['UC', `${codigoUc ?? ''} `],
      ['Nota fiscal', `${fatura.numeroFiscal} `],
      ...(curto ? [] : [['Competencia', mes(fatura.anoMes)] as [string, string]]),
      ['Vencimento', dia(fatura.vencimento)],
      ['Total a pagar', formatarValor(fatura.valorTotal).replace(/\s/g, '')],
      ['N codigo de barras', fatura.linhaDigitavel],
    ];
    // Taken from the number of lines, so that the bar code follows directly under the last one
    // even if the reference month is left out.
    const altura = ENTRE_LINHAS * linhas.length;
    // A block of seven lines takes 7 * 32 + 182 = 406, so from y = 268 the bills start at 268, 674
    // and 1080. The short block has six lines and takes 374.
    const topo = y + posicao * (altura + BARRAS_E_MARGEM);
    return [
      LEFT,
      ...linhas.flatMap(([rotulo, valor], i) =>
        linha(topo + ENTRE_LINHAS * i, [18, `${rotulo} `], [174, valor]),
      ),
      barras(topo + altura, fatura.barra),
    ];
  });
}

/**
 * Only quenvar looks at the printer's type; the other layouts are the same on each printer.
 */
type Formato = (solicitacao: Solicitacao, tipoImpressora: number) => Recibo;

const quenvar: Formato = (solicitacao, tipoImpressora) => {
  // All printers but the Rw420 get the short block, and the line with the unit then moves from 128
  // to 140.
  const curto = tipoImpressora !== EnumImpressao.Rw420;
  return {
    tipo: Tipo.FaturasQuenvar,
    altura: 10000,
    preambulo: 'invoice-label',
    corpo: [
      ...textos('T', 'Ari09pt.cpf')(curto ? 140 : 128, [20, 'UC: '], [101, solicitacao.codigoUc]),
      ...blocos(solicitacao, { y: 268, nome: trocarAcentuados, curto }),
    ],
  };
};

const vostrel: Formato = solicitacao => ({
  tipo: Tipo.FaturasVostrel,
  altura: 123 + 374 * solicitacao.faturasAbertas.length,
  preambulo: 'invoice-journal',
  corpo: blocos(solicitacao, { y: 123, nome: trocarAcentuados }),
});

/**
 * Accents are replaced first, so censuraNome works on the name as it will be printed.
 */
const padrao: Formato = solicitacao => ({
  tipo: Tipo.FaturasDefault,
  altura: 223 + 374 * solicitacao.faturasAbertas.length,
  preambulo: 'invoice-journal-slow',
  corpo: blocos(solicitacao, { y: 123, nome: nome => censuraNome(trocarAcentuados(nome)) }),
});

/** Utilities with a layout of their own, by their tax number. */
const FORMATOS: Partial<Record<string, Formato>> = { '40506070000111': quenvar, '50607080000122': vostrel };

/** The unpaid bills of the unit. */
export const reciboFaturas: MontarRecibo = async ({ solicitacao }, { tipo }) => {
  const { inscricaoEmpresa } = exigir(
    await getAplicParametrosComerciais().recuperar(),
    'parâmetros comerciais',
  );
  // The number has to match a key exactly, digits without punctuation; any other company gets
  // padrao.
  return (FORMATOS[inscricaoEmpresa] ?? padrao)(solicitacao, tipo);
};

/**
 * Horizontal positions of the left and the right half of a row. The amount ends at fim, or follows
 * the date if the two are too wide together.
 */
const COLUNAS = [
  { mes: 28, vencimento: 142, valor: 248, fim: 350 },
  { mes: 405, vencimento: 520, valor: 625, fim: 727 },
];

/** Bills two to a row, and their total under them. Answers where that stands. */
export function listarFaturas(
  faturas: FaturaAbertaSolicitacao[],
  y: number,
  marcada: (fatura: FaturaAbertaSolicitacao) => boolean = () => false,
): [comandos: Comando[], yTotal: number] {
  // The sum covers all bills passed in, marked or not, and is 0 for an empty list.
  const total = faturas.reduce((soma, { valorTotal }) => soma + valorTotal, 0);
  // Three bills from y = 898 fill rows at 898 and 928, and the total stands at 898 + 30 + 54 =
  // 982. With no bills it stands at 952.
  const yTotal = y + 30 * Math.floor(faturas.length / 2) + 54;
  const linhas = faturas.flatMap((fatura, posicao) => {
    // Even positions go to the left half and odd ones to the right, so positions 0 and 1 share a
    // row.
    const coluna = COLUNAS[posicao % 2];
    const yLinha = y + 30 * Math.floor(posicao / 2);
    // A marked bill gets an asterisk before its month and another font.
    const marca = marcada(fatura);
    const escrever = marca ? textos('TEXT', 'Ari07Bpt.cpf') : corpo;
    const vencimento = dia(fatura.vencimento);
    const valor = formatarValor(fatura.valorTotal);
    // The left half has 350 - 142 = 208 for the date and the amount. If they need more, aligning
    // the amount to the right edge would print it over the date, so it is put right behind the
    // date instead.
    const cabe = coluna.vencimento + larguraDe(vencimento + valor) <= coluna.fim;
    // Begins with LEFT, since the bill before may have ended aligned to the right.
    return [
      LEFT,
      ...escrever(
        yLinha,
        [coluna.mes, `${marca ? '*' : ''}${mes(fatura.anoMes)}`],
        [coluna.vencimento, vencimento],
      ),
      ...(cabe
        ? [direita(coluna.fim), ...escrever(yLinha, [coluna.valor, valor])]
        : escrever(yLinha, [depoisDe(coluna.vencimento, vencimento), valor])),
    ];
  });
  const rotulo = [LEFT, ...corpo(yTotal, [142, 'TOTAL: '])];
  // The total lines up with the amounts of the left half, whose edge is 350 too. The closing LEFT
  // keeps the text that the caller adds from being aligned to the right.
  const soma = [direita(350), ...corpo(yTotal, [248, formatarValor(total)]), LEFT];
  return [[...linhas, ...rotulo, ...soma], yTotal];
}

/**
 * Each entry is one printed line at its own y, so the text is broken by hand: a longer wording
 * needs new entries, and the headings and the list below start at fixed positions.
 */
const AVISO: [y: number, texto: string][] = [
  [565, 'Informamos que apos esgotados os procedimentos administrativos, entre eles, '],
  [591, 'apresentacao, vencimento, aviso e reaviso de conta vencida, vimo-nos obrigados a '],
  [617, 'suspender o fornecimento de energia eletrica com base no artigo nr. 356 da '],
  [643, 'Resolucao nr. 1000/2021 da ANEEL. '],
  [673, 'Se a suspensao perdurar por mais de um ciclo de faturamento sera efetuada a '],
  [699, 'cobranca do custo de disponibilidade. Caso perdure por dois ciclos completos '],
  [725, 'ocorrera o encerramento da relacao contratual. '],
  [755, 'Para restabelecer o fornecimento, efetue o pagamento das contas vencidas listadas '],
  [781, 'abaixo e apresente os comprovantes em nosso atendimento comercial: '],
];

/** Tells the customer that the supply is cut, and for which bills. */
export const reciboReaviso: MontarRecibo = async ({ solicitacao }) => {
  const { uc, regiao, faturasAbertas } = solicitacao;
  // An order without a unit still gets its notice; the fields read from it are then undefined.
  const { medidorUc: medidor, faturamentoUc: faturamento } = uc ?? {};
  // One moment serves both as the printed date of issue and as the limit for overdue bills, so the
  // two can't disagree.
  const agora = new Date();
  // Bills that aren't due yet are left out of the list and of its total.
  const vencidas = faturasAbertas.filter(({ vencimento }) => vencimento < agora);
  // The list starts under the column headings at 865. The closing sentences hang on yTotal: with
  // three bills it is 982, and they stand at 1036 and 1060.
  const [lista, yTotal] = listarFaturas(vencidas, 898);
  // The parts are joined with dashes, and a missing one leaves its place empty, so the others keep
  // their position.
  const leitura = [uc?.codigoRegiao, uc?.codigoBairro, uc?.codigoRota, uc?.sequenciaLeitura];
  return {
    tipo: Tipo.Corte,
    altura: 1370,
    preambulo: 'journal',
    corpo: [
      ...textos('T', 'Ari11Bpt.cpf')(181, [65, 'AVISO DE INTERRUPCAO DO FORNECIMENTO']),
      LEFT,
      ...corpo(123, [481, 'Data emissão: '], [621, dataHora(agora)]),
      ...corpo(225, [239, 'Solicitacão: '], [353, solicitacao.codigoSolicitacao]),
      ...corpo(225, [20, 'Processo: '], [108, textoInformado(solicitacao.codigoProcessoVisual)]),
      ...corpo(225, [481, 'Dt. solicitação: '], [621, dataHora(solicitacao.dataSolicitacao)]),
      ...titulo(267, [18, 'IDENTIFICACAO: ']),
      ...corpo(304, [18, 'Unidade: '], [144, solicitacao.codigoUc]),
      ...corpo(304, [355, 'Sequencia Leit.: '], [503, `${leitura.join(' - ')} `]),
      ...corpo(335, [18, 'Consumidor: '], [144, censuraNome(uc?.nomeConsumidor ?? '')]),
      ...corpo(366, [18, 'Medidor: '], [144, { inteiro: medidor?.nrMedidorKwh }]),
      ...corpo(366, [246, 'Marca: '], [316, medidor?.codigoMarcaMedidorKwh]),
      ...corpo(366, [395, 'Grupo: '], [476, faturamento?.codigoGrupoFaturamento]),
      ...corpo(366, [561, 'Fase: '], [612, uc?.fase]),
      ...corpo(397, [18, 'Endereço: '], [141, uc?.nomeRua]),
      ...corpo(428, [18, 'Região '], [141, { nome: textoInformado(regiao?.nome) }]),
      ...corpo(428, [355, 'Bairro: '], [426, await lerBairro(uc)]),
      ...corpo(459, [18, 'Complemento: '], [141, { nome: uc?.complemento }], [561, 'CEP: '], [612, uc?.cep]),
      ...corpo(490, [18, 'Classe: '], [141, { nome: faturamento?.nomeClasse }]),
      ...corpo(490, [355, 'Subclasse: '], [453, faturamento?.nomeSubClasse]),
      LEFT,
      ...titulo(535, [18, 'SENHOR CONSUMIDOR: ']),
      ...AVISO.flatMap(([y, texto]) => corpo(y, [18, texto])),
      ...titulo(829, [18, 'FATURAS EM ATRASO: ']),
      ...corpo(865, [28, 'Competencia '], [405, 'Competencia ']),
      ...corpo(865, [142, 'Vencimento '], [520, 'Vencimento ']),
      ...corpo(865, [277, 'Valor (R$) '], [654, 'Valor (R$) ']),
      ...lista,
      ...corpo(yTotal + 54, [
        18,
        'Se existir mais faturas pendentes nesta UC, estas também deverão ser pagas, ',
      ]),
      ...corpo(yTotal + 78, [18, 'para solicitar a religação. Artigo 582 da Resolução Normativa 1000/2021 ']),
    ],
  };
};
