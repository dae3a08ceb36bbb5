import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumFluxoEtapas, type EnumEtapas, type EnumTipoEtapa } from '@/enums';
import { getEstado, gravarEstado } from '@/estado/estado';
import { etapaAtivada, etapaAvancada, etapasMontadas, type EstadoEtapas } from '@/estado/fatias';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { registrarErro } from '@/platform/relatorioErros';

import { assembleSteps } from './etapas';
import {
  concluirGrupo,
  nextStep,
  reabrirGrupo,
  setActiveStep,
  setConcludedStep,
  setLastTypeStep,
} from './fluxoEtapas';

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

const proxima = (fluxo: EnumFluxoEtapas = EnumFluxoEtapas.Padrao) =>
  (FLUXOS_QUE_CONCLUEM.includes(fluxo) ? setConcludedStep : nextStep)(atuais(), fluxo);

export const setNextStep = (fluxo?: EnumFluxoEtapas) => etapaAvancada(proxima(fluxo));

/** Answers once the way on is stored, too: a kill leads back to the right step. */
async function passarPara(etapas: EstadoEtapas): Promise<void> {
  getEstado().dispatch(etapaAvancada(etapas));
  await gravarEstado().catch(registrarErro);
}

/** A group that was done beside the open step. */
export const concluir = (tipo: EnumTipoEtapa) => passarPara(concluirGrupo(atuais(), tipo));

/** A group that the crew's answer leaves without something that it needs. */
export const reabrir = (tipo: EnumTipoEtapa) => passarPara(reabrirGrupo(atuais(), tipo));

/** Goes on once the step's work is stored. */
export const avancar = (fluxo?: EnumFluxoEtapas) => passarPara(proxima(fluxo));
