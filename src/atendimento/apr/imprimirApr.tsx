import { oferecerConfiguracoes, usarImpressora } from '@/atendimento/impressao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import type { Posicao } from '@/platform/posicao';
import { getAplicParametrosImpressao } from '@/printing/parametrosImpressao';

import { getAplicApr } from './apr';
import { reciboAprCom } from './recibo';

/**
 * Prints the analysis, complete or not. The paper shows the time of the print, which is stored only after the print
 * has worked.
 */
export const imprimirApr = ({ id, solicitacao }: Encaminhamento, posicao: Posicao | null): Promise<boolean> =>
  usarImpressora(async () => {
    const carimbo = await getAplicApr().carimbar(posicao);
    const antes = await getAplicApr().ler(solicitacao.id);
    await getAplicParametrosImpressao().imprimir(reciboAprCom(carimbo), id);
    await getAplicApr().registrarImpressao(solicitacao.id, antes, carimbo);
  }, oferecerConfiguracoes);
