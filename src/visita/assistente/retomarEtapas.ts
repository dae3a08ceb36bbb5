import { onAssembleStep, reabrir, setLastStep } from '@/atendimento/acoesEtapas';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapas, EnumTipoEtapa } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';

/** The steps that leave a record of their own. The records of an earlier visit have gone with the departure. */
const REGISTROS: [EnumEtapas, (encaminhamento: Encaminhamento) => Promise<unknown>][] = [
  [EnumEtapas.PartidaInicio, ({ id }) => getAplicInicioAtendimentoEncaminhamento().recuperarAtivo(id)],
  [EnumEtapas.ChegadaInicio, ({ id }) => getAplicChegadaLocalAtendimentoEncaminhamento().recuperarAtivo(id)],
  [EnumEtapas.Pdf, ({ solicitacao }) => getAplicPdfSolicitacao().ler(solicitacao.id)],
  [EnumEtapas.Conclusao, ({ id }) => getAplicExecucaoAtendimentoEncaminhamento().recuperarConclusao(id)],
  [EnumEtapas.PartidaFinal, ({ id }) => getAplicSaidaLocalAtendimentoEncaminhamento().recuperarAtivo(id)],
];

/** Those of a visit that was reversed are not its own, nor is a list without a step to do. */
async function estaoGuardadas(codigo: number): Promise<boolean> {
  const estornados = await getAplicInicioAtendimentoEncaminhamento().contarEstornados(codigo);
  const {
    codigoEncaminhamento = codigo,
    estornos = estornados,
    RequestSteps,
  } = getEstado().getState().etapas;
  const daVisita = codigoEncaminhamento === codigo && estornos === estornados;
  return daVisita && RequestSteps.some(({ Completed }) => !Completed);
}

/**
 * The device may have lost the order's steps, or still hold those of the order before it, as after a full storage. They
 * are then assembled anew, and go on after the last one that is recorded.
 */
export async function retomarEtapas(encaminhamento: Encaminhamento): Promise<void> {
  if (await estaoGuardadas(encaminhamento.id)) return;
  const registradas: EnumEtapas[] = [];
  for (const [etapa, ler] of REGISTROS) if (await ler(encaminhamento)) registradas.push(etapa);
  getEstado().dispatch(await onAssembleStep(encaminhamento, registradas));
  // Another decision may have emptied the conclusion after the crew had left the site.
  if (!registradas.includes(EnumEtapas.Conclusao)) await reabrir(EnumTipoEtapa.Conclusao);
  getEstado().dispatch(setLastStep());
}
