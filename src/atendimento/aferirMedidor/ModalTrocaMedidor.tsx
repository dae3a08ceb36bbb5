/*
 * Shows the form that records the bulletin of a meter swap and, after saving, leads on to the
 * window for the swap itself or goes back. The fields are built from the request in the wizard's
 * context; one service reads the stored values, another one saves them, and the context's draft is
 * handed to the form hook. Which screen comes next hangs on a single switch among the fields.
 */
import { useIniciarEncaminhamento, useRascunho } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { hoje } from '@/base/datas';
import { isEmptyOrSpaces } from '@/base/textos';
import { SearchFieldTipoBoletim } from '@/componentes/campos/listas';
import { busca, dia, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioModal } from '@/componentes/formulario/FolhaModal';
import { useFormulario } from '@/componentes/formulario/useFormulario';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Solicitacao } from '@/domain/solicitacao';
import type { TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao } from '@/domain/trocaMedidor';

import { getAplicTrocaMedidor, getAplicTrocaMedidorSolicitacaoExecucao } from './aferirMedidor';

interface Troca {
  dataEmissao: string;
  codigoTipoBoletim: number | null;
  observacao: string;
  medidorTrocado: boolean;
}

/**
 * A regra answers true for a value that is to be refused, which is why isEmptyOrSpaces can serve
 * as the observation's rule as it stands.
 */
const camposDe = ({ codigoProcessoVisual, codigoSolicitacao }: Solicitacao): Campos<Troca> => ({
  dataEmissao: dia('Emissão', {
    inicial: hoje,
    // The crew can't change the day. A bulletin that is opened again keeps its stored one: saved
    // on 31 January and corrected on 10 February, it still says 31 January.
    editavel: () => false,
    erro: 'Informe corretamente a data de emissão',
  }),
  codigoTipoBoletim: busca(SearchFieldTipoBoletim, { erro: '' }),
  observacao: texto(
    'Observação',
    {
      inicial: `Processo gerado através da conclusão do Processo ${codigoProcessoVisual}\n(Solicitação: ${codigoSolicitacao})`,
      regra: isEmptyOrSpaces,
      erro: 'Informe a observação',
    },
    { multiline: true },
  ),
  medidorTrocado: simNao('Trocar medidor'),
});

/** The bulletin of a meter swap that the crew makes beside the requested service. */
export function ModalTrocaMedidor() {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { solicitacao } = encaminhamento;
  const { voltar, trocarPor } = useNavegacao();
  const form = useFormulario<Troca, TrocaMedidorSolicitacaoExecucaoConclusaoSolicitacao>(
    camposDe(solicitacao),
    () => getAplicTrocaMedidorSolicitacaoExecucao().ler(solicitacao.id),
    troca => getAplicTrocaMedidor().lancar(solicitacao.id, troca),
    useRascunho(),
  );
  // Asks the form's state at the moment of the call, so the choice doesn't hang on the values of
  // an earlier render.
  const seguir = () => {
    if (form.estado.atual().valores.medidorTrocado) trocarPor('ModalTrocaMedidorExecucao');
    else voltar();
  };
  return <FormularioModal titulo="Lançar troca do medidor" form={form} depois={seguir} />;
}
