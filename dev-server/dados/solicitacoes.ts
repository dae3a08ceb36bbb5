/*
 * Builds the made-up work orders that the development server hands to the devices. A short call
 * note names an origin, the origin picks the service, the text and the special parts, and a
 * running number drives the keys, the consumer and the small variations between orders. The call
 * lists at the bottom hold only such notes, with times as minutes relative to now; they become
 * moments when the builder turns a note into an order. The result is one flat object in which
 * later spreads may replace earlier fields, so the order of its entries counts.
 */
import {
  EnumInformarAPR,
  EnumLocalCorte,
  EnumRazaoVistoriaUC,
  EnumSeccionadoraTipo,
  EnumSolicitacoesOrigem,
  EnumTipoEquipto,
} from '@/enums';

import { daquiA } from '../datas';

import { apr } from './apr';
import { vizinho } from './cidades';
import { comMicrogeracao, consumidor, irrigante } from './consumidores';
import { volta } from './linhas';
import { faturas, partesDaOrigem, vistoriaDeUc } from './partes';
import { regioes } from './rede';

const Origem = EnumSolicitacoesOrigem;

/** Key of the requested service, and what the attendant wrote. */
const assuntos: Record<EnumSolicitacoesOrigem, [servico: number, descricao: string]> = {
  [Origem.Consumidor]: [1, 'Sem energia na residência. Vizinhos têm energia.'],
  [Origem.DesligamentoProgramado]: [7, 'Desligamento para substituição de poste.'],
  [Origem.Outros]: [6, 'Galhos encostando na rede de baixa tensão.'],
  [Origem.PedidoLigacao]: [8, 'Ligação nova monofásica. Padrão vistoriado.'],
  [Origem.BoletimAfericao]: [11, 'Aferição do medidor a pedido do consumidor.'],
  [Origem.PedidoReligacao]: [10, 'Religar. Pagamento confirmado.'],
  [Origem.RetiradaMedidor]: [13, 'Retirar medidor de unidade desligada.'],
  [Origem.MedicaoTensao]: [14, 'Medir a tensão de fornecimento.'],
  [Origem.Suspensao]: [9, 'Suspender o fornecimento por falta de pagamento.'],
  [Origem.BoletimVistoria]: [15, 'Vistoriar a unidade consumidora.'],
  [Origem.TrocaTitularidade]: [17, 'Conferir leitura para troca de titularidade.'],
  [Origem.RessarcimentoDanos]: [18, 'Verificar dano em geladeira após oscilação de tensão.'],
  [Origem.VistoriaUc]: [15, 'Vistoriar deficiência técnica notificada.'],
  [Origem.VistoriaLigacaoNova]: [16, 'Nova vistoria após adequação do padrão.'],
  [Origem.VistoriaEncerramentoContrato]: [15, 'Levantar leitura final para encerrar o contrato.'],
  [Origem.VistoriaLigacaoNovaAltaTensao]: [16, 'Vistoriar cabine primária de 150 kVA.'],
  [Origem.PedidoLigacaoAltaTensao]: [8, 'Ligar cabine primária já vistoriada.'],
  [Origem.VistoriaPadraoMedicao]: [16, 'Vistoriar o padrão de medição.'],
  [Origem.MudancaPadraoMedicao]: [16, 'Padrão será mudado para o muro frontal.'],
  [Origem.ReformaPadraoMedicaoLigacaoDireta]: [16, 'Reforma do padrão com ligação direta.'],
  [Origem.ReformaPadraoMedicaoPadraoTemporario]: [16, 'Reforma do padrão com padrão temporário.'],
  [Origem.AfericaoRetiradaDeMedidor]: [13, 'Retirar medidor para aferição.'],
  [Origem.AfericaoInstalacaoMedidorNovo]: [12, 'Instalar medidor novo.'],
  [Origem.AfericaoTrocaDeMedidor]: [12, 'Trocar medidor com visor apagado.'],
  [Origem.AfericaoInstalacaoMedidorEmSerie]: [11, 'Instalar medidor em série.'],
  [Origem.AfericaoRetiradaMedidorEmSerie]: [11, 'Retirar medidor em série.'],
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: [12, 'Trocar medidor e enviar ao laboratório.'],
  [Origem.TrocaMedidorAltaTensao]: [12, 'Trocar medição em alta tensão.'],
  [Origem.SuspensaoPorReligacaoARevelia]: [9, 'Unidade religada à revelia. Suspender no ramal.'],
};

/**
 * Orders of these origins carry a bulletin number, 900 plus the order's number, so order 12 has
 * 912. For the other origins the field is 0.
 */
const COM_BOLETIM: EnumSolicitacoesOrigem[] = [
  Origem.BoletimAfericao,
  Origem.PedidoReligacao,
  Origem.AfericaoTrocaMedicaoEmLaboratorio,
];

/** What the attendant notes down when somebody calls. */
export interface Chamado {
  /**
   * Picks the service key and the description, and later the parts that only this kind of order
   * has.
   */
  origem: EnumSolicitacoesOrigem;
  /** Minutes since the call. */
  abertoHa?: number;
  /** Minutes left until the deadline; negative when it is past. */
  prazo?: number;
  /**
   * Besides setting its own flag, this raises the priority from 3 to 1.
   */
  emergencial?: boolean;
  /**
   * Also puts the unit's phase into `faseQueda`, which is otherwise left blank.
   */
  quedaEnergia?: boolean;
  /** The order goes to the crew as help for another one. */
  auxilio?: boolean;
  /** The consumer generates energy, and has a second meter for it. */
  microgeracao?: boolean;
  /** The consumer's fields have a tariff, and a register, of their own. */
  irrigacao?: boolean;
  /** A new connection for a unit that the utility has already. */
  ucExistente?: boolean;
  /** Why the consumer unit is inspected. */
  razao?: EnumRazaoVistoriaUC;
}

/**
 * The default covers the optional flags of a call: one that was left out arrives as undefined and
 * becomes 'N'.
 */
const simNao = (valor = false) => (valor ? 'S' : 'N');

/**
 * Expands a call into the complete order with this number. The keys are fixed offsets, so they
 * stay distinct as long as the numbers do: number 5 gives `codigoZtSolicitacao` 7005,
 * `codigoSolicitacao` 20005 and agenda position 1, since 5 divides by 5. Number 6 gets agenda
 * position 0, and no remark because it divides by 3.
 */
export function criarSolicitacao(numero: number, chamado: Chamado) {
  // Defaults replace only undefined, so a deadline of 0 or below is kept: -30 puts `dataLimite`
  // half an hour into the past.
  const { origem, abertoHa = 30, prazo = 240, emergencial, quedaEnergia, ucExistente, razao } = chamado;
  const [codigoServico, descricao] = assuntos[origem];
  // The two variants stack: a call with both flags goes through `irrigante` first, and
  // `comMicrogeracao` receives that result.
  const comum = chamado.irrigacao ? irrigante(consumidor(numero)) : consumidor(numero);
  const quem = chamado.microgeracao ? comMicrogeracao(comum) : comum;
  // Whatever the consumer holds besides these four ends up in `posicao` and is spread into the
  // order as it is. A field added to the consumer therefore appears in the order too, and replaces
  // one of the same name that stands before the spread.
  const { codigoUc, endereco, uc, rede, ...posicao } = quem;
  // `vizinho` turns the offsets -2 and 2 into consumer numbers; those two consumers fill the
  // fields of the previous and the next unit.
  const anterior = consumidor(vizinho(numero, -2));
  const posterior = consumidor(vizinho(numero, 2));
  const ano = new Date().getFullYear();
  // Number 5 gives process 40005. In a year that ends in 07 its key is 40005 * 100 + 7 = 4000507,
  // while the visual form has the full year in front of the slash.
  const processo = 40_000 + numero;
  // The process number, followed by the last two digits of its year.
  const codigoProcesso = processo * 100 + (ano % 100);
  // The last spreads depend on their order: first the null defaults, then the parts of the origin,
  // then the inspection for an explicit reason, which so replaces any `vistoriaDeUc` set before.
  // The test against undefined lets a reason with the value 0 count; without a reason, false is
  // spread, which adds nothing. The substation's name is found by position, so `regioes` must be
  // sorted by code, starting at 1 and without gaps. The invoices come from the plain consumer,
  // even when the order itself uses a variant.
  return {
    codigoZtSolicitacao: 7_000 + numero,
    codigoSolicitacao: 20_000 + numero,
    codigoProcesso,
    codigoProcessoVisual: `${ano}/${processo}`,
    codigoProcessoVinculo: '',
    codigoSequencialAgenda: numero % 5 === 0 ? numero / 5 : 0,
    origem,
    codigoServico,
    descricao,
    prioridade: emergencial ? 1 : 3,
    emergencial: simNao(emergencial),
    quedaEnergia: simNao(quedaEnergia),
    dataSolicitacao: daquiA(-abertoHa),
    dataLimite: daquiA(prazo),
    validadeSolicitacao: daquiA(prazo),

    requerente: uc.nomeConsumidor,
    fone: uc.fone,
    celular: uc.foneCelular,
    endereco,
    codigoBairro: uc.codigoBairro,
    codigoRegiao: uc.codigoRegiao,
    codigoUc,
    codigoConsumidor: codigoUc + 3,
    codigoUcAnterior: anterior.codigoUc,
    nomeUcAnterior: anterior.uc.nomeConsumidor,
    nrMedidorKwhAnterior: anterior.uc.nrMedidorKwh,
    codigoUcPosterior: posterior.codigoUc,
    nomeUcPosterior: posterior.uc.nomeConsumidor,
    nrMedidorKwhPosterior: posterior.uc.nrMedidorKwh,
    codigoUcExistente: ucExistente ? codigoUc : null,
    ligacaoUcExistente: simNao(ucExistente),
    observacao: numero % 3 === 0 ? null : 'Portão azul, tocar a campainha.',

    codigoBoletim: COM_BOLETIM.includes(origem) ? 900 + numero : 0,
    localCorte: EnumLocalCorte.Disjuntor,
    faseCorte: uc.fase,
    leituraMedidor: uc.leituraAtualKwh,
    cobrarVisitaTecnica: 'S',
    vistoriaConcluida: 'N',
    codigoLigacaoProvistoria: 0,
    observacaoLigacao: '',
    quantidadeCancelamento: 0,
    informarApr: volta([EnumInformarAPR.Obrigatorio, EnumInformarAPR.Opcional, EnumInformarAPR.Nao], numero),

    idPontosc: rede.idPoste,
    tipoEquipamento: EnumTipoEquipto.Consumidor,
    codigoTransformador: uc.codigoItransfor,
    codigoRegiaoTransformador: uc.codigoRegiaoItransfor,
    codigoSeccionador: rede.idSeccionador,
    codigoRegiaoSeccionador: uc.codigoRegiao,
    codigoTipoSeccionador: EnumSeccionadoraTipo.CF,
    seccionadorNome: `CF ${rede.idSeccionador}`,
    codigoAlimentador: rede.idAlimentador,
    alimentadorNome: `Alimentador ${rede.idAlimentador}`,
    codigoBarramento: 1,
    barramentoNome: 'Barra 13,8 kV',
    codigoSubestacao: String(rede.idSubestacao),
    subestacaoNome: regioes[uc.codigoRegiao - 1].nome,
    faseQueda: quedaEnergia ? uc.fase : '',
    tensaoNominalPdf: 220,
    ...posicao,

    uc,
    apr,
    faturas: faturas(consumidor(numero)),
    faturasAberto: [],
    manobrasProgramadas: [],
    pedidoLigacaoReprovado: [],
    vistoriaPadrao: null,
    medicaoDeTensao: null,
    boletimDeAfericao: null,
    vistoriaDeUc: null,
    pedidoDeLigacao: null,
    ...partesDaOrigem(origem, quem, codigoProcesso),
    ...(razao !== undefined && { vistoriaDeUc: vistoriaDeUc(razao)(quem, codigoProcesso) }),
  };
}

/** Calls of every origin in turn, from fresh ones to some past their deadline. */
export const chamados = (quantos: number): Chamado[] =>
  Array.from({ length: quantos }, (_, i) => ({
    origem: volta(Origem.valores, i),
    abertoHa: volta([20, 90, 150, 300], i),
    prazo: volta([400, 180, 90, -30], i),
  }));

/**
 * Begins with three fixed consumer calls: an emergency with an outage, an outage alone, and a job
 * as help for another crew. After them come one call for each origin, two special cases and one
 * unit inspection for each reason. An order's number follows from its place in this list, so
 * inserting a call shifts the numbers, and with them the consumers, of all the calls behind it.
 * Only the microgeneration reason sets `irrigacao`, so that inspection gets the irrigation variant
 * of its consumer.
 */
export const chamadosDoDia = (): Chamado[] => [
  { origem: Origem.Consumidor, abertoHa: 10, prazo: 50, emergencial: true, quedaEnergia: true },
  { origem: Origem.Consumidor, abertoHa: 45, prazo: 75, quedaEnergia: true },
  { origem: Origem.Consumidor, abertoHa: 30, prazo: 210, auxilio: true },
  ...chamados(Origem.valores.length),
  { origem: Origem.AfericaoTrocaMedicaoEmLaboratorio, microgeracao: true },
  { origem: Origem.PedidoLigacao, ucExistente: true },
  ...EnumRazaoVistoriaUC.valores.map(razao => ({
    origem: Origem.VistoriaUc,
    razao,
    irrigacao: razao === EnumRazaoVistoriaUC.LigacaoDeMicrogeracao,
  })),
];
