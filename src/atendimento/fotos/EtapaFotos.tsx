import { useEffect, useEffectEvent } from 'react';

import { useEtapa, useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useNavegacao } from '@/componentes/useNavegacao';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';

/** Leads to the photos, whose window completes the step. */
export function EtapaFotos() {
  const { codigoSolicitacao } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  const { abrir } = useNavegacao();
  const abrirFotos = useEffectEvent(() => abrir('ModalSolicitacaoFotos'));
  useEffect(() => {
    // An order that is opened at this step brings its navigator along, which doesn't stand before the next turn.
    const espera = setTimeout(() => abrirFotos());
    return () => clearTimeout(espera);
  }, []);
  useEtapa({
    validarCategoria: async () => {
      const possui = await getAplicFotoAtendimentoEncaminhamento().possuiFotos(codigoSolicitacao);
      if (!possui) abrir('ModalSolicitacaoFotos');
    },
  });
  return null;
}
