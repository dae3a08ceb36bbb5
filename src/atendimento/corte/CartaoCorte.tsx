/*
 * Builds the read-only cards of a cut and of a reconnection from the same Especie objects that
 * drive the editing step. A card reads the decision first and shows the recorded fields for an
 * executed one, or else the cancellation text.
 */
import { FormularioLido } from '@/componentes/formulario/FormularioLido';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { TextoInformacao } from '@/componentes/secoes';
import type { Encaminhamento } from '@/domain/encaminhamento';

import { RELIGACAO, SUSPENSAO, type Especie } from './EtapaDetalhamentoCorte';

/**
 * Called once per kind at module level, so each card keeps one component identity between renders.
 * Where nothing is recorded yet, the form shows what inicial takes from the request.
 */
const cartao = ({ getDecisao, getRegistro, campos, inicial, cancelado }: Especie) =>
  function Cartao({ encaminhamento: { solicitacao } }: { encaminhamento: Encaminhamento }) {
    const { valor: decisao, ...leitura } = useLeitura(() => getDecisao().ler(solicitacao.id));
    return (
      <Leitura {...leitura}>
        {decisao?.isExecucao ? (
          <FormularioLido
            campos={campos}
            ler={async () => (await getRegistro().ler(solicitacao.id)) ?? inicial(solicitacao)}
          />
        ) : (
          <TextoInformacao texto={cancelado} />
        )}
      </Leitura>
    );
  };

/** Where and how the supply was cut, or connected again. */
export const CartaoSuspensao = cartao(SUSPENSAO);
export const CartaoReligacao = cartao(RELIGACAO);
