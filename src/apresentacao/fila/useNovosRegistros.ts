/*
 * Builds the menu entries with which the crew starts a request or a trip. A press first runs
 * podeIniciar, which asks two checks in turn whether other work is open. The first message found
 * goes into a dialog and stops there; otherwise the menu closes and the route opens.
 */
import type { AcaoComIcone } from '@/componentes/acaoComIcone';
import { Dialogo } from '@/componentes/Dialogo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { useNavegacao, type RotaSimples } from '@/componentes/useNavegacao';
import { EnumTipoDialogo } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';

/**
 * Gives null when nothing stands in the way, else the message for the dialog. Both checks must
 * keep to this, since podeIniciar takes any text as a refusal.
 */
async function validaServicoEmAndamento(nome: string): Promise<string | null> {
  const emAndamento = await getAplicEncaminhamentos().recuperarEmAndamento();
  if (!emAndamento) return null;
  const { codigoProcessoVisual } = emAndamento.solicitacao;
  return `Não é possível criar uma ${nome}, a solicitação ${codigoProcessoVisual} está em em execução.`;
}

async function validaAvulsoEmAndamento(nome: string): Promise<string | null> {
  if (!(await getAplicDeslocamentos().recuperarAvulsoEmAndamento())) return null;
  return `Não é possível iniciar ${nome}, já existe deslocamento em aberto.`;
}

/** The crew does one thing at a time. A check that fails says so, and keeps nobody from work. */
async function podeIniciar(nome: string): Promise<boolean> {
  // One after the other, so that at most one dialog opens: with a service and a trip both under
  // way, the crew reads about the service.
  for (const impedimento of [validaServicoEmAndamento, validaAvulsoEmAndamento]) {
    // The catch belongs to the single check, so a failure in the first still lets the second run.
    // What mostrarFalha returns lands in mensagem and must be falsy for the loop to go on.
    const mensagem = await impedimento(nome).catch(mostrarFalha);
    if (!mensagem) continue;
    const acaoPrincipal = { descricao: 'Ok', acao: ModalOptions.fechar };
    Dialogo.abrir({ tipo: EnumTipoDialogo.Atencao, mensagem, acaoPrincipal });
    return false;
  }
  return true;
}

/** What the crew can add to its day by itself. */
export function useNovosRegistros(): AcaoComIcone[] {
  const { abrir } = useNavegacao();
  const item = (descricao: string, tipo: string, nome: string, rota: RotaSimples): AcaoComIcone => ({
    descricao,
    icone: { tipo },
    // The checks run at the press and not when the menu is drawn, so they see the work as it is
    // then.
    acao: async () => {
      if (!(await podeIniciar(nome))) return;
      ModalOptions.fechar();
      abrir(rota);
    },
  });
  return [
    item('Solicitação', 'note-add', 'nova solicitação', 'NovaSolicitacao'),
    item('Deslocamento avulso', 'local-shipping', 'novo deslocamento', 'DeslocamentoAvulso'),
  ];
}
