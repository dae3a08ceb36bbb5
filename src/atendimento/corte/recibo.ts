/*
 * Lays out the two printed receipts, the notice left at a cut and the term of a reconnection, as
 * lists of commands placed by x and y. Each builder first gathers its data, then works out how far
 * variable text pushes the rows below it, and last writes the rows. For the cut the list of open
 * bills sets that distance. For the reconnection it comes from the address, the neighbourhood and
 * the remark. Fixed coordinates depend on their neighbours, so moving one row usually means moving
 * those under it.
 */
import { differenceInMilliseconds, startOfSecond } from 'date-fns';
import { millisecondsInDay } from 'date-fns/constants';

import { exigir, lerBairro, lerFormacao, membro } from '@/atendimento/dadosRecibo';
import { listarFaturas } from '@/atendimento/faturas/recibo';
import { DateUtils } from '@/base/datas';
import { censuraCpf, censuraNome, textoInformado, trocarAcentuados } from '@/base/textos';
import type { FaturaAbertaSolicitacao, FaturaSolicitacao } from '@/domain/faturasSolicitacao';
import type { UcSolicitacao } from '@/domain/ucSolicitacao';
import { EnumRede, EnumTipoLogImpressao } from '@/enums';
import { caixa, LEFT, textos, type Comando } from '@/printing/comandos';
import { LARGURA_DA_PAGINA, larguraDe } from '@/printing/larguras';
import type { MontarRecibo } from '@/printing/parametrosImpressao';
import { cortar, dataHora, dia, emUmaLinha, mes } from '@/printing/textos';
import { timbre } from '@/printing/timbre';

import { getAplicSuspensaoFornecimentoSolicitacao } from './corte';

/**
 * The footnote under the bills states the same 90 days in words, so the two must change together.
 */
const DIAS_DO_REAVISO = 90;

/** Reminded bills are marked for as long as the supply may be cut for them. */
const reavisada =
  (historico: FaturaSolicitacao[], agora: Date) =>
  ({ codigoFatura, vencimento }: FaturaAbertaSolicitacao) => {
    // Both times are cut to whole seconds, so milliseconds can't tip a bill over the limit.
    // Exactly 90 days still counts, and one second more does not.
    const atraso = differenceInMilliseconds(startOfSecond(agora), startOfSecond(vencimento));
    // The reminder count is taken from the request's other list of bills, matched by code. An open
    // bill that is missing there gets no mark. Bills not yet due would pass the age test with a
    // negative delay, but the caller filters them out beforehand.
    return (
      atraso / millisecondsInDay <= DIAS_DO_REAVISO &&
      historico.some(fatura => fatura.codigoFatura === codigoFatura && fatura.numeroReaviso > 0)
    );
  };

/**
 * Rows stand 28 apart, from 632 to 940. The box of the next section is fixed at 983, so a longer
 * text has to move everything from there on.
 */
const CONSUMIDOR: [y: number, texto: string][] = [
  [632, 'Informamos que após esgotados os procedimentos administrativos, entre eles, '],
  [660, 'apresentação, vencimento, aviso e reaviso de conta vencida, vimo-nos obrigados a '],
  [688, 'suspender o fornecimento de energia elétrica com base no artigo 356 da '],
  [716, 'Resolução Normativa nº 1.000 de 2021 da ANEEL. '],
  [744, 'Se a suspensão perdurar por mais de um ciclo de faturamento será efetuada a '],
  [772, 'cobrança do custo de disponibilidade. Caso perdure por dois ciclos completos '],
  [800, 'poderá ocorrer o encerramento da relação contratual. '],
  [828, 'Para restabelecer o fornecimento, efetue o pagamento das contas vencidas listadas '],
  [856, 'abaixo e apresente os comprovantes em nosso atendimento comercial: '],
  [884, 'Conforme Resolução 878 de 24 de Março de 2020 '],
  [912, 'IV- suspensão da contagem do prazo nonagesimal para suspensão do fornecimento '],
  [940, 'de que trata o &2º do art.582 da Resolução Normativa nº 1.000 de 2021 '],
];

/** Left with the customer at a cut, on paper that names the first values itself. */
export const reciboSuspensao: MontarRecibo = async ({ solicitacao }) => {
  const { uc, faturas, faturasAbertas } = solicitacao;
  const { medidorUc: medidor, faturamentoUc: faturamento } = uc ?? {};
  // Throws when no cut was recorded, so the receipt is never built from an empty form.
  const corte = exigir(await getAplicSuspensaoFornecimentoSolicitacao().ler(solicitacao.id), 'suspensão');
  // One moment serves the printed date, the choice of overdue bills and their marks, so that the
  // three agree.
  const agora = new Date();
  // A bill due at this very moment is already listed as overdue.
  const vencidas = faturasAbertas.filter(({ vencimento }) => vencimento <= agora);
  // The list starts at 1076 and reports in yTotal where it ended. The note and the signatures are
  // set from there: with a yTotal of 1200 the note stands at 1308, the signature lines at 1412 and
  // their captions at 1442.
  const [lista, yTotal] = listarFaturas(vencidas, 1076, reavisada(faturas, agora));
  // The separators stay when a part is missing, because join writes an undefined CEP as an empty
  // string.
  const lugar = [textoInformado(uc?.regiao?.nome), await lerBairro(uc), uc?.cep].join(' - ');

  // Each helper fixes the command and the font. Its calls then take the y of a row, followed by
  // pairs of x and value.
  const corpo = textos('T');
  const destaque = textos('T', 'Ari09pt.cpf');
  const titulo = textos('T', 'Ari08Bpt.cpf');
  return {
    tipo: EnumTipoLogImpressao.SuspensaoCorte,
    altura: 3000,
    preambulo: 'label-journal',
    corpo: [
      ...destaque(32, [635, textoInformado(solicitacao.codigoProcessoVisual)]),
      ...destaque(90, [564, dataHora(agora)]),
      ...destaque(155, [18, censuraNome(uc?.nomeConsumidor ?? '')]),
      ...corpo(183, [18, uc?.nomeRua]),
      ...cortar(lugar, { primeira: [18], linhas: 1, cresce: true }).flatMap((linha, i) =>
        corpo(211 + 25 * i, linha),
      ),
      ...titulo(260, [65, 'BOLETIM DE DESLIGAMENTO DE UNIDADE CONSUMIDORA']),
      LEFT,
      ...titulo(328, [18, 'IDENTIFICACAO']),
      caixa(321),
      ...corpo(367, [18, 'UC: '], [141, solicitacao.codigoUc], [481, 'Fone: '], [580, uc?.fone]),
      ...corpo(395, [18, 'Complemento: '], [141, { nome: uc?.complemento }]),
      ...corpo(395, [481, 'CPF/CNPJ: '], [580, censuraCpf(uc?.inscricao)]),
      ...corpo(423, [18, 'Subclasse: '], [141, { nome: faturamento?.nomeSubClasse }]),
      ...corpo(423, [481, 'Classe: '], [580, faturamento?.nomeClasse]),
      ...titulo(471, [18, 'DADOS DO MEDIDOR']),
      caixa(464),
      ...corpo(510, [18, 'Medidor: '], [141, medidor?.nrMedidorKwh]),
      ...corpo(510, [481, 'Marca: '], [552, medidor?.codigoMarcaMedidorKwh]),
      ...corpo(538, [18, 'Leitura ant.: '], [141, faturamento?.leituraAtualKwh]),
      ...corpo(538, [260, 'Leitura atual: '], [367, corte.leituraMedidor]),
      ...corpo(538, [481, 'Fase: '], [552, corte.faseCorte]),
      ...corpo(566, [18, 'Lacre encontrado: '], [174, corte.lacreEncontrado]),
      ...corpo(566, [481, 'Lacre deixado: '], [607, corte.lacreDeixado]),
      LEFT,
      ...titulo(595, [18, 'CONSUMIDOR']),
      caixa(588),
      ...CONSUMIDOR.flatMap(([y, texto]) => corpo(y, [18, texto])),
      ...titulo(990, [18, 'FATURAS EM ABERTO ']),
      caixa(983),
      ...corpo(1025, [28, 'Competência '], [405, 'Competência ']),
      ...corpo(1025, [150, 'Vencimento '], [528, 'Vencimento ']),
      ...corpo(1025, [277, 'Valor (R$) '], [654, 'Valor (R$) ']),
      ...lista,
      ...textos('TEXT')(yTotal + 108, [
        18,
        'As faturas com * já foram reavisadas e estão vencidas em até 90 dias. ',
      ]),
      ...corpo(yTotal + 212, [20, `${'_'.repeat(30)} `], [390, `${'_'.repeat(30)} `]),
      LEFT,
      ...corpo(yTotal + 242, [110, 'Ass. Consumidor '], [495, 'Ass. Eletricista ']),
    ],
  };
};

/** Left edge of the column, its heading and where that stands. */
const COLUNAS_DO_MEDIDOR: [x: number, titulo: string, xTitulo: number][] = [
  [7, 'Medidor KWh', 15],
  [110, 'Fab', 115],
  [140, 'Ano', 145],
  [170, 'Serie', 175],
  [215, 'Pat', 225],
  [255, 'Tensao', 265],
  [345, 'Nominal', 350],
  [445, 'Maxima', 450],
  [500, 'Kd/Kh', 510],
  [555, 'Leitura', 570],
  [655, 'Mon', 665],
  [705, 'Bif', 715],
  [745, 'Tri', 750],
];
/**
 * Right edge of the table, closing the last column, which begins at 745.
 */
const FIM_DA_GRADE = 770;

/**
 * Draws the meter's table, moved down as a whole by desce. The y values inside are those of an
 * unmoved page, so the caller passes the shift and leaves the rows alone.
 */
function gradeDoMedidor(uc: UcSolicitacao | null, desce: number): Comando[] {
  const celula = textos('T', '0', desce);
  const regua = (y: number) => celula(y, [10, '_'.repeat(95)]);
  // Gives an X in the column of the meter's own network type and a blank in the other two. Without
  // a meter, all three stay blank.
  const marca = (rede: EnumRede) => `${uc?.medidorUc?.rede === rede ? 'X' : ' '} `;
  // A missing unit or meter falls back to an empty object, so the table is still drawn, with empty
  // cells.
  const {
    dataFabricacao,
    correnteMaxima = '',
    kd = '',
    khAtiva = '',
    nrMedidorKwh = '',
  } = uc?.medidorUc ?? {};
  // Thirteen values in the order of COLUNAS_DO_MEDIDOR, paired with it by index. The three empty
  // strings keep Ano, Serie and Pat blank; leaving them out would slide the voltage and everything
  // after it to the left.
  const valores = [
    nrMedidorKwh,
    mes(dataFabricacao),
    ...['', '', ''],
    textoInformado(uc?.tensaoNominal?.descricao),
    `${uc?.tensaoNominalKwh ?? ''} `,
    `${correnteMaxima} `,
    `${kd}/${khAtiva}`,
    `${uc?.faturamentoUc?.leituraAtualKwh ?? ''} `,
    ...[EnumRede.Monofasico, EnumRede.Bifasico, EnumRede.Trifasico].map(marca),
  ];
  // From top to bottom: the group headings between the rules at 460 and 485, the column headings
  // down to the rule at 510, and the values above the rule at 545.
  return [
    ...regua(460),
    ...celula(475, [7, '|'], [345, '|'], [500, '|']),
    ...celula(480, [350, '    Corrente']),
    ...celula(475, [655, '|']),
    ...celula(480, [660, 'Tipo medidor']),
    ...celula(475, [FIM_DA_GRADE, '|']),
    ...regua(485),
    ...COLUNAS_DO_MEDIDOR.flatMap(([x, titulo, xTitulo]) => [
      ...celula(510, [x, '|']),
      ...celula(505, [xTitulo, titulo]),
    ]),
    ...celula(510, [FIM_DA_GRADE, '|']),
    ...regua(510),
    ...regua(545),
    ...COLUNAS_DO_MEDIDOR.flatMap(([x], i) => celula(540, [x, `|${valores[i]}`])),
    ...celula(540, [FIM_DA_GRADE, '|']),
  ];
}

/** More lines of the remark push the signatures down. */
const LINHAS_QUE_CABEM = 8;

/** The term of a reconnection, with the data of the meter that runs again. */
export const reciboReligacao: MontarRecibo = async ({ id, solicitacao }) => {
  const { uc, regiao } = solicitacao;
  // Throws if no crew can be found, neither the one that set off nor one that is open now.
  const formacao = await lerFormacao(id);
  const agora = new Date();
  const endereco = trocarAcentuados(textoInformado(solicitacao.endereco));
  const bairro = trocarAcentuados(textoInformado(solicitacao.bairro?.nome));
  // The width is measured on the finished text, state suffix included. It starts at 475 when it
  // fits there, and otherwise further left, just far enough to end at the page's edge.
  const municipio = `${trocarAcentuados(textoInformado(regiao?.nome))} - MG`;
  // The longest names need more than half of their row.
  const xMunicipio = Math.min(475, Math.floor(LARGURA_DA_PAGINA - larguraDe(municipio)));
  const linhasDoEndereco = cortar(endereco, { primeira: [110], linhas: 1, cresce: true });
  // The neighbourhood follows the last row of the address: at 440 after one row, at 465 after two.
  const yBairro = 415 + 25 * linhasDoEndereco.length;
  // Wraps before the label of the municipality, which stands 95 left of its value. With xMunicipio
  // at 475 the text must end by 370 or so short of the label at 380, and a longer municipality
  // narrows it further.
  const linhasDoBairro = cortar(bairro, { primeira: [110], linhas: 1, cresce: true, ate: xMunicipio - 100 });
  // How far the sections below move. One row each gives 25, which puts the heading at 450 on 475;
  // a second address row makes it 50.
  const desce = 25 * (linhasDoEndereco.length + linhasDoBairro.length - 1);
  const observacao = cortar(
    emUmaLinha(trocarAcentuados(solicitacao.observacaoAdicional?.observacaoAdicional ?? '')),
    { primeira: [15, 69], outras: [15, 90], linhas: 6, cresce: true },
  );
  // Eight rows of remarks, from 620 to 795, fit above the signatures at 830. Ten rows give 2 here,
  // and the signatures move down by 50.
  const demais = Math.max(0, observacao.length - LINHAS_QUE_CABEM);

  const corpo = textos('TEXT');
  const titulo = textos('TEXT', 'Ari09pt.cpf');
  // The remarks move with the address block alone.
  const abaixo = textos('TEXT', 'Ari07pt.cpf', desce);
  // The signatures move with the address block and also with the extra remark rows. With a desce
  // of 25 and ten rows of remarks, the row at 830 is printed at 905.
  const rodape = textos('TEXT', 'Ari07pt.cpf', desce + 25 * demais);
  return {
    tipo: EnumTipoLogImpressao.Religacao,
    altura: 1500,
    preambulo: 'journal',
    corpo: [
      ...(await timbre()),
      ...titulo(190, [155, `${' '.repeat(14)}MEDICAO `]),
      ...corpo(190, [615, ' Codigo: 19-01-2013 ']),
      ...titulo(215, [40, '      TERMO DE RELIGACAO A REVELIA ']),
      ...corpo(215, [615, ' Versao: 00 ']),
      ...titulo(240, [120, '      TERMO DE INSPECAO ']),
      ...corpo(250, [600, 'N°:'], [640, solicitacao.codigoProcesso]),
      ...corpo(275, [600, 'Data:'], [650, dia(agora)]),
      ...corpo(300, [600, 'Hora:'], [650, DateUtils.formatShortHourTime(agora)]),
      ...titulo(345, [15, '1. IDENTIFICACAO DO CONSUMIDOR/UC ']),
      ...corpo(390, [15, 'UC:'], [45, solicitacao.codigoUc]),
      ...corpo(390, [150, 'Titular:'], [220, trocarAcentuados(uc?.nomeConsumidor ?? '')]),
      ...corpo(415, [15, 'Endereco:']),
      ...linhasDoEndereco.flatMap((linha, i) => corpo(415 + 25 * i, linha)),
      ...corpo(yBairro, [15, 'Bairro:']),
      ...linhasDoBairro.flatMap((linha, i) => corpo(yBairro + 25 * i, linha)),
      ...corpo(yBairro, [xMunicipio - 95, 'Municipio:'], [xMunicipio, municipio]),
      ...textos('TEXT', 'Ari09pt.cpf', desce)(450, [15, '2. DADOS DA MEDICAO ']),
      ...gradeDoMedidor(uc, desce),
      ...abaixo(595, [15, 'OBSERVACOES']),
      ...observacao.flatMap(([x, linha], i) => abaixo(620 + 25 * i, [x, `${linha} `])),
      ...rodape(830, [15, `Nome do Acompanhante:${'_'.repeat(16)}`], [410, `Ass.${'_'.repeat(28)}`]),
      ...rodape(855, [15, `Documento (RG/CPF):${'_'.repeat(17)}`]),
      ...rodape(855, [410, `Parentesco ou afinidade:${'_'.repeat(12)}`]),
      ...rodape(880, [15, 'Eletricista:'], [120, { nome: membro(formacao, 'eletricista') }]),
      ...rodape(880, [410, `Ass.:${'_'.repeat(18)}`], [650, 'Matricula:']),
      ...rodape(905, [15, 'Motorista:'], [120, { nome: membro(formacao, 'motorista') }]),
      ...rodape(905, [410, `Ass.:${'_'.repeat(18)}`], [650, 'Matricula:']),
    ],
  };
};
