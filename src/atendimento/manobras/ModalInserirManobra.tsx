import type { RouteProp } from '@react-navigation/native';
import { useRef } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Dialogo } from '@/componentes/Dialogo';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useNavegacao } from '@/componentes/useNavegacao';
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

interface Props {
  route?: RouteProp<Record<string, Pedido>>;
}

/** Begins a switching operation, scheduled or not, or ends one. */
export function ModalInserirManobra({ route }: Props) {
  const pedido = route?.params ?? { evento: Evento.Nova };
  const { evento } = pedido;
  const { solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const { voltar } = useNavegacao();
  const form = useFormulario<Manobra, Digitada>(
    camposDaManobra(solicitacao, evento),
    () => lerManobra(solicitacao, pedido),
    digitada => gravarManobra(solicitacao, pedido, digitada),
  );
  const salva = useRef(false);
  const salvar = async () => {
    // While the window closes, its button can still be pressed: that would be another operation.
    if (salva.current) return;
    salva.current = await form.salvar();
    if (salva.current) return voltar();
    const { valores, recusa } = form.estado.atual();
    const mensagem = recusa && avisoDaOrdem(solicitacao, evento, valores);
    if (mensagem) Dialogo.abrir({ mensagem });
  };
  return (
    <FolhaModal
      titulo="Inserir manobra"
      icone="sticker-text-outline"
      salvando={form.fase === 'salvando'}
      podeSalvar={form.fase === 'pronto'}
      rotuloSalvar={evento === Evento.Encerrar ? 'Encerrar manobra' : 'Inserir manobra'}
      aoSalvar={salvar}
    >
      <Formulario {...form} />
    </FolhaModal>
  );
}
