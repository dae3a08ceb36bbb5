import { Dialogo } from '@/componentes/Dialogo';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { perguntar } from '@/componentes/perguntar';
import { EnumConfiguracoesTabs, EnumTipoDialogo } from '@/enums';
import { ZebraModule } from '@/platform/impressora';
import { ImpressoraParada } from '@/platform/impressoraParada';
import { pedirBluetooth } from '@/platform/permissoes';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicParametrosImpressao, type MontarRecibo } from '@/printing/parametrosImpressao';

const FALHA = 'Falha na comunicação com a impressora';

/** After this time the step has closed, and the wizard shows the next one. */
const ATE_OFERECER_MS = 1000;

interface Opcoes {
  /** A failure is told, and no way to the settings offered. */
  soAvisar?: boolean;
}

export const avisarFalhaImpressao = (falha: unknown) =>
  Dialogo.abrir({ mensagem: falha instanceof ImpressoraParada ? falha.message : FALHA });

/**
 * Offers the printer's settings. They don't help when the printer has stopped: the crew must check the printer
 * itself.
 */
export async function oferecerConfiguracoes(falha: unknown): Promise<void> {
  if (falha instanceof ImpressoraParada) return avisarFalhaImpressao(falha);
  const abrir = await perguntar(`${FALHA}. Gostaria de ir para as configurações?`, {
    tipo: EnumTipoDialogo.Erro,
  });
  if (abrir) navegacaoRaiz.navigate('Configuracoes', { openTab: EnumConfiguracoesTabs.Impressao });
}

/** A search that begins without the right fails, and so does every later one until the app restarts. */
async function lerImpedimento(): Promise<string | undefined> {
  if (!(await pedirBluetooth())) return 'Sem permissão para acessar os dispositivos por perto';
  return (await ZebraModule.isEnabled()) ? undefined : 'Por favor ligue o bluetooth';
}

/** Answers whether it could be done. If not, the crew has been told. */
export async function usarImpressora(
  usar: () => Promise<unknown>,
  falhar: (falha: unknown) => unknown = avisarFalhaImpressao,
): Promise<boolean> {
  try {
    const impedimento = await lerImpedimento();
    if (!impedimento) {
      await usar();
      return true;
    }
    Dialogo.abrir({ mensagem: impedimento });
  } catch (falha) {
    registrarErro(falha);
    await falhar(falha);
  }
  return false;
}

/** Prints a receipt of the order as it is stored now. Answers whether the customer has it. */
export const imprimir = (
  montar: MontarRecibo,
  codigoEncaminhamento: number,
  { soAvisar }: Opcoes = {},
): Promise<boolean> =>
  usarImpressora(
    () => getAplicParametrosImpressao().imprimir(montar, codigoEncaminhamento),
    soAvisar ? avisarFalhaImpressao : oferecerConfiguracoes,
  );

/** Asks whether to print what a step or a window has just saved. Neither needs to be open any longer, nor waits. */
export function perguntarSeImprime(pergunta: string, aoAceitar: () => Promise<unknown>): void {
  setTimeout(async () => {
    if (await perguntar(pergunta)) await aoAceitar();
  }, ATE_OFERECER_MS);
}

export const oferecerImpressao = (
  pergunta: string,
  montar: MontarRecibo,
  codigoEncaminhamento: number,
  opcoes?: Opcoes,
): void => perguntarSeImprime(pergunta, () => imprimir(montar, codigoEncaminhamento, opcoes));
