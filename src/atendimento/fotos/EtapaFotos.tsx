import { useEffect, useEffectEvent } from 'react';

import { useEtapa } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { useNavegacao } from '@/componentes/useNavegacao';

/** Leads to the photos, whose window completes the step. */
export function EtapaFotos() {
  const { abrir } = useNavegacao();
  const abrirFotos = useEffectEvent(() => abrir('ModalSolicitacaoFotos'));
  useEffect(() => {
    // An order that is opened at this step brings its navigator along, which doesn't stand before the next turn.
    const espera = setTimeout(() => abrirFotos());
    return () => clearTimeout(espera);
  }, []);
  useEtapa({ validarCategoria: async () => abrir('ModalSolicitacaoFotos') });
  return null;
}
