/*
 * Puts the three forms of a new connection into one step and shows them behind a decision. The
 * origin of the request settles where that decision is read: from the connection order itself or
 * from the inspection. Each `nome` repeats the name with which the form of that section calls
 * `useSecao`, so the two have to be changed together.
 */
import { EtapaEmSecoes } from '@/atendimento/assistente/EtapaEmSecoes';
import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { SeExecutado } from '@/atendimento/decisao/SeExecutado';
import { oferecerImpressao } from '@/atendimento/impressao';
import { EnumEtapas as Etapa, EnumFluxoEtapas as Fluxo, EnumSolicitacoesOrigem as Origem } from '@/enums';

import { getAplicExecucaoPedidoLigacaoSolicitacao } from './pedidoLigacao';
import { reciboPedidoLigacao } from './recibo';
import { SecaoLigacao } from './SecaoLigacao';
import { SecaoMedidor } from './SecaoMedidor';
import { SecaoRamal } from './SecaoRamal';
import { getAplicVistoriaPedidoLigacaoConclusaoSolicitacao } from './vistoriaLigacao';

/**
 * Requests with these origins have a decision of their own; with any other origin it is the
 * inspection that tells whether the unit was connected.
 */
const PEDIDOS: Origem[] = [Origem.PedidoLigacao, Origem.PedidoLigacaoAltaTensao];

/** An inspection may have connected the unit at once. */
const getLigacaoNaVistoria = () => ({
  ler: async (codigo: number) => ({
    isExecucao: await getAplicVistoriaPedidoLigacaoConclusaoSolicitacao().efetuouLigacao(codigo),
  }),
});

/** A new connection: the unit, its meter and the way to the network. */
export function EtapaPedidoLigacao() {
  const { id, solicitacao } = useIniciarEncaminhamento().encaminhamento;
  const pedida = PEDIDOS.includes(solicitacao.origem);
  const secoes = [
    {
      step: Etapa.Ligacao,
      nome: 'ligacao',
      form: <SecaoLigacao />,
      fechada: 'Informe os dados da ligação.',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Medidor,
      nome: 'medidor',
      form: <SecaoMedidor />,
      fechada: 'Informe os dados do medidor.',
      fluxo: Fluxo.SeguirEtapa,
    },
    {
      step: Etapa.Ramal,
      nome: 'ramal',
      form: <SecaoRamal />,
      fechada: 'Informe os dados do ramal.',
      fluxo: Fluxo.Padrao,
      // The receipt is offered with the last section and takes the id of the `encaminhamento`,
      // while the forms store under the id of the `solicitacao`.
      depois: () => oferecerImpressao('Deseja imprimir o comprovante de aprovação?', reciboPedidoLigacao, id),
    },
  ];
  return (
    <SeExecutado
      getDecisao={pedida ? getAplicExecucaoPedidoLigacaoSolicitacao : getLigacaoNaVistoria}
      cancelado="Não efetuada a ligação na vistoria ou pedido de ligação cancelado."
    >
      <EtapaEmSecoes secoes={secoes} />
    </SeExecutado>
  );
}
