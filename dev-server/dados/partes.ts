/*
 * Builds the sections that a service request carries besides its common data, such as bills,
 * switching steps, calibration orders and inspections. Each builder takes a consumer and a process
 * number and returns a fresh object or array. A table maps the request's origin to named builders,
 * and partesDaOrigem runs the ones listed for that origin. Dates are computed when a builder runs,
 * so the same request shows different dates on another day, while amounts and codes are derived
 * from the consumer and stay repeatable.
 */
import { addDays, startOfMonth, subMonths } from 'date-fns';

import {
  EnumEnergiaIrrigacao,
  EnumEstadoManobra,
  EnumFormaComunicacaoConsumidor,
  EnumModalidadeTarifa,
  EnumNaturezaLig,
  EnumOperacaoBoletimAfericao,
  EnumOrigemMedicaoTensao,
  EnumPadraoPopular,
  EnumRamalEntrada,
  EnumRamalLigAereo,
  EnumRazaoVistoriaUC,
  EnumRedeSecDistr,
  EnumSeccionadoraTipo,
  EnumSolicitacoesOrigem,
  EnumSustentacaoFerrrag,
  EnumTipoBccTransforCorr,
  EnumTipoCondEntrada,
  EnumTipoEquipto,
} from '@/enums';

import { daquiA, DIA, momento } from '../datas';

import { chaves, RUAS } from './cidades';
import type { Consumidor } from './consumidores';
import { descrever } from './linhas';
import { tiposBoletimAfericao } from './materiais';

/** The bill issued so many months ago. */
const fatura = ({ uc, codigoUc }: Consumidor, mes: number) => {
  // Varies by consumer and month yet repeats on every call, within 140 to 259. For codigoUc 1000,
  // month 0 gives 140 + 40 = 180 and month 1 gives 140 + 71 = 211.
  const consumo = 140 + ((codigoUc + mes * 31) % 120);
  // Steps back a flat 180 for each month: month 0 keeps the current reading and month 3 lies 540
  // below it.
  const leitura = uc.leituraAtualKwh - mes * 180;
  // Bills are dated the first of a month. One issued on 1 May refers to April, through the
  // subtraction of one more month, and falls due on 10 May, nine days after issue.
  const emissao = startOfMonth(subMonths(new Date(), mes));
  // The code leaves two digits for the month, so codigoUc 1000 and month 2 give 100002. The total
  // is rounded in cents before the division: 180 × 92 = 16560 becomes 165.6. A reminder number
  // appears from month 2 on; the two newest bills have 0. Consumption is wholly conventional,
  // which is why the Branca fields are zero.
  return {
    codigoFatura: codigoUc * 100 + mes,
    anoMes: momento(subMonths(emissao, 1)),
    vencimento: momento(addDays(emissao, 9)),
    valorTotal: Math.round(consumo * 92) / 100,
    numeroReaviso: mes > 1 ? codigoUc + mes : 0,
    consumoFaturado: consumo,
    consumoFatConvencional: consumo,
    consumoFatBrancaFp: 0,
    consumoFatBrancaInt: 0,
    consumoFatBrancaNp: 0,
    kwhReal: consumo,
    kwhRealConvencional: consumo,
    kwhRealBrancaFp: 0,
    kwhRealBrancaInt: 0,
    kwhRealBrancaNp: 0,
    leituraInformada: leitura,
    leituraLida: leitura,
    leituraLidaBrancaFp: 0,
    leituraLidaBrancaInt: 0,
    leituraLidaBrancaNp: 0,
  };
};

/**
 * Newest first, with the index equal to the months gone by. faturasAberto relies on this order.
 */
export const faturas = (consumidor: Consumidor) => [0, 1, 2, 3, 4, 5].map(mes => fatura(consumidor, mes));

/**
 * Takes the three newest bills and keeps just the fields needed for payment. The fiscal number is
 * the last six digits of the bill code, so 12345602 gives 345602. The barcode is 4 fixed digits
 * plus the code padded to 40, making 44; padding never shortens, so a longer code would lengthen
 * it.
 */
const faturasAberto = (consumidor: Consumidor) =>
  faturas(consumidor)
    .slice(0, 3)
    .map(({ codigoFatura, anoMes, vencimento, valorTotal }) => ({
      codigoFatura,
      anoMes,
      vencimento,
      valorTotal,
      numeroFiscal: codigoFatura % 1_000_000,
      barra: `8366${String(codigoFatura).padStart(40, '0')}`,
      linhaDigitavel: `83660000000-0 ${String(codigoFatura).padStart(11, '0')}-1 00000000000-2 00000000000-3`,
      legenda1: 'Energia',
      legenda2: 'Ilum. pública',
      legenda3: '',
      legenda4: '',
    }));

const vistoriaPadrao = () => ({
  dataCadastro: daquiA(-3 * DIA),
  dataPrevisao: daquiA(2 * DIA),
  observacao: 'Consumidor informou que o padrão está pronto.',
});

/**
 * The number also picks the switch: manoeuvre 1 uses the consumer's own rua and manoeuvre 2 the
 * next one. The modulo wraps the last rua round to 0, keeping the index below RUAS. Codes for the
 * other equipment kinds are 0 because the equipment is a switch.
 */
const manobra = (
  codigoManobra: number,
  { uc, rede }: Consumidor,
  descricao: string,
  estado: EnumEstadoManobra,
) => ({
  codigoManobra,
  descricao,
  estadoManobra: estado,
  tipoEquipamento: EnumTipoEquipto.Seccionador,
  codigoSeccionador: chaves.seccionador(rede.cidade, (rede.rua + codigoManobra - 1) % RUAS),
  codigoRegiaoSc: uc.codigoRegiao,
  codigoTipoSeccionador: EnumSeccionadoraTipo.CF,
  codigoItransfor: 0,
  codigoRegiaoIt: 0,
  codigoIcapacitora: 0,
  codigoRegiaoIcapacitora: 0,
  codigoIreguladora: 0,
  codigoRegiaoIreguladora: 0,
  codigoSubestacao: String(rede.idSubestacao),
  codigoBarramento: 1,
  codigoAlimentador: rede.idAlimentador,
  codigoUc: 0,
  fases: 'ABC',
  dataInicial: daquiA(60),
  dataFinal: daquiA(240),
  codigoComentarioAbertura: 2,
  codigoComentarioEncerramento: 4,
  pdf: codigoManobra === 1 ? 'S' : 'N',
});

/**
 * The numbers follow the order of the steps, opening before closing, and number 1 is the one
 * marked as having a pdf.
 */
const manobrasProgramadas = (consumidor: Consumidor) => [
  manobra(1, consumidor, 'Abrir chave fusível do ramal', EnumEstadoManobra.Aberto),
  manobra(2, consumidor, 'Fechar chave de transferência', EnumEstadoManobra.Fechado),
];

/**
 * The process number doubles as the measurement's own code. The form of communication is sent as
 * text, while origem keeps the enum value itself.
 */
const medicaoDeTensao = ({ codigoUc, uc }: Consumidor, codigoProcesso: number) => ({
  codigoMedicaoTensao: codigoProcesso,
  codigoProcesso,
  codigoTipoAnormalidade: 2,
  descricaoTipoAnormalidade: 'Tensão baixa no período da noite',
  codigoUc,
  dataPedido: daquiA(-2 * DIA),
  descricao: 'Lâmpadas oscilam a partir das 18h.',
  formaComunicacaoConsumidor: String(EnumFormaComunicacaoConsumidor.Telefone),
  origem: EnumOrigemMedicaoTensao.Eventual,
  possuiMedicao168: 'N',
  requerente: uc.nomeConsumidor,
});

/**
 * Works in two stages: the outer call fixes operation and type when the table below is built, and
 * the inner one runs for each request, so its dates are current. codigoTipo counts from 1, so 3
 * reads index 2, "Aferição a pedido do consumidor". A type outside the list would throw on .nome.
 */
const boletim =
  (operacao: EnumOperacaoBoletimAfericao, codigoTipo: number) =>
  ({ codigoUc, uc }: Consumidor, codigoProcesso: number) => ({
    codigoProcesso,
    codigoUc,
    operacao,
    codigoTipoboletim: codigoTipo,
    nomeTipoBoletim: tiposBoletimAfericao[codigoTipo - 1].nome,
    codigoTipoVistoria: 1,
    codigoEquipe: 29,
    numeroAfer: codigoProcesso,
    agendarAfericao: 'N',
    aPedidoCsm: 'S',
    microGeracao: uc.microGeracao,
    codigoMarcaMedidorRetirado: uc.codigoMarcaMedidorKwh,
    nrMedidorRetirado: uc.nrMedidorKwh,
    codigoMarcaMedidorMicroGeracaoRetirado: uc.codigoMarcaMedidorMicroGeracaoRetirado,
    nrMedidorMicroGeracaoRetirado: uc.nrMedidorMicroGeracaoRetirado,
    dataEmissao: daquiA(-DIA),
    dataAgendamento: daquiA(60),
    periodoAfericaoHoraInicio: daquiA(60),
    periodoAfericaoHoraFim: daquiA(180),
    proximoCalculoDados: uc.proximoCalculoDados,
    energiaIrrigacao: EnumEnergiaIrrigacao.Nao,
    modalidade: EnumModalidadeTarifa.Convencional,
    observacao: '',
  });

/**
 * Order decides the item codes that vistoriaDeUc sends as codigoItem.
 */
const itensVistoria = descrever(
  'LACRES DA CAIXA DE MEDIÇÃO',
  'ESTADO DO RAMAL DE LIGAÇÃO',
  'ATERRAMENTO DO PADRÃO',
  'DISJUNTOR DE PROTEÇÃO',
  'VISOR DO MEDIDOR',
);

/**
 * Returns a builder bound to one reason. The reason decides which of the three related codes
 * carries the process number: with DeficienciaTecnica and process 700, codigoDesligamentoTecnico
 * is 700 and the other two are 0. With Avulsa all three are 0.
 */
export const vistoriaDeUc = (razao: EnumRazaoVistoriaUC) => (_: Consumidor, codigoProcesso: number) => ({
  codigoVistoria: codigoProcesso,
  codigoTipoVistoria: 1,
  descricaoTipoVistoria: 'Vistoria comercial',
  razao,
  observacao: 'Conferir a instalação com o titular.',
  codigoImpedimentoAcesso: razao === EnumRazaoVistoriaUC.ImpedimentoAcesso ? codigoProcesso : 0,
  codigoDesligamentoTecnico: razao === EnumRazaoVistoriaUC.DeficienciaTecnica ? codigoProcesso : 0,
  codigoAlteracaoCarga: razao === EnumRazaoVistoriaUC.AlteracaoCarga ? codigoProcesso : 0,
  itens: itensVistoria.map(({ id, descricao }) => ({ codigoItem: id, descricaoItem: descricao })),
});

/**
 * A function instead of a constant, so each request gets its own object and its own empty
 * transformer arrays.
 */
const pedidoDeLigacao = () => ({
  naturezaLig: EnumNaturezaLig.LigacaoNova,
  redeSecDistr: EnumRedeSecDistr.IsoladaMultiplexada,
  redeSecBitola: '35',
  ramalLigAereo: EnumRamalLigAereo.Multiplexado,
  ramalEntrada: EnumRamalEntrada.Embutido,
  tipoCondEntrada: EnumTipoCondEntrada.Cabo,
  sustentacaoFerrrag: EnumSustentacaoFerrrag.Poste,
  bitolaSustFerrag: '',
  padraoPopular: EnumPadraoPopular.LadoRede,
  condBitolaAereo: '10',
  condBitolaEntrada: '10',
  compriCondAereo: 18,
  codigoFormacaoCaboAereo: 'D',
  codigoMaterialCaboAereo: 'AL',
  codigoBitolaCaboAereo: '10',
  protGerChave: '',
  protGerDisjuntor: '40',
  protGerFusivel: '',
  protMedDisjuntor: '40',
  protMedFusivel: '',
  protMedDisjuntor2: '',
  protMedFusivel2: '',
  protMedDisjuntor3: '',
  protMedFusivel3: '',
  conectores: 'CP 10-35',
  eletroduto: '32 mm',
  eletrodutoUc: '32 mm',
  entradaMedicaoUc: '10',
  saidaCargaUc: '10',
  localMedicao: 'Muro frontal',
  obsTecnica: '',
  trafoCorrente: [],
  trafoServico: [],
});

/**
 * The low-voltage request is spread first so that the fields after it replace its values; moving
 * the spread to the end would bring back the empty arrays. The current transformers are numbered
 * TC-4411 to TC-4413.
 */
const pedidoAltaTensao = () => ({
  ...pedidoDeLigacao(),
  localMedicao: 'Cabine primária',
  trafoCorrente: [1, 2, 3].map(id => ({
    id,
    tipo: EnumTipoBccTransforCorr.Corrente,
    numeroEquipamento: `TC-${4410 + id}`,
    relacao: '100/5',
  })),
  trafoServico: [
    {
      id: 1,
      marca: 'Transul',
      potencia: '150 kVA',
      nrFabrica: '778812',
      nrCia: '4471',
      tensaoPrimaria: '13800',
      tensaoSecundaria: '380/220',
    },
  ],
});

/**
 * Returns a list with one earlier rejection. Its report code lies 500 below the current process,
 * and registration comes two days before rejection. The consumer parameter is unused but holds its
 * place, since builders are called by position.
 */
const reprovacaoAnterior = (_: Consumidor, codigoProcesso: number) => [
  {
    codigoProcesso,
    codigoBoletim: codigoProcesso - 500,
    dataCadastro: daquiA(-20 * DIA),
    dataReprovacao: daquiA(-18 * DIA),
    descricaoMotivo: 'Aterramento fora do padrão',
    observacao: 'Faltava a haste de aterramento.',
    observacaoAnalise: 'Consumidor orientado pelo atendimento.',
  },
];

/**
 * Builders that need fewer arguments still fit this type. The result is unknown because each
 * section has its own shape.
 */
type Parte = (consumidor: Consumidor, codigoProcesso: number) => unknown;

/**
 * The table below is evaluated at load time, so these aliases and the builders it names must be
 * declared above it.
 */
const Origem = EnumSolicitacoesOrigem;
const Operacao = EnumOperacaoBoletimAfericao;

/** What a request brings beyond its bills and its risk analysis. */
const partesPorOrigem: Partial<Record<EnumSolicitacoesOrigem, Record<string, Parte>>> = {
  [Origem.DesligamentoProgramado]: { manobrasProgramadas },
  [Origem.PedidoLigacao]: { pedidoDeLigacao },
  [Origem.BoletimAfericao]: { boletimDeAfericao: boletim(Operacao.Afericao, 3) },
  [Origem.RetiradaMedidor]: { boletimDeAfericao: boletim(Operacao.TrocaDeMedicao, 1) },
  [Origem.MedicaoTensao]: { medicaoDeTensao },
  [Origem.Suspensao]: { faturasAberto },
  [Origem.BoletimVistoria]: { vistoriaDeUc: vistoriaDeUc(EnumRazaoVistoriaUC.Avulsa) },
  [Origem.VistoriaUc]: { vistoriaDeUc: vistoriaDeUc(EnumRazaoVistoriaUC.DeficienciaTecnica) },
  [Origem.VistoriaLigacaoNova]: { pedidoDeLigacao, pedidoLigacaoReprovado: reprovacaoAnterior },
  [Origem.VistoriaEncerramentoContrato]: { vistoriaDeUc: vistoriaDeUc(EnumRazaoVistoriaUC.Avulsa) },
  [Origem.VistoriaLigacaoNovaAltaTensao]: { pedidoDeLigacao: pedidoAltaTensao },
  [Origem.PedidoLigacaoAltaTensao]: { pedidoDeLigacao: pedidoAltaTensao },
  [Origem.VistoriaPadraoMedicao]: { vistoriaPadrao, pedidoDeLigacao },
  [Origem.MudancaPadraoMedicao]: { vistoriaPadrao },
  [Origem.ReformaPadraoMedicaoLigacaoDireta]: { vistoriaPadrao },
  [Origem.ReformaPadraoMedicaoPadraoTemporario]: { vistoriaPadrao },
  [Origem.AfericaoRetiradaDeMedidor]: { boletimDeAfericao: boletim(Operacao.Afericao, 4) },
  [Origem.AfericaoInstalacaoMedidorNovo]: { boletimDeAfericao: boletim(Operacao.TrocaDeMedicao, 2) },
  [Origem.AfericaoTrocaDeMedidor]: { boletimDeAfericao: boletim(Operacao.TrocaDeMedicao, 1) },
  [Origem.AfericaoInstalacaoMedidorEmSerie]: { boletimDeAfericao: boletim(Operacao.Inspecao, 4) },
  [Origem.AfericaoRetiradaMedidorEmSerie]: { boletimDeAfericao: boletim(Operacao.Inspecao, 4) },
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: { boletimDeAfericao: boletim(Operacao.TrocaDeMedicao, 3) },
  [Origem.TrocaMedidorAltaTensao]: { boletimDeAfericao: boletim(Operacao.TrocaDeMedicao, 2) },
  [Origem.SuspensaoPorReligacaoARevelia]: { faturasAberto },
};

/**
 * Result keys come from the table, not from the function names: a high-voltage request still
 * arrives as pedidoDeLigacao, though pedidoAltaTensao builds it.
 */
export function partesDaOrigem(
  origem: EnumSolicitacoesOrigem,
  consumidor: Consumidor,
  codigoProcesso: number,
) {
  // Origins without an entry, such as PedidoReligacao, fall back to an empty object and yield no
  // sections instead of throwing.
  const partes = Object.entries(partesPorOrigem[origem] ?? {});
  // Each builder is called here and not earlier. VistoriaLigacaoNova, for instance, gives two
  // keys: the connection request and the list holding its earlier rejection.
  return Object.fromEntries(partes.map(([chave, criar]) => [chave, criar(consumidor, codigoProcesso)]));
}
