import { EnumTipoDialogo } from '@/enums';

import { Dialogo, type DialogoConfigs } from './Dialogo';

interface Opcoes {
  tipo?: EnumTipoDialogo;
  titulo?: string;
}

/** Until then the next dialog would be drawn into the one that fades out. */
const ESPERA = 100;

/**
 * Offers up to three answers, the main one first, and gives the place of the chosen one: undefined when the question
 * was dismissed or could not be shown. The dialog has gone by then: the work that follows can show messages of its own.
 */
export function escolher(
  mensagem: string,
  respostas: string[],
  { tipo = EnumTipoDialogo.Dialogo, titulo }: Opcoes = {},
): Promise<number | undefined> {
  return new Promise(responder => {
    let escolhida: number | undefined;
    const [acaoPrincipal, acaoSecundaria, acaoTerciaria] = respostas.map((descricao, posicao) => ({
      descricao,
      acao: () => {
        escolhida = posicao;
      },
    })) as (DialogoConfigs['acaoPrincipal'] | undefined)[];
    Dialogo.abrir({
      tipo,
      titulo,
      mensagem,
      acaoPrincipal,
      acaoSecundaria,
      acaoTerciaria,
      aoFechar: () => setTimeout(() => responder(escolhida), ESPERA),
    });
  });
}

/** Asks for yes or no; undefined when there was no answer. */
export async function perguntar(mensagem: string, opcoes?: Opcoes): Promise<boolean | undefined> {
  const escolhida = await escolher(mensagem, ['Sim', 'Não'], opcoes);
  return escolhida === undefined ? undefined : escolhida === 0;
}

/** Tells something, and answers once the message has gone. */
export const avisar = (mensagem: string): Promise<void> =>
  new Promise(responder => Dialogo.abrir({ mensagem, aoFechar: () => setTimeout(responder, ESPERA) }));

/** For whoever takes away what the crew is asked about. What only tells something stays: most of it comes once. */
export function dispensarPergunta(): void {
  if (Dialogo.getInstance().current?.emCena?.acaoSecundaria) Dialogo.fechar();
}
