import { guardarImpressao } from './impressoes.web';

const MESA = { nome: 'Impressora do navegador', endereco: '00:00:00:00:00:01', pareado: true };
const SALA = { nome: 'Outra impressora', endereco: '00:00:00:00:00:02', pareado: false };

/** No page reaches a receipt printer: what would be printed shows under /impressoes. */
export const ZebraModule = {
  isEnabled: async () => true,
  pareados: async () => [MESA],
  procurar: async () => [SALA],
  conectar: async (_endereco: string) => {},
  async imprimir(endereco: string, programa: string) {
    if (!endereco) throw new Error('Impressora sem endereço.');
    await guardarImpressao(programa);
  },
};
