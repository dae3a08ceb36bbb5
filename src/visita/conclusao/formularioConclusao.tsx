/*
 * Reads a stored conclusion into form values, describes the form's fields, and turns the answers
 * back into what is stored. Parameters, the newest execution, the outage record and an earlier
 * decision flow together in lerConclusao; camposDaConclusao then rules which questions show, which
 * answers are refused and what one answer does to others. recusaDaConclusao is the last check over
 * the whole, and gravarConclusao hands the result on. The list of services is the state that the
 * answers share: some of them add or take out a service that the parameters name, which is why
 * parametros travels along as a hidden field.
 */
import { getAplicManobrasSolicitacaoConclusao } from '@/atendimento/manobras/manobras';
import { confirmarSemInterrupcao } from '@/atendimento/pdf/confirmarSemInterrupcao';
import { getAplicPdfSolicitacao } from '@/atendimento/pdf/pdf';
import { distinct } from '@/base/conversoes';
import { isEmptyOrSpaces } from '@/base/textos';
import {
  SearchFieldCausa,
  SearchFieldMotivoDesligamento,
  SearchFielMotivoCancelamentoCorte,
} from '@/componentes/campos/listas';
import { busca, chave, numero, oculto, opcao, simNao, texto } from '@/componentes/formulario/campos';
import type { Campos } from '@/componentes/formulario/estadoFormulario';
import type { ExecucaoAtendimentoEncaminhamento } from '@/domain/atendimento';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { temBoletim, type Solicitacao } from '@/domain/solicitacao';
import { EnumCondicaoClimatica, EnumSolicitacoesOrigem as Origem } from '@/enums';
import { getAplicParametrosSolicitacoes, type ParametrosSolicitacoes } from '@/listas/parametrosSolicitacoes';
import { DECISOES } from '@/visita/decisoes';

import { conclusaoEm, getAplicExecucaoAtendimentoEncaminhamento, servicosDe } from './execucao';

/**
 * The form keeps no more than this pair of a service; paraLista cuts fuller objects down to it.
 */
export interface Servico {
  id: number;
  nome: string;
}

/**
 * Any of the three services may be absent: trocar and comRespostas then have nothing to add for
 * that answer.
 */
type Parametros = Pick<
  ParametrosSolicitacoes,
  'informarCondicaoClimatica' | 'servEfetCancelamento' | 'servEfetCobraVisita' | 'servEfetContinuidadeObra'
>;

/**
 * The answers while the crew fills them in. executado is the reverse of the stored
 * servicoCancelado, and quedaEnergia is a boolean here where lerConclusao gives 'S' or 'N'.
 */
export interface Conclusao {
  executado: boolean;
  cancelamentoDefinitivo: boolean;
  continuidadeObra: boolean;
  quedaEnergia: boolean;
  cobrarVisitaTecnica: boolean;
  condicaoClimatica: EnumCondicaoClimatica | null;
  codigoMotivoCancelamento: number | null;
  codigoMotivoDesligamento: number | null;
  codigoCausa: number | null;
  /**
   * Starts as false. Once true, the rule of codigoCausa refuses a missing cause whatever the
   * weather field says.
   */
  exigeCausa: boolean;
  observacao: string;
  leitura: string;
  retiradaMedidor: boolean;
  autoReligado: boolean;
  servicos: Servico[];
  parametros: Parametros | null;
}

/** How it is stored. */
export type Registro = Pick<Conclusao, 'executado' | 'exigeCausa' | 'servicos' | 'parametros'> &
  ExecucaoAtendimentoEncaminhamento;

/** No cancellation of these is definitive. */
const SEM_CANCELAMENTO_DEFINITIVO: Origem[] = [
  Origem.AfericaoTrocaDeMedidor,
  Origem.TrocaMedidorAltaTensao,
  Origem.VistoriaPadraoMedicao,
  Origem.VistoriaLigacaoNova,
  Origem.VistoriaLigacaoNovaAltaTensao,
];

/**
 * Sorts an order by its origin in one place, so that the fields, the refusals and the reading
 * agree. A reconnection falls under exactly one of the two religacao flags: with a boletim it has
 * been decided beforehand, without one the form itself asks whether it was executed.
 */
function especieDe(solicitacao: Solicitacao) {
  const { origem } = solicitacao;
  const religacao = origem === Origem.PedidoReligacao;
  const suspensao = origem === Origem.Suspensao;
  const religacaoComBoletim = religacao && temBoletim(solicitacao);
  return {
    suspensao,
    religacaoComBoletim,
    religacaoSemBoletim: religacao && !religacaoComBoletim,
    /** The crew has said in a step of its own whether it executes the service. */
    decidida: religacaoComBoletim || suspensao || origem === Origem.VistoriaUc,
  };
}

/** A service that the server ties to an answer is in the list as long as the answer holds. */
const trocar = (servicos: Servico[], daResposta: Servico | null | undefined, vale: boolean): Servico[] => {
  // Taking the service out first keeps it from being listed twice. With services 5 and 90 and 90
  // tied to the answer, a yes gives 5 and 90, and a no gives 5. If no service is tied, nothing is
  // filtered out.
  const outros = servicos.filter(({ id }) => id !== daResposta?.id);
  return vale && daResposta ? [...outros, paraLista(daResposta)] : outros;
};

/**
 * Copies instead of passing on, so the form's state doesn't share objects with the parameters.
 */
const paraLista = ({ id, nome }: Servico): Servico => ({ id, nome });

type Respostas = Pick<Conclusao, 'executado' | 'continuidadeObra' | 'cobrarVisitaTecnica' | 'parametros'>;

/** The chosen services, and those of the crew's answers. */
export function comRespostas(escolhidos: Servico[], respostas: Respostas): Servico[] {
  const { executado, continuidadeObra, cobrarVisitaTecnica, parametros } = respostas;
  // An answer that doesn't hold leaves false here, and an absent parameter leaves undefined; both
  // become null before distinct gets them. With 5 chosen, the service not executed and 90 tied to
  // the cancellation, distinct is handed 5, null, null and 90.
  const daResposta = [
    continuidadeObra && parametros?.servEfetContinuidadeObra,
    cobrarVisitaTecnica && parametros?.servEfetCobraVisita,
    !executado && parametros?.servEfetCancelamento,
  ];
  return distinct([...escolhidos, ...daResposta.map(servico => servico || null)]).map(paraLista);
}

/**
 * True stands for a refusal, as with isEmptyOrSpaces. Without parameters the weather isn't
 * compulsory. The rule of codigoCausa calls this too.
 */
const faltaClima = (condicaoClimatica: EnumCondicaoClimatica | null, { parametros }: Conclusao) =>
  Boolean(parametros?.informarCondicaoClimatica) && !condicaoClimatica;

/**
 * What depends on the order alone is worked out once, before the fields; what depends on the
 * answers is read from the values that each callback receives. An aoMudar returns just the other
 * fields that have to change with its own.
 */
export function camposDaConclusao({ auxilio, solicitacao }: Encaminhamento): Campos<Conclusao> {
  const { origem, quedaEnergia: interrupcao, complementoSolicitacao } = solicitacao;
  const { suspensao, religacaoComBoletim, religacaoSemBoletim, decidida } = especieDe(solicitacao);
  const programado = origem === Origem.DesligamentoProgramado;
  // Where an earlier step has decided, that step also settles the definitive cancellation, so the
  // form doesn't offer the switch.
  const podeSerDefinitivo = !decidida && !SEM_CANCELAMENTO_DEFINITIVO.includes(origem);

  return {
    executado: chave('Conseguiu executar o serviço ?', {
      inicial: true,
      visivel: () => !decidida,
      // Of the list so far only the visit's service outlives a change of this answer. With 5
      // chosen, 7 tied to the visit and 90 to the cancellation, a no leaves 7 and 90, and a yes
      // after it leaves 7.
      aoMudar: (executado, { servicos, parametros }) => {
        const { servEfetCobraVisita, servEfetCancelamento } = parametros ?? {};
        const daVisita = servicos.filter(({ id }) => id === servEfetCobraVisita?.id);
        // Each answer hides the switch that belongs to the other one, so that switch goes back to
        // false: otherwise a yes that the crew can no longer see would be stored.
        return {
          ...(executado ? { cancelamentoDefinitivo: false } : { continuidadeObra: false }),
          servicos: trocar(daVisita, servEfetCancelamento, !executado),
        };
      },
    }),
    cancelamentoDefinitivo: chave('Cancelamento definitivo ?', {
      visivel: ({ executado }) => !executado && podeSerDefinitivo,
    }),
    continuidadeObra: chave('Continuidade de obra', {
      visivel: ({ executado }) => executado,
      // Unlike the change of executado, this leaves the services that the crew has chosen in the
      // list.
      aoMudar: (continua, { servicos, parametros }) => ({
        servicos: trocar(servicos, parametros?.servEfetContinuidadeObra, continua),
      }),
    }),
    quedaEnergia: simNao('Interrupção de fornecimento', {
      visivel: () => interrupcao,
      // A yes is taken at once. A no has to be confirmed, and without that the field is put back
      // to yes.
      aoMudar: async houve => (houve || (await confirmarSemInterrupcao()) ? {} : { quedaEnergia: true }),
    }),
    cobrarVisitaTecnica: chave('Cobrar visita técnica ?', {
      visivel: () => Boolean(complementoSolicitacao?.cobrarVisitaTecnica),
      aoMudar: (cobra, { servicos, parametros }) => ({
        servicos: trocar(servicos, parametros?.servEfetCobraVisita, cobra),
      }),
    }),
    condicaoClimatica: opcao('Condição climática', EnumCondicaoClimatica, {
      regra: faltaClima,
      erro: 'Insira uma condição climática',
      entradas: ({ parametros }) => ({ required: parametros?.informarCondicaoClimatica }),
    }),
    codigoMotivoCancelamento: busca(SearchFielMotivoCancelamentoCorte, {
      // A cut is a decided kind, so the switch for definitive cancellation is hidden here and its
      // value comes from what lerConclusao has read. recusaDaConclusao asks for the reason under
      // the same two conditions.
      visivel: ({ cancelamentoDefinitivo }) => suspensao && cancelamentoDefinitivo,
    }),
    codigoMotivoDesligamento: busca(SearchFieldMotivoDesligamento, {
      visivel: ({ cancelamentoDefinitivo }) => religacaoComBoletim && cancelamentoDefinitivo,
    }),
    codigoCausa: busca(SearchFieldCausa, {
      // A planned shutdown asks for the cause whatever the crew says of the interruption; other
      // orders need both the order and the answer to speak of one.
      visivel: ({ quedaEnergia }) => programado || (interrupcao && quedaEnergia),
      escondido: 0,
      // The server takes an interruption without a cause: it is pointed out only beside what is refused.
      regra: (causa, conclusao) =>
        !causa && (conclusao.exigeCausa || faltaClima(conclusao.condicaoClimatica, conclusao)),
      erro: 'Insira uma causa.',
    }),
    exigeCausa: oculto(false),
    observacao: texto('Observação', {}, { multiline: true, maxLength: 255 }),
    leitura: numero('Leitura medidor', {
      // The crew that is helped reports it.
      visivel: () => religacaoSemBoletim && !auxilio,
      regra: isEmptyOrSpaces,
      erro: 'Você precisa informar a leitura do medidor.',
    }),
    retiradaMedidor: simNao('Retirada medidor', {
      visivel: () => religacaoSemBoletim || origem === Origem.VistoriaEncerramentoContrato,
    }),
    autoReligado: simNao('Auto-Religado', { visivel: () => religacaoSemBoletim }),
    servicos: oculto<Servico[]>([]),
    parametros: oculto<Parametros | null>(null),
  };
}

/** What has to be there before the crew can conclude. */
export function recusaDaConclusao(solicitacao: Solicitacao, conclusao: Conclusao): string | undefined {
  const { suspensao, religacaoComBoletim } = especieDe(solicitacao);
  const { servicos, cancelamentoDefinitivo, codigoMotivoCancelamento, codigoMotivoDesligamento } = conclusao;
  // Services that came with an answer count too, so a visit without execution passes with the
  // cancellation's service alone. An execution stored without services would be no conclusion at
  // all to conclusaoEm.
  if (!servicos.length) return 'Deve ser adicionado pelo menos 1 serviço executado.';
  if (!cancelamentoDefinitivo) return undefined;
  // A code of 0 counts as no reason, just like null: esquecerResultado writes 0 when a decision
  // changes.
  if (suspensao && !codigoMotivoCancelamento) {
    return 'Você precisa informar o motivo de cancelamento de corte.';
  }
  if (religacaoComBoletim && !codigoMotivoDesligamento) {
    return 'Você precisa informar o motivo de desligamento da UC.';
  }
  return undefined;
}

export const SEM_CAUSA = 'Você precisa informar a causa.';

/** A planned shutdown for which the crew has switched something needs a cause. */
export const exigeCausa = async ({ id, origem }: Solicitacao): Promise<boolean> =>
  origem === Origem.DesligamentoProgramado &&
  getAplicManobrasSolicitacaoConclusao().existeManobrasSolicitacao(id);

/**
 * Whether the service was executed and whether it is cancelled for good: as said here or, until then, as decided before.
 */
async function lerResultado(solicitacao: Solicitacao, conclusao: ExecucaoAtendimentoEncaminhamento | null) {
  // A kind marked with reprovacao has its decision left unread, and then the conclusion alone
  // counts.
  const especie = DECISOES[solicitacao.origem];
  const decisao: { isExecucao: boolean; isCancelamentoDefinitivo?: boolean } | null =
    especie && !especie.reprovacao ? await especie.getAplic().ler(solicitacao.id) : null;
  // For a decided kind the decision prevails even over a conclusion. For the others it only fills
  // in until the crew has concluded.
  if (decisao && (especieDe(solicitacao).decidida || !conclusao)) {
    return {
      executado: decisao.isExecucao,
      cancelamentoDefinitivo: Boolean(decisao.isCancelamentoDefinitivo),
    };
  }
  // With neither a decision nor a conclusion this gives an executed service without definitive
  // cancellation, the form's starting point.
  return {
    executado: !conclusao?.servicoCancelado,
    cancelamentoDefinitivo: Boolean(conclusao?.cancelamentoDefinitivo),
  };
}

/**
 * Looks at the same stored row in two ways. execucao gives its fields even after its services have
 * been cleared, so the observation survives a changed decision; conclusao is null in that case, so
 * the result and the services are worked out anew.
 */
export async function lerConclusao({ id, solicitacao }: Encaminhamento): Promise<Partial<Registro>> {
  const parametros = await getAplicParametrosSolicitacoes().recuperar();
  const execucao =
    await getAplicExecucaoAtendimentoEncaminhamento().recuperarUltimaExecucaoAtendimentoPorEncaminhamento(id);
  const pdf = solicitacao.quedaEnergia ? await getAplicPdfSolicitacao().ler(solicitacao.id) : null;
  // An outage record outranks the execution as a whole: if it has no value of its own, 'S' applies
  // and the execution isn't asked.
  const interrupcao = (pdf ?? execucao)?.quedaEnergia ?? 'S';
  const conclusao = conclusaoEm(execucao);
  const resultado = await lerResultado(solicitacao, conclusao);
  // The later entries win. A stored weather replaces Normal, the result replaces the stored
  // cancellation, and the interruption is settled after both. Where the weather is compulsory it
  // starts undefined, so that the crew has to choose it.
  const lida = {
    condicaoClimatica: parametros?.informarCondicaoClimatica ? undefined : EnumCondicaoClimatica.Normal,
    ...execucao,
    ...resultado,
    quedaEnergia: solicitacao.quedaEnergia ? interrupcao : 'N',
    parametros,
  };
  // The two false values stand before the spread, so they serve only when no execution is stored.
  // After a changed decision a stored charge for the visit therefore still brings its service into
  // the list.
  const servicos = conclusao
    ? (await servicosDe(conclusao)).map(paraLista)
    : comRespostas([], { continuidadeObra: false, cobrarVisitaTecnica: false, ...lida });
  return { ...lida, servicos };
}

/**
 * executado is turned round into servicoCancelado, and parametros is left out of what is saved.
 * The services go separately as bare ids, because they become rows of their own that point to the
 * new execution.
 */
export const gravarConclusao = (codigo: number, registro: Registro): Promise<void> => {
  const { executado, servicos, parametros: _, ...execucao } = registro;
  return getAplicExecucaoAtendimentoEncaminhamento().execucaoAtendimentoEncaminhamento(
    codigo,
    { ...execucao, servicoCancelado: !executado },
    servicos.map(({ id }) => id),
  );
};
