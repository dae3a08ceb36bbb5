/*
 * Turns a work order and the server's parameters into the ordered groups of steps that the crew
 * goes through, and into a shorter list for the history. Both lists start with the trip and end
 * with the way back; what lies between depends on the order and, for the full list, on the
 * parameters. The order of the groups matters, since the functions that walk through them take the
 * first open group or the one that follows. Each call builds new groups with all steps open.
 */
import type { Encaminhamento } from '@/domain/encaminhamento';
import { temBoletim, type Solicitacao } from '@/domain/solicitacao';
import {
  EnumEtapas as Etapa,
  EnumFormaApr,
  EnumInformarAPR,
  EnumSolicitacoesOrigem as Origem,
  EnumTipoEtapa as Tipo,
} from '@/enums';
import type { RequestStepGroup } from '@/estado/fatias';
import type { ParametrosComerciais } from '@/listas/parametrosComerciais';
import type { ParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';

/** The server's parameters; none until the first synchronisation. */
interface Parametros {
  /**
   * While this is null, an order that needs an APR gets the variant with a linked number, and no
   * materials are asked for.
   */
  parametros: Pick<ParametrosSolicitacoes, 'formaApr' | 'lancarMateriaisConclusao'> | null;
  /**
   * While this is null, the groups of GRUPOS_DO_BOLETIM are left out.
   */
  parametrosComerciais: Pick<ParametrosComerciais, 'lancarResultadoBoletim'> | null;
}

/**
 * Labels belong to steps by position. One that is missing or undefined becomes 'Avançar', so
 * callers can hand on a label that they may not have.
 */
const grupo = (StepType: Tipo, etapas: Etapa[], botoes: (string | undefined)[] = []): RequestStepGroup => ({
  StepType,
  Completed: false,
  Steps: etapas.map((step, i) => ({ step, completed: false, buttonText: botoes[i] ?? 'Avançar' })),
});

/** The groups of the services whose results the crew enters only when the commercial parameter asks for them. */
const GRUPOS_DO_BOLETIM: { [origem in Origem]?: [Tipo, Etapa[]][] } = {
  [Origem.VistoriaUc]: [
    [Tipo.ConfirmarBoletim, [Etapa.VistoriaUC]],
    [Tipo.Detalhamento, [Etapa.Detalhamento]],
  ],
  [Origem.AfericaoTrocaMedicaoEmLaboratorio]: [
    [Tipo.ConfirmarBoletim, [Etapa.AfericaoTrocaMedicaoEmLaboratorio]],
    [Tipo.Detalhamento, [Etapa.RetiradaMedidor, Etapa.NovoMedidor, Etapa.Lacres]],
  ],
  [Origem.MedicaoTensao]: [
    [Tipo.ConfirmarBoletim, [Etapa.MedicaoTensao]],
    [
      Tipo.Detalhamento,
      [Etapa.Vistoria, Etapa.Medicoes, Etapa.Servicos, Etapa.Analise, Etapa.ProvidenciaAdotada],
    ],
  ],
  [Origem.VistoriaPadraoMedicao]: [
    [Tipo.ConfirmarBoletim, [Etapa.VistoriaPadraoMedicao]],
    [Tipo.Detalhamento, [Etapa.Detalhamento]],
  ],
  [Origem.VistoriaLigacaoNova]: [
    [Tipo.ConfirmarBoletim, [Etapa.VistoriaPedidoLigacao]],
    [Tipo.Detalhamento, [Etapa.Detalhamento]],
    [Tipo.PedidoLigacao, [Etapa.Ligacao, Etapa.Medidor, Etapa.Ramal]],
  ],
  [Origem.VistoriaLigacaoNovaAltaTensao]: [
    [Tipo.ConfirmarBoletim, [Etapa.VistoriaPedidoLigacao]],
    [Tipo.Detalhamento, [Etapa.Detalhamento]],
    [
      Tipo.VistoriaPedidoLigacaoTransformador,
      [Etapa.TransformadorServico, Etapa.TransformadorCorrentePotencial],
    ],
  ],
  [Origem.PedidoLigacao]: [
    [Tipo.ConfirmarBoletim, [Etapa.PedidoLigacao]],
    [Tipo.Detalhamento, [Etapa.Ligacao, Etapa.Medidor, Etapa.Ramal]],
  ],
};

/**
 * A function rather than a constant, so that no two lists share the same group object.
 */
const deslocamento = () =>
  grupo(Tipo.Deslocamento, [Etapa.PartidaInicio, Etapa.ChegadaInicio], ['Deslocar-se', 'Marcar chegada']);
const conclusao = () => grupo(Tipo.Conclusao, [Etapa.Conclusao], ['Concluir']);
const saida = () => grupo(Tipo.Saida, [Etapa.PartidaFinal, Etapa.ChegadaFinal], ['Deslocar-se', 'Finalizar']);

/** In the history the crew looks at what it entered. */
const BOTOES_DO_HISTORICO = {
  manobras: 'Informar manobra',
  boletim: 'Informar',
  suspensao: 'Informar suspensão',
  religacao: 'Informar',
};

/** Outages, suspensions and reconnections with a bulletin are reported whatever the parameters say. */
function gruposSempreLancados(solicitacao: Solicitacao, botoes: Partial<typeof BOTOES_DO_HISTORICO> = {}) {
  const { origem, quedaEnergia } = solicitacao;
  const grupos: RequestStepGroup[] = [];
  // An outage is independent of the origin, so its groups can stand before those of a
  // reconnection: with quedaEnergia and a bulletin, PedidoReligacao yields four groups.
  if (quedaEnergia) {
    grupos.push(
      grupo(Tipo.ConfirmarPDF, [Etapa.Pdf], ['Confirmar PDF']),
      grupo(Tipo.LancarManobras, [Etapa.Manobras], [botoes.manobras]),
    );
  }
  // Suspensao and PedidoReligacao have no entry in GRUPOS_DO_BOLETIM. An origin in both places
  // would get ConfirmarBoletim and Detalhamento twice, and as the active group is looked up by its
  // type, the second pair could not be reached.
  if (origem === Origem.Suspensao) {
    grupos.push(
      grupo(Tipo.ConfirmarBoletim, [Etapa.Suspensao], [botoes.boletim]),
      grupo(Tipo.Detalhamento, [Etapa.Detalhamento], [botoes.suspensao]),
    );
  }
  if (origem === Origem.PedidoReligacao && temBoletim(solicitacao)) {
    grupos.push(
      grupo(Tipo.ConfirmarBoletim, [Etapa.PedidoReligacao], [botoes.boletim]),
      grupo(Tipo.Detalhamento, [Etapa.Detalhamento], [botoes.religacao]),
    );
  }
  return grupos;
}

/**
 * An origin without an entry, such as PedidoLigacaoAltaTensao, yields an empty list.
 */
const gruposDoBoletim = (origem: Origem) =>
  (GRUPOS_DO_BOLETIM[origem] ?? []).map(([tipo, etapas]) => grupo(tipo, etapas));

/** What the crew has to go through for a work order, from the trip to the site to the way back. */
export function assembleSteps(
  { auxilio, solicitacao }: Encaminhamento,
  { parametros, parametrosComerciais }: Parametros,
): RequestStepGroup[] {
  const grupos = [deslocamento()];
  // Only an explicit Nao leaves the APR out; Opcional and Obrigatorio both bring the step, and so
  // does an order without complementoSolicitacao.
  if (solicitacao.complementoSolicitacao?.informarAPR !== EnumInformarAPR.Nao) {
    const digital = parametros?.formaApr === EnumFormaApr.AprDigital;
    grupos.push(grupo(digital ? Tipo.AprDigital : Tipo.AprNumeroVinculado, [Etapa.Apr]));
  }
  // An order with auxilio reports no results, but keeps the APR, the conclusion, the photos and
  // the materials.
  if (!auxilio) {
    if (parametrosComerciais?.lancarResultadoBoletim) grupos.push(...gruposDoBoletim(solicitacao.origem));
    grupos.push(...gruposSempreLancados(solicitacao));
  }
  // Skipping runs from group to group until it stands at the conclusion, so each list needs one.
  // What is added after it can't be skipped that way.
  grupos.push(conclusao());
  if (solicitacao.servico?.exigeFotografia) grupos.push(grupo(Tipo.Fotos, [Etapa.Fotos], ['Adicionar']));
  if (parametros?.lancarMateriaisConclusao) grupos.push(grupo(Tipo.LancarMateriais, [Etapa.LancarMateriais]));
  // The way back has to be last: once its final step is completed, the wizard turns to the first
  // group again.
  return [...grupos, saida()];
}

/** The shorter list under which the history shows a work order. */
export const assembleStepsHistorico = ({ solicitacao }: Encaminhamento): RequestStepGroup[] => [
  deslocamento(),
  ...gruposSempreLancados(solicitacao, BOTOES_DO_HISTORICO),
  conclusao(),
  saida(),
];
