import {
  useIniciarEncaminhamento,
  useRascunhoDaJanela,
} from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { isEmptyOrSpaces } from '@/base/textos';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FolhaModal } from '@/componentes/formulario/FolhaModal';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useNavegacao } from '@/componentes/useNavegacao';

import { getAplicObservacaoAdicionalSolicitacoes } from './observacao';

interface Observacao {
  observacaoAdicional: string;
}

const campos: Campos<Observacao> = {
  observacaoAdicional: texto(
    'Observação',
    { regra: isEmptyOrSpaces, erro: 'Para salvar insira a observação.' },
    { multiline: true, numberOfLines: 6, maxLength: 2000 },
  ),
};

export function ModalSoliciticaoObservacao() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { voltar } = useNavegacao();
  const form = useFormulario<Observacao, Observacao>(
    campos,
    () => getAplicObservacaoAdicionalSolicitacoes().ler(id),
    observacao => getAplicObservacaoAdicionalSolicitacoes().gravar(id, observacao),
    useRascunhoDaJanela('observacao'),
  );
  const salvar = async () => {
    if (await form.salvar()) voltar();
  };
  return (
    <FolhaModal
      titulo="Observação adicional"
      icone="sticker-text-outline"
      salvando={form.fase === 'salvando'}
      podeSalvar={!isEmptyOrSpaces(form.valores.observacaoAdicional)}
      aoSalvar={salvar}
    >
      <Formulario {...form} />
    </FolhaModal>
  );
}
