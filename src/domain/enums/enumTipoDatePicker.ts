/*
 * Gives five kinds of date picker a mode and a display format, taken from the shared date
 * constants.
 */
import {
  FULL_DATE_FORMAT,
  FULL_HOUR_FORMAT,
  SHORT_DATETIME_FORMAT,
  SHORT_HOUR_FORMAT,
  YEAR_MONTH,
} from '@/app/datas';

import type { Tabela } from './tabela';

export enum EnumTipoDatePicker {
  date = 0,
  datetime = 1,
  time = 2,
  shortime = 3,
  yearmonth = 4,
}

/**
 * Five kinds share three modes: shortime opens as 'time' and yearmonth as 'date', so only the
 * format tells them from time and date.
 */
export const EnumTipoDatePickerDescricao: Tabela<EnumTipoDatePicker, 'date' | 'datetime' | 'time'> = {
  [EnumTipoDatePicker.date]: 'date',
  [EnumTipoDatePicker.datetime]: 'datetime',
  [EnumTipoDatePicker.time]: 'time',
  [EnumTipoDatePicker.shortime]: 'time',
  [EnumTipoDatePicker.yearmonth]: 'date',
};

export const EnumTipoDatePickerFormatacao: Tabela<EnumTipoDatePicker> = {
  [EnumTipoDatePicker.date]: FULL_DATE_FORMAT,
  [EnumTipoDatePicker.datetime]: SHORT_DATETIME_FORMAT,
  [EnumTipoDatePicker.time]: FULL_HOUR_FORMAT,
  [EnumTipoDatePicker.shortime]: SHORT_HOUR_FORMAT,
  [EnumTipoDatePicker.yearmonth]: YEAR_MONTH,
};
