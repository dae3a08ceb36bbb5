/*
 * Holds the rules of the form that begins or ends a switching operation: its fields, what it opens
 * with, and what is saved. lerManobra picks a reader by event and adds the phases of the element;
 * camposDaManobra then decides what is seen, locked and required, and gravarManobra turns the
 * typed values into a call of the service. The three branch on the same event, so a change for one
 * event usually touches them together. Dates travel as a day and a time apart and are joined again
 * before they are compared or saved. avisoDaOrdem serves a refused form and puts the two moments
 * in words.
 */
import { isFuture, isSameMinute, max, startOfMinute } from 'date-fns';

import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { DateUtils } from '@/base/datas';
import { PICKER_DO_TIPO } from '@/componentes/campos/equipamentos';
import { SearchFieldComentarioManobra } from '@/componentes/campos/listas';
import { busca, itensDe, lista, oculto, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { doMomento, momentoDesde } from '@/componentes/formulario/momento';
import type { ManobrasSolicitacaoConclusao } from '@/domain/manobrasConclusao';
import type { ManobraSolicitacao } from '@/domain/manobraSolicitacao';
import type { Solicitacao } from '@/domain/solicitacao';
import {
  EnumEstadoManobra,
  EnumInserirManobraEvento as Evento,
  EnumSimNaoString,
  EnumTipoEquipto,
} from '@/enums';
import {
  EQUIPAMENTOS,
  fasesPossiveis,
  lerEquipamento,
  MANOBRAVEIS,
  NIVEIS,
  type EnumManobravel,
  type Nomes,
} from '@/map/equipamentos';
import { getAplicManobraSolicitacao } from '@/services/encaminhamentos/manobrasProgramadas';

import { getAplicManobrasSolicitacaoConclusao, temComentario, temFase } from './manobras';

/** The element of each kind that was chosen. Only the one of the form's kind is switched. */
type Equipamentos = Record<EnumManobravel, number | null>;

/**
 * The values while the form is being filled in, so the kind and the states may still be null and
 * the moments are text. Each switchable kind has a key of its own for its element, inherited from
 * Equipamentos.
 */
export interface Manobra extends Equipamentos {
  tipoEquipto: EnumManobravel | null;
  fases: string | null;
  /** All that the element is fed by. */
  fasesDoEquipamento: string;
  estadoOriginal: EnumEstadoManobra | null;
  estadoManobra: EnumEstadoManobra | null;
  codigoComentarioAbertura: number | null;
  codigoComentarioEncerramento: number | null;
  descricao: string;
  data: string;
  hora: string;
  dataFinal: string;
  horaFinal: string;
  /** Which the crew begins. */
  programada: ManobraSolicitacao | null;
}

/** What the form gives once its rules have let it through. */
export interface Digitada extends Equipamentos {
  tipoEquipto: EnumManobravel;
  fases: string | null;
  fasesDoEquipamento: string;
  estadoOriginal: EnumEstadoManobra;
  estadoManobra: EnumEstadoManobra;
  codigoComentarioAbertura: number | null;
  codigoComentarioEncerramento: number | null;
  descricao: string;
  /**
   * The day has become a Date but the time is still text; gravarManobra joins them with comHora.
   */
  data: Date;
  hora: string;
  dataFinal: Date;
  horaFinal: string;
  programada: ManobraSolicitacao | null;
}

const ESTADOS = itensDe<EnumEstadoManobra>(
  [EnumEstadoManobra.Aberto, EnumEstadoManobra.Fechado],
  EnumEstadoManobra.descricao,
);

/**
 * A failed reading counts as an element without known phases, so an element that the map can't
 * give doesn't keep the form from opening or the kind from being changed.
 */
async function lerFases(tipo: EnumManobravel | null, id: number | null): Promise<Partial<Manobra>> {
  const lido = await lerEquipamento(tipo, id).catch(() => null);
  // The empty string is returned on purpose: it replaces the phases of the element chosen before.
  return { fasesDoEquipamento: lido?.fases ?? '' };
}

/** Nothing is switched before the request. By a clock that is behind the office's it is still to come: then nothing binds. */
const limiteDaSolicitacao = ({ dataSolicitacao }: Solicitacao) =>
  isFuture(dataSolicitacao) ? null : dataSolicitacao;

export function camposDaManobra(solicitacao: Solicitacao, evento: Evento): Campos<Manobra> {
  const encerrando = evento === Evento.Encerrar;
  // Spread into the fields that describe the start. When an operation is being ended they are
  // shown but locked, since gravarManobra sends none of them for that event.
  const aberto = { editavel: () => !encerrando };
  // One search field for each switchable kind, all present at once. Choosing another kind hides a
  // field without emptying it, so the element is still there when the crew goes back to that kind.
  const equipamentos = Object.fromEntries(
    MANOBRAVEIS.map(tipo => [
      tipo,
      busca<Manobra, number>(PICKER_DO_TIPO[tipo], {
        ...aberto,
        erro: 'Campo obrigatório.',
        visivel: ({ tipoEquipto }) => tipoEquipto === tipo,
        aoMudar: id => lerFases(tipo, id),
      }),
    ]),
  ) as unknown as Pick<Campos<Manobra>, EnumManobravel>;
  const [data, hora] = momentoDesde<Manobra>(
    {
      ler: f => [f.data, f.hora],
      // No bound when ending: the start is already recorded and locked, so the crew couldn't
      // correct it if it were refused.
      limite: () => (encerrando ? null : limiteDaSolicitacao(solicitacao)),
      cedo: [
        'Data de ínicio da manobra deve ser maior que a data da solicitação',
        'Horário de ínicio da manobra deve ser maior que o horário da solicitação',
      ],
    },
    aberto,
  );
  const [dataFinal, horaFinal] = momentoDesde<Manobra>(
    {
      ler: f => [f.dataFinal, f.horaFinal],
      // The bound is the start held in the form itself, read from the current values whenever it
      // is asked for.
      limite: f => DateUtils.converteDataHoraDTO(f.data, f.hora),
      cedo: [
        'Data de encerramento da manobra deve ser maior que a data de inicio da manobra',
        'Horário de encerramento da manobra deve ser maior que o horário de inicio da manobra',
      ],
    },
    { visivel: () => encerrando },
  );
  // Changing the kind reads the phases of the element already held for that kind, which a new
  // operation has from the request. Without that step the phase list would go on offering those of
  // the former kind.
  return {
    tipoEquipto: lista(
      'Nível',
      {
        items: itensDe(MANOBRAVEIS, EnumTipoEquipto.descricao),
        placeholder: 'Selecione o equipamento',
        dropDownDirection: 'BOTTOM',
      },
      { ...aberto, erro: 'Selecione o equipamento', aoMudar: (tipo, f) => lerFases(tipo, tipo && f[tipo]) },
    ),
    ...equipamentos,
    fases: lista(
      'Fase',
      { items: [], placeholder: 'Selecione a fase', dropDownDirection: 'BOTTOM' },
      {
        ...aberto,
        erro: 'Selecione a fase.',
        visivel: ({ tipoEquipto }) => temFase(tipoEquipto),
        // The phase already held is added to those of the element, so it can be shown even if the
        // map knows none. If fasesPossiveis gives A and B, a held ABC makes the list A, B, ABC,
        // while a held A adds nothing, as the Set drops the repeat.
        entradas: ({ fases, fasesDoEquipamento }) => ({
          items: itensDe([...new Set([...fasesPossiveis(fasesDoEquipamento), ...(fases ? [fases] : [])])]),
        }),
      },
    ),
    fasesDoEquipamento: oculto(''),
    estadoOriginal: lista(
      'Estado original',
      { items: ESTADOS, placeholder: 'Selecione o estado original' },
      {
        inicial: EnumEstadoManobra.Fechado,
        visivel: ({ tipoEquipto }) => tipoEquipto !== null,
        // The crew can't type the original state: it is the initial closed one or what the record
        // being ended brings.
        editavel: () => false,
      },
    ),
    estadoManobra: lista(
      'Estado operação',
      { items: ESTADOS, placeholder: 'Selecione o estado de operação' },
      {
        ...aberto,
        inicial: EnumEstadoManobra.Aberto,
        visivel: ({ tipoEquipto }) => tipoEquipto !== null,
      },
    ),
    codigoComentarioAbertura: busca(
      SearchFieldComentarioManobra,
      { visivel: ({ tipoEquipto }) => evento === Evento.Nova && temComentario(tipoEquipto) },
      { label: 'Comentário abertura' },
    ),
    codigoComentarioEncerramento: busca(
      SearchFieldComentarioManobra,
      { visivel: ({ tipoEquipto }) => evento !== Evento.Nova && temComentario(tipoEquipto) },
      { label: 'Comentário fech.' },
    ),
    descricao: texto(
      'Descricao',
      { erro: 'Informe corretamente a descrição', visivel: ({ tipoEquipto }) => tipoEquipto !== null },
      { maxLength: 255 },
    ),
    data,
    hora,
    dataFinal: { ...dataFinal, secao: 'Encerramento', aVista: true },
    horaFinal,
    programada: oculto<ManobraSolicitacao | null>(null),
  };
}

/** What the form is opened for, and the key of the operation that it is about. */
export type Pedido = { evento: Evento; manobraSelecionada?: number };

/** What is read for the form; a kind that can't be switched is none. */
interface Lida extends Partial<Equipamentos> {
  tipoEquipto?: EnumManobravel | null;
}

/**
 * Narrows the text of a record to a switchable kind; text that is none of them becomes null, and
 * the form then opens with no kind chosen.
 */
const manobravel = (tipo: string) => MANOBRAVEIS.find(outro => outro === tipo) ?? null;

/**
 * Gives an object with one key, the kind, holding the code found under the field name for that
 * kind. A code of 0, an empty one or one that isn't a number becomes null, so the field counts as
 * not filled in. For a null kind the result is null, which adds nothing when spread.
 */
const doTipo = <R,>(tipo: EnumManobravel | null, registro: R, nomes: (tipo: EnumManobravel) => Nomes<R>) =>
  tipo && { [tipo]: Number(registro[nomes(tipo).id]) || null };

/** A new operation starts from the confirmed outage, at the element that the request names. */
async function lerNova(solicitacao: Solicitacao) {
  const pdf = await getAplicPdfSolicitacao().ler(solicitacao.id);
  // Without a confirmed outage nothing is filled in beforehand, not even the elements of the
  // request.
  if (!pdf) return {};
  // The elements of all the levels are taken, not just that of the confirmed kind, so a change of
  // kind finds its element in place. Codes of 0 become null, as in doTipo.
  const daSolicitacao = NIVEIS.map(tipo => [
    tipo,
    Number(EQUIPAMENTOS[tipo].daSolicitacao(solicitacao)) || null,
  ]);
  // Null when the request lies ahead of the device's clock; no start is then filled in and the
  // form offers the present time.
  const inicio = limiteDaSolicitacao(solicitacao);
  return {
    ...Object.fromEntries(daSolicitacao),
    ...(inicio && doMomento(inicio)),
    tipoEquipto: manobravel(pdf.tipoEquipto),
  };
}

async function lerProgramada(id: number) {
  const programada = await getAplicManobraSolicitacao().recuperarPorId(id);
  // Thrown rather than answered with an empty form, which would let the crew begin an operation
  // cut off from its schedule.
  if (!programada) throw new Error('Manobra não encontrada.');
  const { tipoEquipamento, fase, estadoManobra, descricao, dataInicial } = programada;
  const tipoEquipto = manobravel(tipoEquipamento);
  // The record itself goes along as programada, because saving needs its number, its exact start
  // and its end. The phase is trimmed so that it equals an item of the list: "A " would not match
  // "A".
  return {
    ...doTipo(tipoEquipto, programada, tipo => EQUIPAMENTOS[tipo].programada),
    programada,
    tipoEquipto,
    fases: fase.trim(),
    estadoManobra,
    descricao,
    codigoComentarioAbertura: programada.codigoComentarioAbertura,
    codigoComentarioEncerramento: programada.codigoComentarioEncerramento,
    // One that begins early begins now, as the form offers it by itself.
    ...(dataInicial <= new Date() && doMomento(dataInicial)),
  };
}

/** The end that is offered; none for the present time, which the form offers by itself. */
async function fimOferecido(lancada: ManobrasSolicitacaoConclusao): Promise<Date | null> {
  const { codigoZtSolicitacao, codigoManobra, dataInicial, dataFinal, encerrado } = lancada;
  // An operation that has ended shows its own end, whatever the schedule or the clock says.
  if (encerrado === EnumSimNaoString.sim) return dataFinal;
  const agora = new Date();
  // Nothing ends before it has begun.
  if (dataInicial > agora) return dataInicial;
  // Who takes an end back leaves it in the record: only the schedule knows its own.
  const programada = await getAplicManobraSolicitacao().recuperarManobra(codigoZtSolicitacao, codigoManobra);
  if (!programada) return null;
  const previsto = programada.dataFinal;
  // The scheduled end is offered if it lies after the start and has already come. With a scheduled
  // end of 12:10 and a clock at 12:30, a start at 12:00 gives 12:10; a start at 12:20 gives null,
  // so the form offers 12:30.
  return previsto > dataInicial && previsto <= agora ? previsto : null;
}

async function lerLancada(id: number) {
  const lancada = await getAplicManobrasSolicitacaoConclusao().recuperarPorId(id);
  if (!lancada) throw new Error('Manobra não encontrada.');
  // Both dates are kept out of registro. The start comes back split into day and time, and the
  // recorded end must not slip in by the spread, since it may be one that was taken back;
  // fimOferecido decides on it.
  const { dataInicial, dataFinal: _, ...registro } = lancada;
  const tipoEquipto = manobravel(lancada.tipoEquipto);
  const fim = await fimOferecido(lancada);
  return {
    ...registro,
    ...doTipo(tipoEquipto, lancada, tipo => EQUIPAMENTOS[tipo].manobra),
    tipoEquipto,
    ...doMomento(dataInicial),
    ...(fim && { dataFinal: fim, horaFinal: DateUtils.formatShortHourTime(fim) }),
  };
}

/**
 * Gives the values that the form opens with. An operation that can't be found rejects the promise,
 * whereas phases that can't be read don't.
 */
export async function lerManobra(
  solicitacao: Solicitacao,
  { evento, manobraSelecionada = 0 }: Pedido,
): Promise<object> {
  // The table holds functions, not promises, so just the reader of the given event runs. The key's
  // default of 0 is for a new operation, whose reader doesn't use it.
  const lida: Lida = await {
    [Evento.Nova]: () => lerNova(solicitacao),
    [Evento.NovaProgramada]: () => lerProgramada(manobraSelecionada),
    [Evento.Encerrar]: () => lerLancada(manobraSelecionada),
  }[evento]();
  const { tipoEquipto = null } = lida;
  // The phases are read here for the first values; later changes go through aoMudar of the fields.
  // They come last in the spread, so they win over a value of the same name in the record.
  return { ...lida, ...(await lerFases(tipoEquipto, tipoEquipto && (lida[tipoEquipto] ?? null))) };
}

export function gravarManobra(
  solicitacao: Solicitacao,
  { evento, manobraSelecionada = 0 }: Pedido,
  digitada: Digitada,
): Promise<void> {
  const { programada, tipoEquipto, descricao, codigoComentarioEncerramento } = digitada;
  const servico = getAplicManobrasSolicitacaoConclusao();
  if (evento === Evento.Encerrar) {
    const dataFinal = DateUtils.comHora(digitada.dataFinal, digitada.horaFinal);
    // Ending sends the description, the closing comment and the end, and nothing else from the
    // form.
    return servico.encerrarManobra(manobraSelecionada, {
      descricao,
      codigoComentarioEncerramento,
      dataFinal,
    });
  }
  // With a scheduled start at 14:00:37 the form shows 14:00; left untouched, 14:00:37 is saved.
  // Changed to 14:05, the typed moment is saved instead.
  const inicio = DateUtils.comHora(digitada.data, digitada.hora);
  // The schedule knows the seconds, which the form doesn't show.
  const dataInicial =
    programada && isSameMinute(inicio, programada.dataInicial) ? programada.dataInicial : inicio;
  // The end sent with a start is provisional. A scheduled operation keeps its planned end unless
  // it starts later: planned for 14:30 but begun at 14:40, it gets 14:40. An unscheduled one gets
  // its start as its end and null as its number. Of all the elements held in the form, the one of
  // the chosen kind is sent.
  return servico.inserirManobra(solicitacao, {
    codigoManobra: programada?.codigoManobra ?? null,
    dataInicial,
    dataFinal: programada ? max([programada.dataFinal, dataInicial]) : dataInicial,
    descricao,
    fases: digitada.fases ?? '',
    estadoOriginal: digitada.estadoOriginal,
    estadoManobra: digitada.estadoManobra,
    codigoComentarioAbertura: digitada.codigoComentarioAbertura,
    codigoComentarioEncerramento,
    tipoEquipto,
    equipamento: Number(digitada[tipoEquipto]),
  });
}

/** Names both moments where they are in the wrong order. */
export function avisoDaOrdem(solicitacao: Solicitacao, evento: Evento, manobra: Manobra) {
  const inicio = DateUtils.converteDataHoraDTO(manobra.data, manobra.hora);
  const fim = DateUtils.converteDataHoraDTO(manobra.dataFinal, manobra.horaFinal);
  const escrever = DateUtils.formatDateTime;
  // An end equal to the start is in order and gives false, and so does a refusal that has nothing
  // to do with the moments.
  if (evento === Evento.Encerrar) {
    return (
      fim < inicio &&
      `Data de finalização da manobra (${escrever(fim)}) está anterior a data de início da manobra (${escrever(inicio)}).`
    );
  }
  // The request's moment is cut to the minute because the form has no seconds. For a request at
  // 14:00:37 a start of 14:00 passes, though it is 37 seconds early on paper; 13:59 gives the
  // message. Without a limit nothing is said.
  const limite = limiteDaSolicitacao(solicitacao);
  return (
    limite !== null &&
    inicio < startOfMinute(limite) &&
    `Data de inicio da manobra (${escrever(inicio)}) está anterior a data da solicitação (${escrever(limite)}).`
  );
}
