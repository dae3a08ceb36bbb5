import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumFluxoEtapas, type EnumEtapas, type EnumTipoEtapa } from '@/enums';
import { getEstado, gravarEstado } from '@/estado/estado';
import {
  etapaAtivada,
  etapaAvancada,
  etapasMontadas,
  type EstadoEtapas,
  type RequestStepGroup,
} from '@/estado/fatias';
import { getAplicParametrosComerciais } from '@/listas/parametrosComerciais';
import { getAplicParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { registrarErro } from '@/platform/relatorioErros';

import { assembleSteps } from './etapas';
import {
  concluirAte,
  concluirGrupo,
  nextStep,
  quantasFeitas,
  reabrirDepois,
  reabrirGrupo,
  setActiveStep,
  setConcludedStep,
  setLastTypeStep,
} from './fluxoEtapas';
import { getAplicInicioAtendimentoEncaminhamento } from './marcos';

/** The wizard's actions. Each starts from the state as it is when the action is made. */
const atuais = () => getEstado().getState().etapas;

/** None of them done. */
export async function montarEtapas(encaminhamento: Encaminhamento): Promise<RequestStepGroup[]> {
  const parametros = await getAplicParametrosSolicitacoes().recuperar();
  const parametrosComerciais = await getAplicParametrosComerciais().recuperar();
  return assembleSteps(encaminhamento, { parametros, parametrosComerciais });
}

/** The steps up to the last of the recorded ones are done. */
export async function onAssembleStep(encaminhamento: Encaminhamento, registradas: EnumEtapas[] = []) {
  const grupos = await montarEtapas(encaminhamento);
  const estornos = await getAplicInicioAtendimentoEncaminhamento().contarEstornados(encaminhamento.id);
  return etapasMontadas(encaminhamento.id, concluirAte(grupos, registradas), estornos);
}

export const setActiveTypeStep = (etapa: EnumEtapas, tipo: EnumTipoEtapa) =>
  etapaAtivada(setActiveStep(atuais(), etapa, tipo));

export const setLastStep = () => etapaAvancada(setLastTypeStep(atuais()));

const FLUXOS_QUE_CONCLUEM: EnumFluxoEtapas[] = [EnumFluxoEtapas.PularEtapa, EnumFluxoEtapas.SeguirEtapa];

const proxima = (fluxo: EnumFluxoEtapas = EnumFluxoEtapas.Padrao) =>
  (FLUXOS_QUE_CONCLUEM.includes(fluxo) ? setConcludedStep : nextStep)(atuais(), fluxo);

export const setNextStep = (fluxo?: EnumFluxoEtapas) => etapaAvancada(proxima(fluxo));

/** Ends when the new step is stored, too. If Android ends the app, it opens again at the right step. */
async function passarPara(etapas: EstadoEtapas): Promise<void> {
  getEstado().dispatch(etapaAvancada(etapas));
  await gravarEstado().catch(registrarErro);
}

/** Completes a group, also while the wizard is at another one. */
export const concluir = (tipo: EnumTipoEtapa) => passarPara(concluirGrupo(atuais(), tipo));

/** Opens a group again in which the crew has something left to say. */
export const reabrir = (tipo: EnumTipoEtapa) => passarPara(reabrirGrupo(atuais(), tipo));

/**
 * Opens what comes after the active step again, before an answer is stored that asks for it. Where the device can't keep
 * that, it fails: if Android ended the app, those steps would count as done.
 */
export async function reabrirSeguintes(): Promise<void> {
  const antes = atuais();
  const reabertas = reabrirDepois(antes);
  if (quantasFeitas(reabertas) === quantasFeitas(antes)) return;
  getEstado().dispatch(etapaAvancada(reabertas));
  try {
    await gravarEstado();
  } catch (falha) {
    getEstado().dispatch(etapaAvancada(antes));
    throw falha;
  }
}

/** Goes on once the step's work is stored. */
export const avancar = (fluxo?: EnumFluxoEtapas) => passarPara(proxima(fluxo));
