import type { ReactNode } from 'react';

import { avancar } from '@/atendimento/acoesEtapas';
import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { Leitura, useLeitura } from '@/componentes/formulario/Leitura';
import { TextoInformacao } from '@/componentes/secoes';
import { EnumFluxoEtapas } from '@/enums';

function ServicoCancelado({ texto }: { texto: string }) {
  useEtapa({ validarCategoria: () => avancar(EnumFluxoEtapas.PularEtapa) });
  return <TextoInformacao texto={texto} />;
}

interface Props {
  getDecisao: () => { ler: (codigoZtSolicitacao: number) => Promise<{ isExecucao: boolean } | null> };
  /** What a crew reads that has cancelled the service: there is nothing to record of it. */
  cancelado: string;
  children: ReactNode;
}

/** The form of a service's details, for a service that the crew executes. */
export function SeExecutado({ getDecisao, cancelado, children }: Props) {
  const { id } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { valor, ...leitura } = useLeitura(() => getDecisao().ler(id));
  return (
    <Leitura {...leitura}>{valor?.isExecucao ? children : <ServicoCancelado texto={cancelado} />}</Leitura>
  );
}
