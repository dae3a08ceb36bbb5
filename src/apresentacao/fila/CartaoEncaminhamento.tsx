/*
 * Turns one work order into the props of a CardBase: headline, lines, stripe, colours, spoken
 * marks and actions. Plain helper functions derive the texts from the Solicitacao and the marks
 * and actions from the Encaminhamento, and the component puts their results together on every
 * render. The only state is a timer's, which makes the deadline stripe move on while the order
 * itself stays the same. The crew's choice of headline is read during render, so a new choice
 * shows at the next one.
 */
import { useEffect, useState } from 'react';

import { dataInformada, DateUtils } from '@/base/datas';
import { textoInformado } from '@/base/textos';
import { CardBase } from '@/componentes/CardBase';
import { Dialogo } from '@/componentes/Dialogo';
import type { Coluna, ItemListaProps } from '@/componentes/ItemLista';
import { paleta } from '@/componentes/tema';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { statusValidade, type Solicitacao } from '@/domain/solicitacao';
import { EnumAcaoEncaminhamento, EnumDestaqueSolicitacao, EnumSituacaoPeriodoExecucao } from '@/enums';
import { SolicitacoesHelper } from '@/services/preferenciasFila';

const { error, warn2, onSurface, gradient, padroes } = paleta.colors;

/** The stripe tells how much of the time up to the deadline is left. */
export const CORES_DO_PRAZO = [
  { status: EnumSituacaoPeriodoExecucao.Normal, cor: gradient.verde },
  { status: EnumSituacaoPeriodoExecucao.Proximo, cor: gradient.amarelo },
  { status: EnumSituacaoPeriodoExecucao.Perigo, cor: gradient.laranja },
  { status: EnumSituacaoPeriodoExecucao.PeriodoExcedido, cor: gradient.vermelho },
];

/**
 * Takes the place of a missing text, so that a line keeps its label and the gap can be seen.
 */
export const SEM_VALOR = '***';

/**
 * Without a street the whole address is SEM_VALOR, even if the district or the complement is
 * known. Street ' Rua A ', district 'Centro' and complement 'Casa 2' give 'Rua A, Centro, Casa 2'
 * with comComplemento, and 'Rua A, Centro' without it.
 */
function enderecoDe({ endereco, bairro, uc }: Solicitacao, comComplemento: boolean): string {
  if (!textoInformado(endereco)) return SEM_VALOR;
  const complemento = comComplemento && textoInformado(uc?.complemento);
  return [endereco.trim(), textoInformado(bairro?.nome), ...(complemento ? [complemento] : [])].join(', ');
}

/** The one that the crew chose is the headline, the others are lines. Without a choice, the first is both. */
function destacaveis(solicitacao: Solicitacao, comComplemento: boolean) {
  const { codigoProcessoVisual, codigoUc, uc } = solicitacao;
  // The fallback uses ||, so an empty text counts as missing, just like null.
  const processo = textoInformado(codigoProcessoVisual) || SEM_VALOR;
  const endereco = enderecoDe(solicitacao, comComplemento);
  const consumidor = textoInformado(uc?.nomeConsumidor) || SEM_VALOR;
  // The process has to stay first, because the card falls back to entry 0 for its headline. For
  // code 12 and consumer 'Ana' the second headline is '12 - Ana'. Without a code that headline is
  // SEM_VALOR, while its line still shows the name after 'UC - '.
  return [
    {
      informacao: EnumDestaqueSolicitacao.Processo,
      titulo: processo,
      linha: { descricao: 'Processo: ', valor: processo },
    },
    {
      informacao: EnumDestaqueSolicitacao.UC,
      titulo: codigoUc ? `${codigoUc} - ${consumidor}` : SEM_VALOR,
      linha: { descricao: `${codigoUc || 'UC'} - `, valor: consumidor },
    },
    {
      informacao: EnumDestaqueSolicitacao.Endereco,
      titulo: endereco,
      linha: { descricao: 'Endereço: ', valor: endereco },
    },
  ];
}

/**
 * Code 20 without a service name gives '20 - ***'. The code falls back with ??, so a code of 0 is
 * still shown.
 */
export const servicoDe = ({ codigoServico, servico }: Solicitacao) =>
  `${codigoServico ?? ''} - ${textoInformado(servico?.nome) || SEM_VALOR}`;

function outrasLinhas(solicitacao: Solicitacao): Coluna[] {
  const { descricao, codigoSequencialAgenda } = solicitacao;
  const linhas = [
    { descricao: 'Serviços: ', valor: servicoDe(solicitacao) },
    { descricao: 'Descrição: ', valor: textoInformado(descricao) || SEM_VALOR },
  ];
  // A sequence of 0 counts as none, so the line is left out and never reads '0'.
  if (!codigoSequencialAgenda) return linhas;
  return [...linhas, { descricao: 'Sequência programada: ', valor: String(codigoSequencialAgenda) }];
}

/**
 * The two entries are independent: an order can have both, one or neither, and the error comes
 * first.
 */
function acoesDe({ possuiErroSincronismo, erroSincronismo, acaoEncaminhamento }: Encaminhamento) {
  const verErro = () => Dialogo.abrir({ titulo: 'Erro ao sincronizar!', mensagem: erroSincronismo ?? '' });
  const acoes: NonNullable<ItemListaProps['acoes']> = [];
  if (possuiErroSincronismo) {
    acoes.push({ descricao: 'Visualizar erro', icone: { tipo: 'warning', cor: error }, acao: verErro });
  }
  // Only a mark: there is nothing to do about it.
  if (acaoEncaminhamento !== EnumAcaoEncaminhamento.EncaminhamentoDeSolicitacao) {
    acoes.push({ descricao: 'Resgate', icone: { tipo: 'undo', cor: warn2 } });
  }
  return acoes;
}

/** What the card's colours and icons tell, and nothing else on it says. */
const SINAIS: [string, (encaminhamento: Encaminhamento) => boolean][] = [
  ['Emergencial', ({ solicitacao }) => solicitacao.emergencial],
  ['Interrupção de fornecimento', ({ solicitacao }) => solicitacao.quedaEnergia],
  ['Auxílio a outra equipe', ({ auxilio }) => auxilio],
  ['Erro ao sincronizar', ({ possuiErroSincronismo }) => possuiErroSincronismo],
];

const MINUTO_MS = 60_000;

/** The time runs on while nothing else changes on the screen. */
function useStatusValidade(solicitacao: Solicitacao): EnumSituacaoPeriodoExecucao {
  // The stored value is never read. It is there because React redraws when it changes: a tick that
  // finds the same status leaves the card alone.
  const [, setStatus] = useState(() => statusValidade(solicitacao));
  useEffect(() => {
    // The callback holds on to the solicitacao of its render, so a new one needs a new interval.
    // The cleanup stops the old one, also when the card goes away.
    const relogio = setInterval(() => setStatus(statusValidade(solicitacao)), MINUTO_MS);
    return () => clearInterval(relogio);
  }, [solicitacao]);
  // Worked out again and not taken from the state, which may still hold the status of the previous
  // solicitacao until the next tick.
  return statusValidade(solicitacao);
}

/**
 * The picked props go on to CardBase as they come. They are spread first there, so what the card
 * sets itself wins.
 */
interface Props extends Pick<
  ItemListaProps,
  'onPress' | 'exibirDistancia' | 'distancia' | 'isLocalizacaoCarregada'
> {
  encaminhamento: Encaminhamento;
  /** Adds the consumer unit's complement to the address. */
  comComplemento?: boolean;
}

/** A work order as the home screen shows it. */
export function CartaoEncaminhamento({ encaminhamento, comComplemento = false, ...item }: Props) {
  const { solicitacao, auxilio } = encaminhamento;
  const status = useStatusValidade(solicitacao);
  const informacoes = destacaveis(solicitacao, comComplemento);
  const escolhida = SolicitacoesHelper.getSolicitacoesInformacaoDestaque();
  // When no entry matches the choice this is undefined, and the filter below then drops nothing.
  // With UC chosen, the UC is the headline and the process and the address remain as lines.
  const destacada = informacoes.find(({ informacao }) => informacao === escolhida);
  return (
    <CardBase
      {...item}
      status={status}
      estilosPorStatus={CORES_DO_PRAZO}
      cardColor={solicitacao.emergencial || solicitacao.quedaEnergia ? padroes.laranjaAccent : onSurface}
      icon={auxilio ? 'handshake' : undefined}
      descricao={(destacada ?? informacoes[0]).titulo}
      outrasColunas={[
        ...informacoes.filter(informacao => informacao !== destacada).map(({ linha }) => linha),
        ...outrasLinhas(solicitacao),
      ]}
      sinais={[
        ...SINAIS.filter(([, vale]) => vale(encaminhamento)).map(([sinal]) => sinal),
        `Prazo: ${EnumSituacaoPeriodoExecucao.descricao[status]}`,
      ]}
      colunaDireita={{ descricao: DateUtils.formatDateTime(dataInformada(solicitacao.dataLimite)) }}
      acoes={acoesDe(encaminhamento)}
    />
  );
}
