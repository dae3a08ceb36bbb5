/*
 * Shows the question put to the crew and, below it, the stored answer, read from the decision
 * service that DECISOES holds for the request's origin.
 */
import { chave } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import { FormularioLido } from '@/componentes/formulario/FormularioLido';
import { TextoInformacao } from '@/componentes/secoes';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { DECISOES } from '@/visita/decisoes';
import { PERGUNTA } from '@/visita/EtapaConfirmarBoletim';

/**
 * The form shows this one field; an origin without a decision service gives it undefined to read.
 */
const campos: Campos<{ isCancelamentoDefinitivo: boolean }> = {
  isCancelamentoDefinitivo: chave('Cancelamento Definitivo'),
};

/** Whether the crew cancelled the service for good. */
export const CartaoDecisao = ({ encaminhamento: { solicitacao } }: { encaminhamento: Encaminhamento }) => (
  <>
    <TextoInformacao texto={PERGUNTA} />
    <FormularioLido
      campos={campos}
      ler={async () => DECISOES[solicitacao.origem]?.getAplic().ler(solicitacao.id)}
    />
  </>
);
