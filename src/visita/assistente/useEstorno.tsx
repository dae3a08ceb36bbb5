import { useState } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { Dialogo } from '@/componentes/Dialogo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumTipoEtapa as Tipo } from '@/enums';
import { useAppSelector } from '@/estado/estado';
import { getAplicEstorno } from '@/visita/estorno';

/** Takes the departure and the arrival back, unless the service has been carried out. */
export function useEstorno(): [estornando: boolean, estornar: () => Promise<void>] {
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const { ActiveTypeStep, RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const { voltarPara } = useNavegacao();
  const [estornando, setEstornando] = useState(false);

  const foiExecutado = async () => {
    const concluida = grupoFeito(RequestSteps, Tipo.Conclusao);
    return (concluida && ActiveTypeStep !== Tipo.Deslocamento) || getAplicEstorno().foiExecutado(id);
  };

  const estornar = async () => {
    try {
      if (await foiExecutado()) {
        return Dialogo.abrir({ mensagem: 'Estorno só permitido para partida ou chegada ao local' });
      }
      ModalOptions.fechar();
      setEstornando(true);
      await getAplicEstorno().estornoAtendimentoEncaminhamento(id);
      voltarPara('DashboardScreen');
    } catch (falha) {
      mostrarFalha(falha);
    } finally {
      setEstornando(false);
    }
  };

  return [estornando, estornar];
}
