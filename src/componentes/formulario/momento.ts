import { startOfMinute } from 'date-fns';

import { agora, DateUtils, hoje } from '@/base/datas';

import { dia, hora } from './campos';
import type { Campo, Regras } from './estadoFormulario';

interface Limite<F> {
  /** The texts of both fields. */
  ler: (valores: F) => [data: string, hora: string];
  limite: (valores: F) => Date | null;
  /** What each field says of a moment before the limit. */
  cedo: [data: string, hora: string];
}

/** What both fields read of a stored moment. */
export const doMomento = (data: Date) => ({ data, hora: DateUtils.formatShortHourTime(data) });

/** A day and its hour, at first the present ones. Together they may not lie before another moment, to the minute. */
export function momentoDesde<F>(
  { ler, limite, cedo }: Limite<F>,
  regras: Pick<Regras<F, string>, 'visivel' | 'editavel'> = {},
): [data: Campo<F, string>, hora: Campo<F, string>] {
  const cedoDemais = (valores: F) => {
    const desde = limite(valores);
    return desde !== null && DateUtils.converteDataHoraDTO(...ler(valores)) < startOfMinute(desde);
  };
  const recusar = (mensagem: string) => (texto: string, valores: F) =>
    texto ? cedoDemais(valores) && mensagem : 'Campo obrigatório';
  return [
    dia('Data', {
      inicial: hoje,
      regra: recusar(cedo[0]),
      ...regras,
    }),
    hora('Hora', {
      inicial: agora,
      regra: recusar(cedo[1]),
      aoLado: true,
      ...regras,
    }),
  ];
}
