import { EnumFluxoEtapas, EnumTipoEtapa, type EnumEtapas } from '@/enums';
import type { EstadoEtapas, RequestStepGroup } from '@/estado/fatias';

/** The steps change as wholes: the list that the state holds stays as it was. */
const trocarGrupo = (
  etapas: EstadoEtapas,
  indice: number,
  trocar: (grupo: RequestStepGroup) => RequestStepGroup,
): EstadoEtapas => ({
  ...etapas,
  RequestSteps: etapas.RequestSteps.map((grupo, i) => (i === indice ? trocar(grupo) : grupo)),
});

const concluirEtapa = (grupo: RequestStepGroup, indice: number, Completed: boolean): RequestStepGroup => ({
  ...grupo,
  Completed,
  Steps: grupo.Steps.map((etapa, i) => (i === indice ? { ...etapa, completed: true } : etapa)),
});

const reabrir = (grupo: RequestStepGroup, desde = 0): RequestStepGroup => ({
  ...grupo,
  Completed: false,
  Steps: grupo.Steps.map((etapa, i) => (i < desde ? etapa : { ...etapa, completed: false })),
});

const localizar = ({ RequestSteps, ActiveTypeStep, ActiveStep }: EstadoEtapas) => {
  const g = RequestSteps.findIndex(grupo => grupo.StepType === ActiveTypeStep);
  const s = RequestSteps[g]?.Steps.findIndex(etapa => etapa.step === ActiveStep) ?? -1;
  return s < 0 ? undefined : { g, s };
};

/** Whether the crew is through with all steps of this kind. */
export const grupoFeito = (grupos: RequestStepGroup[], tipo: EnumTipoEtapa): boolean =>
  grupos.some(({ StepType, Completed }) => StepType === tipo && Completed);

export const etapaFeita = (grupos: RequestStepGroup[], etapa: EnumEtapas): boolean =>
  grupos.some(({ Steps }) => Steps.some(({ step, completed }) => step === etapa && completed));

export const quantasFeitas = ({ RequestSteps }: EstadoEtapas): number =>
  RequestSteps.flatMap(({ Steps }) => Steps).filter(({ completed }) => completed).length;

export const setActiveStep = (
  etapas: EstadoEtapas,
  ActiveStep: EnumEtapas,
  ActiveTypeStep: EnumTipoEtapa,
): EstadoEtapas => ({ RequestSteps: etapas.RequestSteps, ActiveStep, ActiveTypeStep });

const aFazer = ({ Steps }: RequestStepGroup) => Steps.find(({ completed }) => !completed);

/** Whether it comes next in the open group. */
export const estaNaVez = ({ RequestSteps, ActiveTypeStep }: EstadoEtapas, step: EnumEtapas): boolean =>
  RequestSteps.some(grupo => grupo.StepType === ActiveTypeStep && aFazer(grupo)?.step === step);

/** Goes to the first step that is still open. */
export function setLastTypeStep(etapas: EstadoEtapas): EstadoEtapas {
  const grupo = etapas.RequestSteps.find(({ Completed }) => !Completed);
  const etapa = grupo && aFazer(grupo);
  return etapa ? setActiveStep(etapas, etapa.step, grupo.StepType) : etapas;
}

/** Opens a group again, since something is missing in it. */
export const reabrirGrupo = (etapas: EstadoEtapas, tipo: EnumTipoEtapa): EstadoEtapas => ({
  ...etapas,
  RequestSteps: etapas.RequestSteps.map(grupo => (grupo.StepType === tipo ? reabrir(grupo) : grupo)),
});

/** Completes a whole group. The wizard goes on only if it stands there. */
export function concluirGrupo(etapas: EstadoEtapas, tipo: EnumTipoEtapa): EstadoEtapas {
  const RequestSteps = etapas.RequestSteps.map(grupo =>
    grupo.StepType === tipo
      ? { ...grupo, Completed: true, Steps: grupo.Steps.map(etapa => ({ ...etapa, completed: true })) }
      : grupo,
  );
  const concluidas = { ...etapas, RequestSteps };
  return etapas.ActiveTypeStep === tipo ? setLastTypeStep(concluidas) : concluidas;
}

/** Completes all steps up to the last of the given ones. */
export function concluirAte(grupos: RequestStepGroup[], etapas: EnumEtapas[]): RequestStepGroup[] {
  const todas = grupos.flatMap(({ Steps }) => Steps);
  const feitas = todas.slice(0, todas.findLastIndex(({ step }) => etapas.includes(step)) + 1);
  return grupos.map(grupo => ({
    ...grupo,
    Completed: grupo.Steps.every(etapa => feitas.includes(etapa)),
    Steps: grupo.Steps.map(etapa => ({ ...etapa, completed: feitas.includes(etapa) })),
  }));
}

/** Completes a step and goes on to the next; after the last one the wizard stands at its beginning again. */
function skipStep(etapas: EstadoEtapas, g: number, s: number): EstadoEtapas {
  const grupo = etapas.RequestSteps[g];
  const seguinte = grupo.Steps[s + 1];
  const concluidas = trocarGrupo(etapas, g, atual =>
    concluirEtapa(atual, s, seguinte ? atual.Completed : true),
  );
  if (seguinte) return setActiveStep(concluidas, seguinte.step, grupo.StepType);
  const proximo = etapas.RequestSteps[g + 1] ?? etapas.RequestSteps[0];
  // Who redoes a step on the way back has left the site already.
  const { step } = aFazer(proximo) ?? proximo.Steps[0];
  return setActiveStep(concluidas, step, proximo.StepType);
}

export function nextStep(etapas: EstadoEtapas, fluxo: EnumFluxoEtapas): EstadoEtapas {
  const ativa = localizar(etapas);
  if (!ativa) return etapas;
  const { g, s } = ativa;
  if (fluxo === EnumFluxoEtapas.ValidarDoInicio) {
    return setLastTypeStep(trocarGrupo(etapas, g, grupo => concluirEtapa(grupo, s, true)));
  }
  const grupo = etapas.RequestSteps[g];
  const refeita = grupo.Completed && grupo.Steps[s].completed;
  return refeita ? setLastTypeStep(etapas) : skipStep(etapas, g, s);
}

export function setConcludedStep(etapas: EstadoEtapas, fluxo: EnumFluxoEtapas): EstadoEtapas {
  if (fluxo === EnumFluxoEtapas.SeguirEtapa) return seguir(etapas);
  return fluxo === EnumFluxoEtapas.PularEtapa ? pularParaConclusao(etapas) : etapas;
}

/**
 * When a step is done again, all later steps open again: the new answer may need steps that were skipped before. So does
 * the step itself, until its answer is stored: the crew has to find back to it.
 */
export function reabrirDepois(etapas: EstadoEtapas): EstadoEtapas {
  const ativa = localizar(etapas);
  if (!ativa) return etapas;
  const { g, s } = ativa;
  let reabertas = trocarGrupo(etapas, g, grupo => reabrir(grupo, s));
  for (let i = g + 1; reabertas.RequestSteps[i]?.Completed; i++)
    reabertas = trocarGrupo(reabertas, i, grupo => reabrir(grupo));
  return reabertas;
}

function seguir(etapas: EstadoEtapas): EstadoEtapas {
  const ativa = localizar(etapas);
  return ativa ? skipStep(reabrirDepois(etapas), ativa.g, ativa.s) : etapas;
}

function pularParaConclusao(etapas: EstadoEtapas): EstadoEtapas {
  const ativa = localizar(etapas);
  if (!ativa || etapas.ActiveTypeStep === EnumTipoEtapa.Conclusao) return etapas;
  return pularParaConclusao(skipStep(etapas, ativa.g, ativa.s));
}
