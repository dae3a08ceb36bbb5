import { onAssembleStep, setLastStep } from '@/atendimento/acoesEtapas';
import {
  getAplicChegadaLocalAtendimentoEncaminhamento,
  getAplicInicioAtendimentoEncaminhamento,
  getAplicSaidaLocalAtendimentoEncaminhamento,
} from '@/atendimento/marcos';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumEtapas } from '@/enums';
import { getEstado } from '@/estado/estado';
import { getAplicExecucaoAtendimentoEncaminhamento } from '@/visita/conclusao/execucao';

/** The steps that leave a record of their own. The records of an earlier visit have gone with the departure. */
const REGISTROS: [EnumEtapas, (encaminhamento: Encaminhamento) => Promise<unknown>][] = [
  [EnumEtapas.PartidaInicio, ({ id }) => getAplicInicioAtendimentoEncaminhamento().recuperarAtivo(id)],
  [EnumEtapas.ChegadaInicio, ({ id }) => getAplicChegadaLocalAtendimentoEncaminhamento().recuperarAtivo(id)],
  [EnumEtapas.Pdf, ({ solicitacao }) => getAplicPdfSolicitacao().ler(solicitacao.id)],
  [
    EnumEtapas.Conclusao,
    ({ id }) =>
      getAplicExecucaoAtendimentoEncaminhamento().recuperarUltimaExecucaoAtendimentoPorEncaminhamento(id),
  ],
  [EnumEtapas.PartidaFinal, ({ id }) => getAplicSaidaLocalAtendimentoEncaminhamento().recuperarAtivo(id)],
];

/** An order under way has a step to do: those of a finished one are not its own. */
function estaoGuardadas(codigo: number): boolean {
  const { codigoEncaminhamento = codigo, RequestSteps } = getEstado().getState().etapas;
  return codigoEncaminhamento === codigo && RequestSteps.some(({ Completed }) => !Completed);
}

/**
 * The device may have lost the order's steps, or still hold those of the order before it, as after a full storage. They
 * are then assembled anew, and go on after the last one that is recorded.
 */
export async function retomarEtapas(encaminhamento: Encaminhamento): Promise<void> {
  if (estaoGuardadas(encaminhamento.id)) return;
  const registradas: EnumEtapas[] = [];
  for (const [etapa, ler] of REGISTROS) if (await ler(encaminhamento)) registradas.push(etapa);
  getEstado().dispatch(await onAssembleStep(encaminhamento, registradas));
  getEstado().dispatch(setLastStep());
}
