/*
 * Runs the form in which the crew confirms at which network element an outage began.
 * camposDaConfirmacao defines the fields, lerConfirmacao fills them from the stored confirmation
 * or else from the request, and confirmar resolves the chosen element and passes the record to
 * getAplicPdfSolicitacao. The first two also feed the read-only card in CartaoPdf, so a change to
 * them shows there as well.
 */
import { max } from 'date-fns';

import { avancar } from '@/atendimento/acoesEtapas';
import {
  useEtapa,
  useIniciarEncaminhamento,
  useRascunho,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { getAplicChegadaLocalAtendimentoEncaminhamento } from '@/atendimento/marcos';
import { DateUtils } from '@/base/datas';
import {
  camposDoEquipamento,
  detalhesDoEquipamento,
  type FichaEquipamento,
} from '@/componentes/campos/fichaEquipamento';
import { inteiro, itensDe, oculto, simNao } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { doMomento, momentoDesde } from '@/componentes/formulario/momento';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { PdfSolicitacao } from '@/domain/pdfSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  EnumEtapas,
  EnumFluxoEtapas,
  EnumSimNaoString,
  EnumSolicitacoesOrigem,
  EnumTipoEquipto as Tipo,
  type EnumFase,
} from '@/enums';
import {
  copiarDe,
  emNivel,
  equipamentoProprio,
  EQUIPAMENTOS,
  fasesPossiveis,
  lerEquipamento,
  NIVEIS,
  type EnumManobravel,
  type EnumNivel,
} from '@/map/equipamentos';
import { getAplicManobraSolicitacao } from '@/services/encaminhamentos/manobrasProgramadas';
import { getAplicUcSolicitacao } from '@/services/encaminhamentos/ucs';

import { confirmarSemInterrupcao } from './confirmarSemInterrupcao';
import { getAplicPdfSolicitacao } from './pdf';

interface Confirmacao extends FichaEquipamento {
  /** All that the element is fed by. */
  fasesDoEquipamento: EnumFase | null;
  data: string;
  hora: string;
  quedaEnergia: boolean;
  /**
   * The earliest moment that data and hora may name, or null when no arrival is recorded.
   */
  chegada: Date | null;
}

/** Of a consumer unit the requests tell more than the map. */
async function detalhar(
  tipo: EnumManobravel | null,
  id: number | string | null | undefined,
): Promise<Partial<Confirmacao>> {
  // Only the voltage is returned here, as text because the form field holds text: 380 becomes
  // '380'. A missing id, an unknown unit or a voltage of 0 gives an empty field.
  if (tipo === Tipo.Consumidor) {
    const uc = id ? await getAplicUcSolicitacao().recuperarPorId(Number(id)) : null;
    return { tensaoFatoGerador: uc?.tensaoNominal ? String(uc.tensaoNominal) : '' };
  }
  const ficha = await detalhesDoEquipamento(tipo, id);
  // The element's phase is used twice: as the suggested value of fase, which the crew may change,
  // and as fasesDoEquipamento, from which the list of choices is built.
  return { ...ficha, fasesDoEquipamento: ficha.fase ?? null };
}

export function camposDaConfirmacao(solicitacao: Solicitacao): Campos<Confirmacao> {
  const daSolicitacao = (tipo: EnumManobravel) => {
    const nivel = emNivel(tipo);
    return nivel && EQUIPAMENTOS[nivel].daSolicitacao(solicitacao);
  };
  // fase is split off because it is rebuilt below with its own entries. The other fields are
  // spread in first and then partly overridden.
  const { fase, ...ficha } = camposDoEquipamento(NIVEIS, daSolicitacao, 'Nível', detalhar) as unknown as Pick<
    Campos<Confirmacao>,
    keyof FichaEquipamento
  >;
  const escondido = { visivel: () => false };
  const [data, hora] = momentoDesde<Confirmacao>({
    ler: f => [f.data, f.hora],
    limite: ({ chegada }) => chegada,
    cedo: [
      'Data de confirmação deve ser maior que a data da chegada',
      'Horário de confirmação deve ser maior que o horário da data chegada',
    ],
  });
  return {
    ...ficha,
    tipoEquipto: {
      ...ficha.tipoEquipto,
      entradas: () => ({ dropDownDirection: 'BOTTOM' }),
      // The rule returns the message itself when the kind isn't a level, and false when it is.
      regra: tipo => !emNivel(tipo) && 'Selecione o nível de equipamento.',
    },
    equipamento: {
      ...ficha.equipamento,
      entradas: ({ tipoEquipto }) => ({ tipo: tipoEquipto, deChamado: true }),
    },
    tipoSeccionador: { ...ficha.tipoSeccionador, ...escondido },
    subestacao: { ...ficha.subestacao, ...escondido },
    municipio: { ...ficha.municipio, ...escondido },
    placa: { ...ficha.placa, ...escondido },
    tensaoFatoGerador: inteiro('Tensão fato gerador', {
      visivel: ({ tipoEquipto }) => tipoEquipto !== null,
      // A consumer unit may be confirmed without a voltage, since detalhar can leave it empty. For
      // other kinds a blank text is refused.
      regra: (tensao, { tipoEquipto }) => tipoEquipto !== Tipo.Consumidor && tensao.trim() === '',
      erro: 'Informe corretamente a tensão fato gerador',
    }),
    fase: {
      ...fase,
      editavel: undefined,
      // When the element's phases are unknown an empty string is passed, and the choice isn't
      // narrowed by the element: a switch that the map lacks can still be confirmed with ABC.
      entradas: ({ fasesDoEquipamento }) => ({
        items: itensDe(fasesPossiveis(fasesDoEquipamento ?? '')),
      }),
    },
    fasesDoEquipamento: oculto<EnumFase | null>(null),
    data,
    hora,
    quedaEnergia: simNao('Interrupção de fornecimento?', {
      inicial: true,
      // Switching it on passes at once. Switching it off needs a yes in the dialogue; after a no
      // the returned change sets the field back to true.
      aoMudar: async houve => (houve || (await confirmarSemInterrupcao()) ? {} : { quedaEnergia: true }),
    }),
    chegada: oculto<Date | null>(null),
  };
}

/**
 * A planned shutdown has its time from the schedule, unless the crew came later. Any other is confirmed now: the time is
 * read, not kept with what was typed, since the arrival may have been corrected meanwhile.
 */
async function momentoOferecido({ id, origem }: Solicitacao, chegada: Date | null): Promise<Date> {
  const agora = new Date();
  if (origem !== EnumSolicitacoesOrigem.DesligamentoProgramado) return agora;
  const manobras = await getAplicManobraSolicitacao().recuperarManobrasSolicitacao(id);
  // Takes the first marked manoeuvre in the order in which the service returns them, without
  // comparing their dates.
  const primeira = manobras.find(({ pdf }) => pdf);
  // The later of planned start and arrival counts: planned for 13:00 with an arrival at 12:30
  // gives 13:00, planned for 12:00 gives 12:30. Without an arrival the planned start stands, and
  // without a marked manoeuvre the present time is offered.
  return primeira ? max([primeira.dataInicial, chegada ?? primeira.dataInicial]) : agora;
}

export async function lerConfirmacao({ id, solicitacao }: Encaminhamento) {
  const marco = await getAplicChegadaLocalAtendimentoEncaminhamento().recuperarUltimo(id);
  const chegada = marco?.dataHora ?? null;
  const gravada = await getAplicPdfSolicitacao().ler(solicitacao.id);
  // The stored kind goes before the one in the request. If neither is a level, only the arrival
  // and the time are returned below, and the crew has to choose.
  const tipoEquipto = emNivel((gravada?.tipoEquipto ?? solicitacao.equipamentos?.tipoEquipamento) as never);
  const momento = doMomento(gravada?.horaConfirmacaoPdf ?? (await momentoOferecido(solicitacao, chegada)));
  if (!tipoEquipto) return { chegada, ...momento };
  const { confirmacao, daSolicitacao } = EQUIPAMENTOS[tipoEquipto];
  // A missing, non-numeric or zero id becomes null. Zero matters because SEM_EQUIPAMENTO writes it
  // for the elements that aren't the confirmed one.
  const equipamento = Number(gravada ? gravada[confirmacao.id] : daSolicitacao(solicitacao)) || null;
  // The details are only a help for filling in, so a failed lookup is swallowed and the form opens
  // without them.
  const doMapa = await detalhar(tipoEquipto, equipamento).catch(() => ({}));
  if (!gravada) return { chegada, tipoEquipto, equipamento, ...doMapa, ...momento };
  // What was confirmed comes after doMapa, so the stored phase and voltage win over those that the
  // map holds today.
  return {
    chegada,
    tipoEquipto,
    equipamento,
    ...doMapa,
    ...momento,
    fase: gravada.fases,
    tensaoFatoGerador: gravada.tensaoNominalPdf,
    quedaEnergia: gravada.quedaEnergia,
  };
}

/** Of the elements only the confirmed one is named. The server reads numbers here, and no null. */
const SEM_EQUIPAMENTO: Partial<PdfSolicitacao> = {
  codigoAlimentador: 0,
  codigoBarramento: 0,
  codigoItransfor: 0,
  codigoRegiaoIt: 0,
  codigoRegiaoSc: 0,
  codigoConsumidor: 0,
  codigoSeccionador: 0,
  codigoSubestacao: '',
};

/** The fields picked from the form's values aren't stored. */
interface Digitada extends Pick<
  Confirmacao,
  | 'tipoSeccionador'
  | 'descricaoChave'
  | 'subestacao'
  | 'municipio'
  | 'placa'
  | 'fasesDoEquipamento'
  | 'chegada'
> {
  /**
   * These are the values as the form hands them over on saving: a level is certain, the voltage
   * has turned from text into a number, and quedaEnergia from a boolean into its code.
   */
  tipoEquipto: EnumNivel;
  equipamento: number;
  fase: EnumFase | null;
  tensaoFatoGerador: number;
  data: Date;
  hora: string;
  quedaEnergia: EnumSimNaoString;
}

async function confirmar(solicitacao: Solicitacao, digitada: Digitada): Promise<void> {
  const { tipoEquipto, equipamento, fase, tensaoFatoGerador, quedaEnergia } = digitada;
  const doMapa = await lerEquipamento(tipoEquipto, equipamento);
  const lido = doMapa ?? equipamentoProprio(solicitacao, tipoEquipto, equipamento);
  // Thrown before anything is stored or queued, when neither the map nor the request knows the
  // element.
  if (!lido) throw new Error('Equipamento não encontrado no mapa');
  // The zeros go first so that the chosen element's columns replace them and the rest clear an
  // earlier confirmation. After transformer 4022, confirming feeder 102 leaves codigoItransfor at
  // 0 and codigoAlimentador at 102.
  await getAplicPdfSolicitacao().confirmar(solicitacao, {
    ...SEM_EQUIPAMENTO,
    ...copiarDe(lido, EQUIPAMENTOS[tipoEquipto].confirmacao),
    tipoEquipto,
    fases: fase ?? '',
    tensaoNominalPdf: tensaoFatoGerador,
    horaConfirmacaoPdf: DateUtils.comHora(digitada.data, digitada.hora),
    quedaEnergia,
  });
}

/** Where on the network the outage began. */
export function EtapaConfirmarPDF() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const form = useFormulario<Confirmacao, Digitada>(
    camposDaConfirmacao(solicitacao),
    () => lerConfirmacao(encaminhamento) as Promise<object>,
    digitada => confirmar(solicitacao, digitada),
    useRascunho(EnumEtapas.Pdf),
  );
  const seguir = () => avancar(EnumFluxoEtapas.SeguirEtapa);
  // validarCategoria moves on only after a successful save, while validarContinuar moves on
  // without saving.
  useEtapa({
    validarCategoria: async () => {
      if (await form.salvar()) await seguir();
    },
    validarContinuar: seguir,
  });
  return <Formulario {...form} />;
}
