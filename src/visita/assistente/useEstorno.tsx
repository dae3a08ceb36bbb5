/*
 * Takes a departure or arrival back for the order held by the surrounding context, and exposes a
 * flag that is true while the reversal runs. A refusal is looked for first, then a printed notice
 * is asked about, and after that the reversal is done and the dashboard opened. Stopping at either
 * check leaves the order as it was, and an error at any stage is shown by the same handler.
 */
import { useState } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { grupoFeito } from '@/atendimento/fluxoEtapas';
import { Dialogo } from '@/componentes/Dialogo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { perguntar } from '@/componentes/perguntar';
import { useNavegacao } from '@/componentes/useNavegacao';
import { EnumTipoDialogo, EnumTipoEtapa as Tipo } from '@/enums';
import { useAppSelector } from '@/estado/estado';
import { getAplicEstorno } from '@/visita/estorno';
import { imprimiuTermo, recusaDoEstorno } from '@/visita/recusas';

const APAGA_O_TERMO =
  'O termo de notificação já foi impresso. Se o cliente o recebeu, conclua o serviço: o estorno apaga o termo. Deseja estornar mesmo assim?';

/** Takes the departure and the arrival back, unless the crew has done something on site that must be reported. */
export function useEstorno(): [estornando: boolean, estornar: () => Promise<void>] {
  const { encaminhamento } = useIniciarEncaminhamento();
  const { id } = encaminhamento;
  const { ActiveTypeStep, RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const { voltarPara } = useNavegacao();
  const [estornando, setEstornando] = useState(false);

  const foiExecutado = async () => {
    // A finished conclusion group counts as executed unless the active step is the displacement.
    // In the remaining cases the stored answer for this id decides.
    const concluida = grupoFeito(RequestSteps, Tipo.Conclusao);
    return (concluida && ActiveTypeStep !== Tipo.Deslocamento) || getAplicEstorno().foiExecutado(id);
  };

  const recusa = async () => {
    if (await foiExecutado()) return 'Estorno só permitido para partida ou chegada ao local';
    return recusaDoEstorno(encaminhamento);
  };

  const estornar = async () => {
    try {
      const mensagem = await recusa();
      if (mensagem) return Dialogo.abrir({ mensagem });
      const imprimiu = await imprimiuTermo(encaminhamento);
      if (imprimiu && !(await perguntar(APAGA_O_TERMO, { tipo: EnumTipoDialogo.Atencao }))) return;
      // Reached once there is no refusal and no open question, so a refused or declined reversal
      // never raises the busy flag. The finally block lowers it on every path, early returns and
      // failures included.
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
