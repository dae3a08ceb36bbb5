import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumFluxoEtapas, type EnumEtapas, type EnumTipoEtapa } from '@/enums';
import { getEstado, gravarEstado } from '@/estado/estado';
import { etapaAtivada, etapaAvancada, etapasMontadas } from '@/estado/fatias';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { registrarErro } from '@/platform/relatorioErros';

import { assembleSteps } from './etapas';
import { concluirGrupo, nextStep, setActiveStep, setConcludedStep, setLastTypeStep } from './fluxoEtapas';

/** The wizard's actions. Each starts from the state as it is when the action is made. */
const atuais = () => getEstado().getState().etapas;

export async function onAssembleStep(encaminhamento: Encaminhamento) {
  const parametros = await getAplicParametrosSolicitacoes().recuperar();
  const parametrosComerciais = await getAplicParametrosComerciais().recuperar();
  return etapasMontadas(assembleSteps(encaminhamento, { parametros, parametrosComerciais }));
}

export const setActiveTypeStep = (etapa: EnumEtapas, tipo: EnumTipoEtapa) =>
  etapaAtivada(setActiveStep(atuais(), etapa, tipo));

export const setLastStep = () => etapaAvancada(setLastTypeStep(atuais()));

const FLUXOS_QUE_CONCLUEM: EnumFluxoEtapas[] = [EnumFluxoEtapas.PularEtapa, EnumFluxoEtapas.SeguirEtapa];

export const setNextStep = (fluxo: EnumFluxoEtapas = EnumFluxoEtapas.Padrao) =>
  etapaAvancada((FLUXOS_QUE_CONCLUEM.includes(fluxo) ? setConcludedStep : nextStep)(atuais(), fluxo));

/** A group that was done beside the open step. */
export async function concluir(tipo: EnumTipoEtapa): Promise<void> {
  getEstado().dispatch(etapaAvancada(concluirGrupo(atuais(), tipo)));
  await gravarEstado().catch(registrarErro);
}

/** Goes on once the step's work is stored, and answers when the way on is, too: a kill leads back to the right step. */
export async function avancar(fluxo?: EnumFluxoEtapas): Promise<void> {
  getEstado().dispatch(setNextStep(fluxo));
  await gravarEstado().catch(registrarErro);
}
