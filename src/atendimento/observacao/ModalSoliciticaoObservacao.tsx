/*
 * Lets the crew type a free-text remark for a request and stores it by the request's id. The same
 * emptiness test serves twice: as the rule of the field, with its message, and as the condition
 * for podeSalvar.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { isEmptyOrSpaces } from '@/base/textos';
import { texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import type { ObservacaoAdicionalSolicitacoes } from '@/domain/anotacoesSolicitacao';

import { getAplicObservacaoAdicionalSolicitacoes } from './observacao';

interface Observacao {
  observacaoAdicional: string;
}

/**
 * A rule reports an error by returning something truthy, so isEmptyOrSpaces can be passed as it
 * is. A remark made of spaces alone is refused, just like an empty one.
 */
const campos: Campos<Observacao> = {
  observacaoAdicional: texto(
    'Observação',
    { regra: isEmptyOrSpaces, erro: 'Para salvar insira a observação.' },
    { multiline: true, numberOfLines: 6, maxLength: 2000 },
  ),
};

export function ModalSoliciticaoObservacao() {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const form = useFormulario<Observacao, ObservacaoAdicionalSolicitacoes>(
    campos,
    () => getAplicObservacaoAdicionalSolicitacoes().ler(id),
    observacao => getAplicObservacaoAdicionalSolicitacoes().gravar(id, observacao),
    useRascunho(),
  );
  return (
    <FormularioModal
      titulo="Observação adicional"
      form={form}
      podeSalvar={!isEmptyOrSpaces(form.valores.observacaoAdicional)}
    />
  );
}
