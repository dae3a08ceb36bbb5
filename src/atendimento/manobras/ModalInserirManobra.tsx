/*
 * Shows the form that begins a switching operation or ends one, as the route's event asks. The
 * fields, the first values and the saving come from formularioManobra, and useFormulario binds
 * them into one form. Around its save stands a second step that explains a refusal caused by two
 * moments in the wrong order.
 */
import type { StaticScreenProps } from '@react-navigation/native';

import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Dialogo } from '@/componentes/Dialogo';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { EnumInserirManobraEvento as Evento } from '@/enums';

import {
  avisoDaOrdem,
  camposDaManobra,
  gravarManobra,
  lerManobra,
  type Digitada,
  type Manobra,
  type Pedido,
} from './formularioManobra';
import { getAplicManobrasSolicitacaoConclusao } from './manobras';

/** Begins a switching operation, scheduled or not, or ends one. */
export function ModalInserirManobra({ route }: StaticScreenProps<Pedido>) {
  const pedido = route.params;
  const { evento, manobraSelecionada } = pedido;
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  // The draft's key joins the event and the operation, so the end of one operation doesn't share a
  // draft with the end of another or with a new one. The function after it counts the operations
  // recorded for the request, read afresh when it is called.
  const form = useFormulario<Manobra, Digitada>(
    camposDaManobra(solicitacao, evento),
    () => lerManobra(solicitacao, pedido),
    digitada => gravarManobra(solicitacao, pedido, digitada),
    useRascunho([evento, manobraSelecionada].join(' '), async () => {
      const lancadas = await getAplicManobrasSolicitacaoConclusao().recuperarManobrasSolicitacao(
        solicitacao.id,
      );
      return lancadas.length;
    }),
  );
  const salvar = async () => {
    const salva = await form.salvar();
    // Read after the save has been awaited, since the refusal comes out of that very attempt.
    const { valores, recusa } = form.estado.atual();
    // avisoDaOrdem gives false when the moments are in order, so a refusal for another reason,
    // such as an empty description, opens no dialog here.
    const mensagem = !salva && recusa && avisoDaOrdem(solicitacao, evento, valores);
    if (mensagem) Dialogo.abrir({ mensagem });
    // The outcome is handed on, as this function takes the place of form.salvar in the modal.
    return salva;
  };
  return (
    <FormularioModal
      titulo="Inserir manobra"
      form={{ ...form, salvar }}
      podeSalvar={form.fase === 'pronto'}
      rotuloSalvar={evento === Evento.Encerrar ? 'Encerrar manobra' : 'Inserir manobra'}
    />
  );
}
