/*
 * Plays the printer in memory: tests set its state in `impressora`, and `ZebraModule` answers from
 * that state and collects the printed programs there.
 */
import { ImpressoraParada } from './impressoraParada';

/** What the tests find at the other end of the connection. */
export const impressora = {
  ligada: true,
  alcancavel: true,
  semPapel: false,
  pareados: [{ nome: 'XXRA01', endereco: 'AC:3F:A4:00:00:01', pareado: true }],
  achados: [] as { nome: string; endereco: string; pareado: boolean }[],
  programas: [] as string[],
};

const responder = () => {
  if (!impressora.alcancavel) throw new Error('read failed, socket might closed');
};

export const ZebraModule = {
  isEnabled: async () => impressora.ligada,
  pareados: async () => impressora.pareados,
  procurar: async () => impressora.achados,
  conectar: async (_endereco: string) => responder(),
  async imprimir(_endereco: string, programa: string) {
    // An unreachable printer fails before one without paper does, and in both cases the program
    // stays off the list.
    responder();
    if (impressora.semPapel) throw new ImpressoraParada();
    impressora.programas.push(programa);
  },
};
