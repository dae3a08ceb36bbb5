/*
 * Asks for a reason and a remark in a window at the bottom and gives the order up with them.
 * useFormulario holds the values, checks them against campos and runs the save, so the component
 * only triggers it and acts on the outcome. What has been typed is kept as a draft under the id of
 * the order.
 */
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SearchFieldMotivoDesistencia } from '@/componentes/campos/listas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { busca, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { Formulario } from '@/componentes/formulario/Formulario';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { Janela } from '@/componentes/Janela';
import { ModalFooter } from '@/componentes/ModalFooter';
import { paleta } from '@/componentes/tema';
import { mostrarSucesso } from '@/componentes/Toast';
import { DivisorTituloModalFooter } from '@/componentes/vistas';
import { rascunhoDaDesistencia } from '@/estado/rascunhos';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/**
 * motivo is null until a reason is picked. The save gets it as a plain number, since a required
 * field has been filled by then.
 */
interface Desistencia {
  motivo: number | null;
  observacao: string;
}

const OBRIGATORIO = { erro: 'Campo obrigatório' };

const campos: Campos<Desistencia> = {
  motivo: busca(SearchFieldMotivoDesistencia, OBRIGATORIO),
  observacao: texto('Observação da desistência', OBRIGATORIO),
};

interface Props {
  isVisible: boolean;
  escondeModal: () => void;
  /** Told once the order has been given up. */
  handlerListener: () => void;
}

/** The crew gives up an order that it has not started, and says why. */
export function ModalDesistenciaServico({ isVisible, escondeModal, handlerListener }: Props) {
  const { encaminhamento } = useIniciarEncaminhamento();
  // The loader resolves to null, so no stored values come in that way. Earlier typing returns
  // through the draft in the last argument.
  const form = useFormulario<Desistencia, { motivo: number; observacao: string }>(
    campos,
    async () => null,
    ({ motivo, observacao }) =>
      getAplicEncaminhamentos().desistirEncaminhamento(encaminhamento, motivo, observacao),
    rascunhoDaDesistencia(encaminhamento.id),
  );
  // Blocks the button while the save runs, so that a second press doesn't give the order up again.
  const salvando = form.fase === 'salvando';

  // A missing field or a failed save ends at the first line: the window stays open with its
  // values, and no success is announced. Otherwise the caller is told first, which closes the
  // window and leaves the screen, and then the toast appears.
  const desistir = async () => {
    if (!(await form.salvar())) return;
    handlerListener();
    mostrarSucesso('Desistência de solicitação efetuada com sucesso.');
  };

  return (
    <Janela visivel={isVisible} aoFechar={escondeModal} posicao="fundo" rotulo="Desistência da solicitação">
      <ModalFooter titulo="Desistência da solicitação" goBack={escondeModal}>
        <DivisorDegradePequeno cores={paleta.colors.gradient.vermelho} />
        <DivisorTituloModalFooter />
        <Formulario {...form} />
        <DivisorTituloModalFooter />
        <DefaultButton
          loading={salvando}
          disabled={salvando}
          corFundo={paleta.colors.error}
          onPress={() => void desistir()}
        >
          Desistir
        </DefaultButton>
      </ModalFooter>
    </Janela>
  );
}
