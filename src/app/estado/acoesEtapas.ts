/*
 * Turns the step functions of the wizard into store actions: each creator reads the current state,
 * works out the new steps and wraps them in an action. Nothing changes until the caller dispatches
 * it, so an action that is kept back would overwrite whatever steps were set in between.
 */
import { assembleSteps, assembleStepsHistorico } from '@/app/etapas';
import { nextStep, setActiveStep, setConcludedStep, setLastTypeStep } from '@/app/fluxoEtapas';
import type { Encaminhamento } from '@/domain/entities/encaminhamento';
import { EnumFluxoEtapas, type EnumEtapas, type EnumTipoEtapa } from '@/domain/enums';

import { getEstado } from './estado';
import { etapaAtivada, etapaAvancada, etapasMontadas, historicoMontado } from './fatias';

/** The wizard's actions. Each starts from the state as it is when the action is made. */
const atuais = () => getEstado().getState().etapas;

export const onAssembleStep = (encaminhamento: Encaminhamento) =>
  etapasMontadas(assembleSteps(encaminhamento, getEstado().getState().solicitacao));

export const onAssembleStepHistorico = (encaminhamento: Encaminhamento) =>
  historicoMontado(assembleStepsHistorico(encaminhamento));

export const setActiveTypeStep = (etapa: EnumEtapas, tipo: EnumTipoEtapa) =>
  etapaAtivada(setActiveStep(atuais(), etapa, tipo));

export const setLastStep = () => etapaAvancada(setLastTypeStep(atuais()));

const FLUXOS_QUE_CONCLUEM = [EnumFluxoEtapas.PularEtapa, EnumFluxoEtapas.SeguirEtapa];

/**
 * Only PularEtapa and SeguirEtapa go through setConcludedStep; any other flow, the default Padrao
 * included, goes through nextStep.
 */
export const setNextStep = (fluxo = EnumFluxoEtapas.Padrao) =>
  etapaAvancada((FLUXOS_QUE_CONCLUEM.includes(fluxo) ? setConcludedStep : nextStep)(atuais(), fluxo));
