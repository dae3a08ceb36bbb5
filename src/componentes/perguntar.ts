import { EnumTipoDialogo } from '@/enums';

import { Dialogo } from './Dialogo';

interface Opcoes {
  tipo?: EnumTipoDialogo;
  titulo?: string;
  sim?: string;
  nao?: string;
}

/** Until then the next dialog would be drawn into the one that fades out. */
const ESPERA = 100;

/**
 * Asks, and answers once the dialog has gone, so that the work that follows can show messages of its own:
 * true for yes, false for no, undefined when the question was dismissed or could not be shown.
 */
export function perguntar(mensagem: string, opcoes: Opcoes = {}): Promise<boolean | undefined> {
  const { tipo = EnumTipoDialogo.Dialogo, titulo, sim = 'Sim', nao = 'Não' } = opcoes;
  return new Promise(responder => {
    let resposta: boolean | undefined;
    const responderCom = (valor: boolean) => () => {
      resposta = valor;
    };
    Dialogo.abrir({
      tipo,
      titulo,
      mensagem,
      acaoPrincipal: { descricao: sim, acao: responderCom(true) },
      acaoSecundaria: { descricao: nao, acao: responderCom(false) },
      aoFechar: () => setTimeout(() => responder(resposta), ESPERA),
    });
  });
}
