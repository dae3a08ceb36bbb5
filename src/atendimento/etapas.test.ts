/*
 * Checks which steps assembleSteps builds for a work order, and how the functions of fluxoEtapas
 * lead through them. A table of cases compares the groups between the trip and the way back as
 * text, and a further test covers what follows the conclusion and the button labels. The remaining
 * tests replay a row of flows from a starting state and look at where the wizard stands and which
 * groups are complete. Since the flow functions answer new states and leave the old ones as they
 * were, the tests can share intermediate states such as noBoletim and naConclusao.
 */
import type { Encaminhamento } from '@/domain/encaminhamento';
import {
  EnumEtapas,
  EnumFluxoEtapas,
  EnumFormaApr,
  EnumInformarAPR,
  EnumSolicitacoesOrigem,
  EnumTipoEtapa,
  nomeDoMembro,
} from '@/enums';
import type { EstadoEtapas, RequestStepGroup } from '@/estado/fatias';

import { assembleSteps } from './etapas';
import { nextStep, reabrirDepois, setActiveStep, setConcludedStep } from './fluxoEtapas';

const { Padrao, PularEtapa, SeguirEtapa, ValidarDoInicio } = EnumFluxoEtapas;

/**
 * A case names only what differs from a plain order; montar fills in the rest with values that ask
 * for no extra step.
 */
interface Caso {
  origem?: keyof typeof EnumSolicitacoesOrigem;
  auxilio?: boolean;
  quedaEnergia?: boolean;
  informarAPR?: EnumInformarAPR;
  codigoBoletim?: number;
  exigeFotografia?: boolean;
  formaApr?: EnumFormaApr;
  lancarMateriaisConclusao?: boolean;
  lancarResultadoBoletim?: boolean;
}

/**
 * The cast lets the order hold just the fields that assembleSteps reads. If assembleSteps comes to
 * read another field, the compiler won't ask for it here, so it has to be added by hand.
 */
const montar = (caso: Caso): RequestStepGroup[] => {
  // The origin Outros has no groups of its own, so the empty case yields nothing but trip,
  // conclusion and way back. A codigoBoletim of 0 stands for a reconnection without a bulletin.
  const { origem = 'Outros', auxilio = false, quedaEnergia = false, codigoBoletim = 0 } = caso;
  const encaminhamento = {
    auxilio,
    solicitacao: {
      origem: EnumSolicitacoesOrigem[origem],
      quedaEnergia,
      complementoSolicitacao: { informarAPR: caso.informarAPR ?? EnumInformarAPR.Nao },
      dadosSolicitacao: { codigoBoletim },
      servico: { exigeFotografia: caso.exigeFotografia ?? false },
    },
  } as Encaminhamento;
  const { formaApr = EnumFormaApr.VincularNumeroApr, lancarMateriaisConclusao = false } = caso;
  return assembleSteps(encaminhamento, {
    parametros: { formaApr, lancarMateriaisConclusao },
    parametrosComerciais: { lancarResultadoBoletim: caso.lancarResultadoBoletim ?? false },
  });
};

/** "Group: Step, Step" for each card between the trip to the site and the way back. */
const emTexto = (grupos: RequestStepGroup[]) =>
  grupos
    .slice(1, -1)
    .map(
      ({ StepType, Steps }) =>
        `${nomeDoMembro(EnumTipoEtapa, StepType)}: ${Steps.map(e => nomeDoMembro(EnumEtapas, e.step)).join(', ')}`,
    );

/**
 * emTexto cuts off only the first and the last group, so the conclusion stays in its result and is
 * appended to the expected groups of each case.
 */
const CONCLUSAO = 'Conclusao: Conclusao';

// The cases come in contrasts: VistoriaUc needs lancarResultadoBoletim before it shows its
// bulletin, Suspensao shows it without the parameter, and auxilio takes the groups away from both.
// PedidoReligacao depends on codigoBoletim instead.
test.each<[Caso, string[]]>([
  [{}, []],
  [{ origem: 'VistoriaUc' }, []],
  [
    { origem: 'VistoriaUc', lancarResultadoBoletim: true },
    ['ConfirmarBoletim: VistoriaUC', 'Detalhamento: Detalhamento'],
  ],
  [{ origem: 'VistoriaUc', lancarResultadoBoletim: true, auxilio: true }, []],
  [
    { origem: 'AfericaoTrocaMedicaoEmLaboratorio', lancarResultadoBoletim: true },
    [
      'ConfirmarBoletim: AfericaoTrocaMedicaoEmLaboratorio',
      'Detalhamento: RetiradaMedidor, NovoMedidor, Lacres',
    ],
  ],
  [
    { origem: 'VistoriaLigacaoNovaAltaTensao', lancarResultadoBoletim: true },
    [
      'ConfirmarBoletim: VistoriaPedidoLigacao',
      'Detalhamento: Detalhamento',
      'VistoriaPedidoLigacaoTransformador: TransformadorServico, TransformadorCorrentePotencial',
    ],
  ],
  [{ origem: 'PedidoLigacaoAltaTensao', lancarResultadoBoletim: true }, []],
  [{ origem: 'Suspensao' }, ['ConfirmarBoletim: Suspensao', 'Detalhamento: Detalhamento']],
  [{ origem: 'Suspensao', auxilio: true }, []],
  [{ origem: 'PedidoReligacao' }, []],
  [
    { origem: 'PedidoReligacao', codigoBoletim: 5, quedaEnergia: true },
    [
      'ConfirmarPDF: Pdf',
      'LancarManobras: Manobras',
      'ConfirmarBoletim: PedidoReligacao',
      'Detalhamento: Detalhamento',
    ],
  ],
  [{ informarAPR: EnumInformarAPR.Opcional, formaApr: EnumFormaApr.AprDigital }, ['AprDigital: Apr']],
  [{ informarAPR: EnumInformarAPR.Obrigatorio }, ['AprNumeroVinculado: Apr']],
])('%j asks for %j before the conclusion', (caso, esperados) => {
  // The whole list is compared, so a wrong order or a group too many fails just like a missing
  // one.
  expect(emTexto(montar(caso))).toEqual([...esperados, CONCLUSAO]);
});

test('photos and materials come after the conclusion, and each step has its button', () => {
  const grupos = montar({ exigeFotografia: true, lancarMateriaisConclusao: true });

  expect(emTexto(grupos)).toEqual([CONCLUSAO, 'Fotos: Fotos', 'LancarMateriais: LancarMateriais']);
  // 'Avançar' is the label that a step gets when none is passed for it, as happens with the
  // materials.
  expect(grupos.flatMap(({ Steps }) => Steps.map(etapa => etapa.buttonText))).toEqual([
    'Deslocar-se',
    'Marcar chegada',
    'Concluir',
    'Adicionar',
    'Avançar',
    'Deslocar-se',
    'Finalizar',
  ]);
});

describe('the way through the steps', () => {
  // This order has six groups with eight steps: two for the trip, then VistoriaUC, Detalhamento,
  // Conclusao and Fotos, and two for the way back. The number of flows in the tests below is
  // counted against this list.
  const inicio: EstadoEtapas = {
    ActiveStep: EnumEtapas.PartidaInicio,
    ActiveTypeStep: EnumTipoEtapa.Deslocamento,
    RequestSteps: montar({ origem: 'VistoriaUc', lancarResultadoBoletim: true, exigeFotografia: true }),
  };
  // setConcludedStep acts only on the skipping and following flows and answers the same state for
  // others, so the remaining flows have to go through nextStep.
  const percorrer = (etapas: EstadoEtapas, ...fluxos: EnumFluxoEtapas[]) =>
    fluxos.reduce(
      (atual, fluxo) =>
        (fluxo === PularEtapa || fluxo === SeguirEtapa ? setConcludedStep : nextStep)(atual, fluxo),
      etapas,
    );
  const ativa = ({ ActiveStep }: EstadoEtapas) => nomeDoMembro(EnumEtapas, ActiveStep);
  // The flag of a group and those of its steps are stored separately. A group counts here only if
  // both agree, so a group that is closed over an open step would be noticed.
  const concluidos = ({ RequestSteps }: EstadoEtapas) =>
    RequestSteps.filter(({ Completed, Steps }) => Completed && Steps.every(e => e.completed)).map(
      ({ StepType }) => nomeDoMembro(EnumTipoEtapa, StepType),
    );
  const noBoletim = percorrer(inicio, Padrao, Padrao);
  // Following completes VistoriaUC and leads to Detalhamento; the plain flow completes that and
  // leads to the conclusion.
  const naConclusao = percorrer(noBoletim, SeguirEtapa, Padrao);

  test('leads from the trip to the way back, and then stands at its beginning', () => {
    expect(ativa(percorrer(inicio, Padrao))).toBe('ChegadaInicio');
    expect(ativa(noBoletim)).toBe('VistoriaUC');
    expect(ativa(naConclusao)).toBe('Conclusao');

    // Four flows complete Conclusao, Fotos, PartidaFinal and ChegadaFinal. No group comes after
    // the last one, so the wizard turns to the first, where all is done, and takes its first step.
    const fim = percorrer(naConclusao, Padrao, Padrao, Padrao, Padrao);
    expect(ativa(fim)).toBe('PartidaInicio');
    expect(concluidos(fim)).toHaveLength(fim.RequestSteps.length);
  });

  test('can skip the bulletin, but not the conclusion', () => {
    const pulada = percorrer(noBoletim, PularEtapa);

    expect(ativa(pulada)).toBe('Conclusao');
    // Skipped steps are marked as completed just like those that were done.
    expect(concluidos(pulada)).toEqual(['Deslocamento', 'ConfirmarBoletim', 'Detalhamento']);
    // Comparing by identity shows that skipping at the conclusion hands back the very same state.
    expect(percorrer(pulada, PularEtapa)).toBe(pulada);
  });

  test('a redone bulletin opens what follows it again; a redone trip opens nothing', () => {
    // setActiveStep only moves the position: the bulletin and Detalhamento are still complete
    // until a flow is applied.
    const refazerBoletim = setActiveStep(naConclusao, EnumEtapas.VistoriaUC, EnumTipoEtapa.ConfirmarBoletim);
    const seguida = percorrer(refazerBoletim, SeguirEtapa);
    expect(ativa(seguida)).toBe('Detalhamento');
    expect(concluidos(seguida)).toEqual(['Deslocamento', 'ConfirmarBoletim']);

    // Its new answer couldn't be stored, and the crew has looked at the trip since.
    const semResposta = setActiveStep(
      reabrirDepois(refazerBoletim),
      EnumEtapas.ChegadaInicio,
      EnumTipoEtapa.Deslocamento,
    );
    // The trip is complete, so nextStep looks for the first open group. reabrirDepois has opened
    // the bulletin itself too, which is why the search ends there and not at Detalhamento.
    expect(ativa(percorrer(semResposta, Padrao))).toBe('VistoriaUC');

    const refazerChegada = setActiveStep(naConclusao, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
    expect(percorrer(refazerChegada, Padrao)).toEqual(naConclusao);
  });

  test('a step that was passed over has to be done once another answer asks for it', () => {
    const doMedidor = montar({ origem: 'AfericaoTrocaMedicaoEmLaboratorio', lancarResultadoBoletim: true });
    const partida = { ...inicio, RequestSteps: doMedidor };
    // The flows complete the trip and the bulletin, then skip from RetiradaMedidor past
    // NovoMedidor and Lacres to the conclusion, and complete that.
    const semNovo = percorrer(partida, Padrao, Padrao, SeguirEtapa, PularEtapa, Padrao);
    expect(ativa(semNovo)).toBe('PartidaFinal');

    const refazer = setActiveStep(semNovo, EnumEtapas.RetiradaMedidor, EnumTipoEtapa.Detalhamento);
    // Following from RetiradaMedidor opens NovoMedidor and Lacres again, and the completed
    // conclusion as well.
    const comNovo = percorrer(refazer, SeguirEtapa);
    const noutraEtapa = setActiveStep(comNovo, EnumEtapas.ChegadaInicio, EnumTipoEtapa.Deslocamento);
    const deVolta = percorrer(noutraEtapa, Padrao);
    expect(ativa(deVolta)).toBe('NovoMedidor');
    // Following completes NovoMedidor and the plain flow completes Lacres, the last step of its
    // group.
    expect(ativa(percorrer(deVolta, SeguirEtapa, Padrao))).toBe('Conclusao');
  });

  test('who redoes a step on the way back goes on with the way back', () => {
    const naVolta = percorrer(naConclusao, Padrao, Padrao, Padrao);
    expect(ativa(naVolta)).toBe('ChegadaFinal');
    const refazerBoletim = setActiveStep(naVolta, EnumEtapas.VistoriaUC, EnumTipoEtapa.ConfirmarBoletim);
    // The way back isn't complete yet, so reopening stops before it and PartidaFinal stays done.
    // After Detalhamento, Conclusao and Fotos are done again, its first open step is therefore
    // ChegadaFinal.
    expect(ativa(percorrer(refazerBoletim, SeguirEtapa, Padrao, Padrao, Padrao))).toBe('ChegadaFinal');
  });

  test('photos taken early are done, and the first open step goes on', () => {
    const fotos = setActiveStep(noBoletim, EnumEtapas.Fotos, EnumTipoEtapa.Fotos);
    // ValidarDoInicio completes the photos where they stand and then searches from the front,
    // instead of going on to the group after them.
    const fotografada = percorrer(fotos, ValidarDoInicio);

    expect(ativa(fotografada)).toBe('VistoriaUC');
    expect(concluidos(fotografada)).toEqual(['Deslocamento', 'Fotos']);
  });
});
