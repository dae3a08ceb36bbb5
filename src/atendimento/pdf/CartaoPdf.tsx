import { FormularioLido } from '@/componentes/formulario/FormularioLido';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSimNaoString } from '@/enums';

import { camposDaConfirmacao, lerConfirmacao } from './EtapaConfirmarPDF';
import { getAplicPdfSolicitacao } from './pdf';

/** Where the crew found that the outage began. What the form suggests before a confirmation isn't one. */
export const CartaoPdf = ({ encaminhamento }: { encaminhamento: Encaminhamento }) => (
  <FormularioLido
    campos={camposDaConfirmacao(encaminhamento.solicitacao)}
    ler={async () => {
      const confirmada = await getAplicPdfSolicitacao().ler(encaminhamento.solicitacao.id);
      return confirmada ? lerConfirmacao(encaminhamento) : { quedaEnergia: EnumSimNaoString.nao };
    }}
  />
);
