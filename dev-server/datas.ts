import { addMinutes, format } from 'date-fns';

/** How the back office writes a moment: the local time of its devices. */
export const momento = (data: Date) => format(data, 'dd/MM/yyyy HH:mm:ss');

export const daquiA = (minutos: number) => momento(addMinutes(new Date(), minutos));

export const DIA = 24 * 60;
