import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { setActiveTypeStep, setLastStep } from '@/atendimento/acoesEtapas';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { EnumEtapas, type EnumTipoEtapa } from '@/enums';
import { useAppDispatch, useAppSelector } from '@/estado/estado';
import type { RequestStepGroup } from '@/estado/fatias';
import { apagarDasEtapas } from '@/estado/rascunhos';
import { registrarErro } from '@/platform/relatorioErros';

/**
 * What was typed into a finished step and not saved goes once the crew has turned to another one or has closed the card
 * around it: shown again, it would look saved.
 */
function useCorrecoes(etapaAberta?: EnumEtapas): void {
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const { RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const anterior = useRef(etapaAberta);
  const esquecer = useEffectEvent(() => {
    const etapas = RequestSteps.flatMap(({ Steps }) => Steps);
    const feitas = etapas.flatMap(({ step, completed }) => (completed ? step : []));
    return apagarDasEtapas(id, feitas);
  });
  useEffect(() => {
    if (anterior.current === etapaAberta) return;
    anterior.current = etapaAberta;
    esquecer().catch(registrarErro);
  }, [etapaAberta]);
}

/** Which card of the wizard is open: the active group's, unless the crew has closed it. */
export function useCartoes() {
  const { ActiveStep, ActiveTypeStep, RequestSteps } = useAppSelector(({ etapas }) => etapas);
  const dispatch = useAppDispatch();
  const [fechado, setFechado] = useState<EnumTipoEtapa>();
  if (fechado !== undefined && fechado !== ActiveTypeStep) setFechado(undefined);
  useCorrecoes(fechado === undefined ? ActiveStep : undefined);

  const estaAberto = (tipo: EnumTipoEtapa) => tipo === ActiveTypeStep && tipo !== fechado;

  /** A completed group opens for an edit; closing it leads back to the first open step, or to the photos. */
  const pressionar = ({ StepType, Completed, Steps }: RequestStepGroup, abrirFotos: () => void) => {
    if (StepType !== ActiveTypeStep && !Completed) return;
    if (!estaAberto(StepType)) {
      setFechado(undefined);
      if (Completed) dispatch(setActiveTypeStep(Steps[0].step, StepType));
      return;
    }
    setFechado(StepType);
    if (!Completed) return;
    if (ActiveStep === EnumEtapas.Fotos) abrirFotos();
    else dispatch(setLastStep());
  };

  return { ActiveStep, ActiveTypeStep, RequestSteps, estaAberto, pressionar };
}
