import {
  addMinutes,
  differenceInMilliseconds,
  format,
  isExists,
  isToday,
  isValid,
  parse,
  set,
  startOfDay,
  startOfSecond,
  subMinutes,
} from 'date-fns';
import { millisecondsInDay } from 'date-fns/constants';
import { ptBR } from 'date-fns/locale/pt-BR';

const FULL_DATETIME_FORMAT = 'dd/MM/yyyy HH:mm:ss';
const SHORT_DATETIME_FORMAT = 'dd/MM/yyyy HH:mm';
const FULL_HOUR_FORMAT = 'HH:mm:ss';
export const FULL_DATE_FORMAT = 'dd/MM/yyyy';
const FULL_DATE_US_FORMAT = 'yyyy-MM-dd';
const SHORT_HOUR_FORMAT = 'HH:mm';
const YEAR_MONTH = 'MM/yyyy';

export type Momento = Date | null | undefined;

const DIA = /^(\d{2})[/.-](\d{2})[/.-](\d{4})$/;
const HORA = /^(\d{1,2}):(\d{1,2})$/;

const partesDoDia = (texto: string) => {
  const partes = DIA.exec(texto);
  if (!partes) return undefined;
  const [dia, mes, ano] = partes.slice(1).map(Number);
  return isExists(ano, mes - 1, dia) ? { dia, mes: mes - 1, ano } : undefined;
};

/** The local midnight of a written day, or nothing: a year needs its four digits. */
export function lerDia(texto: string): Date | undefined {
  const partes = partesDoDia(texto);
  return partes && new Date(partes.ano, partes.mes, partes.dia);
}

/** The first day of a written month. */
export const lerMes = (texto: string): Date | undefined => lerDia(`01/${texto}`);

const lerHora = (texto: string) => {
  const partes = HORA.exec(texto);
  if (!partes) return undefined;
  const [hora, minuto] = partes.slice(1).map(Number);
  return hora < 24 && minuto < 60 ? { hora, minuto } : undefined;
};

const momentoInvalido = () => new Date(NaN);

/** An unset or invalid moment is written as the empty text, so that it never reaches a screen or the server. */
const formatar = (data: Momento, padrao: string) =>
  data && isValid(data) ? format(data, padrao, { locale: ptBR }) : '';

/** The moment whose local reading is the UTC reading of the given one. */
export const leituraUtc = (data: Momento) => data && addMinutes(data, data.getTimezoneOffset());

/** The records hold a year up to 1900 for "not set", and 2900 for "no limit". */
export const dataInformada = (data: Momento) =>
  data && data.getFullYear() > 1900 && data.getFullYear() < 2900 ? data : undefined;

/** The day that the records hold for "not set". */
export const SEM_DATA = new Date(1900, 0, 1);

/** Reads a text as local time; one that does not fit gives an invalid moment. */
export const toSystemDate = (texto: string, padrao = FULL_DATETIME_FORMAT) =>
  parse(texto, padrao, new Date());

/** The present day and time, as the forms write them. */
export const hoje = () => formatar(new Date(), FULL_DATE_FORMAT);
export const agora = () => formatar(new Date(), SHORT_HOUR_FORMAT);

const converteDateFormat = (data: string) => {
  const dia = partesDoDia(data);
  return dia ? new Date(Date.UTC(dia.ano, dia.mes, dia.dia, 3)) : momentoInvalido();
};

export const DateUtils = {
  validaFormatoData(data: string) {
    if (data === '') return true;
    const dia = partesDoDia(data);
    return dia !== undefined && dia.ano >= 1900 && dia.ano <= new Date().getFullYear();
  },

  validaFormatoHora: (hora: string) => hora === '' || lerHora(hora) !== undefined,

  /** Whether the first day is not before the second. */
  comparaDatas: (primeira: string, segunda: string) =>
    !(converteDateFormat(primeira) < converteDateFormat(segunda)),

  /** Whether both texts name the same day. */
  comparaDataAtual: (primeira: string, segunda: string) =>
    converteDateFormat(primeira).getTime() === converteDateFormat(segunda).getTime(),

  /** Whether the first moment is before the second, to the second. */
  comparaHoras: (primeira: Date, segunda: Date) => startOfSecond(primeira) < startOfSecond(segunda),

  parseDataServer: (texto: string | null | undefined) => (texto ? toSystemDate(texto) : undefined),

  converteDataHoraDTO(data: string, hora: string) {
    const dia = partesDoDia(data);
    const horario = lerHora(hora);
    if (!dia || !horario) return momentoInvalido();
    return new Date(dia.ano, dia.mes, dia.dia, horario.hora, horario.minuto);
  },

  /** The given hour of a day. */
  comHora: (dia: Date, hora: string): Date => DateUtils.converteDataHoraDTO(DateUtils.formatDate(dia), hora),

  /** The server keeps a day as midnight at UTC-3, wherever the device is. */
  converteDateFormat,

  converteDateYearMonthFormat: (mes: string) => converteDateFormat(`01/${mes}`),

  /** The server reads local wall-clock digits out of the UTC text. The year 1900 means "not set" and stays. */
  converteDataHoraUTCDTO: (data: Date) =>
    data.getFullYear() === 1900 ? data : subMinutes(data, data.getTimezoneOffset()),

  converteDateHoraSincronizacao: (data: Momento) => formatar(data, "yyyy-MM-dd'T'HH:mm:ss'.000Z'"),

  formatDateTime: (data: Momento) => formatar(data, FULL_DATETIME_FORMAT),
  formatShortDataTime: (data: Momento) => formatar(data, SHORT_DATETIME_FORMAT),
  formatDate: (data: Momento) => formatar(data, FULL_DATE_FORMAT),
  formatUsDate: (data: Momento) => formatar(data, FULL_DATE_US_FORMAT),
  formatDateYearMonth: (data: Momento) => formatar(data, YEAR_MONTH),
  formatFullHour: (data: Momento) => formatar(data, FULL_HOUR_FORMAT),
  formatShortHourTime: (data: Momento) => formatar(data, SHORT_HOUR_FORMAT),
  formatShortDataTimeUTC: (data: Momento) => formatar(leituraUtc(data), SHORT_DATETIME_FORMAT),
  formatShortHourTimeUtc: (data: Momento) => formatar(leituraUtc(data), SHORT_HOUR_FORMAT),

  setarPrimeiraHoraDia: (data: Date) => startOfDay(data),
  setarUltimaHoraDia: (data: Date) => set(data, { hours: 23, minutes: 59, seconds: 59, milliseconds: 0 }),
  isHoje: (data: Date) => isToday(data),

  /** Anything left in a day counts as a whole day. */
  calculaDiasRestantes: (data: Date) =>
    Math.max(0, Math.ceil(differenceInMilliseconds(data, new Date()) / millisecondsInDay)),

  getSaudacaoConformeHoras() {
    const hora = new Date().getHours();
    if (hora >= 7 && hora < 12) return 'Bom dia';
    return hora >= 12 && hora < 18 ? 'Boa tarde' : 'Boa noite';
  },
};
