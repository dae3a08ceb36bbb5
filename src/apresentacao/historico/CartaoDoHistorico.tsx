/*
 * Draws one order of the history as a card: its situation chooses the colour and the text on the
 * right, and its request fills the lines. Both history lists use it and pass in the name of the
 * service, which each of them finds in its own way. A press opens the details by the id of the
 * order, not of the request.
 */
import { textoInformado } from '@/base/textos';
import { CardBase } from '@/componentes/CardBase';
import type { ItemListaProps } from '@/componentes/ItemLista';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoEncaminhamento as Situacao } from '@/enums';

const { azul, verde, vermelho } = paleta.colors.gradient;

/**
 * CardBase gets this list along with the order's situacao: an order with Situacao.Recusado, for
 * example, is paired with vermelho. Whoever adds a situation that can reach the history should
 * give it an entry here.
 */
export const CORES_DA_SITUACAO = [
  { status: Situacao.Pendente, cor: azul },
  { status: Situacao.Aceito, cor: verde },
  { status: Situacao.Recusado, cor: vermelho },
  { status: Situacao.DesistenciaNaUM, cor: vermelho },
  { status: Situacao.Concluida, cor: verde },
  { status: Situacao.Cancelada, cor: vermelho },
  { status: Situacao.Resgatada, cor: verde },
];

/**
 * Whatever is not named here as the card's own goes on to CardBase unchanged. It is spread first,
 * so the values that the card sets itself win.
 */
interface Props extends Pick<ItemListaProps, 'icon' | 'isTotalizador'> {
  encaminhamento: Encaminhamento;
  /** How the list calls the requested service. */
  servico: string;
}

/** A work order that the crew has dealt with. A press opens what was done on it. */
export function CartaoDoHistorico({ encaminhamento, servico, ...item }: Props) {
  const { abrir } = useNavegacao();
  const { id, situacao, solicitacao } = encaminhamento;
  const { codigoProcesso, endereco, bairro, descricao, uc } = solicitacao;
  return (
    <CardBase
      {...item}
      status={situacao}
      estilosPorStatus={CORES_DA_SITUACAO}
      descricao={textoInformado(uc?.nomeConsumidor)}
      outrasColunas={[
        { descricao: 'Processo: ', valor: codigoProcesso },
        { descricao: 'Endereço: ', valor: `${textoInformado(endereco)}, ${textoInformado(bairro?.nome)}` },
        { descricao: 'Serviço: ', valor: servico },
        { descricao: 'Descrição: ', valor: textoInformado(descricao) },
      ]}
      colunaDireita={{ descricao: Situacao.descricao[situacao] }}
      onPress={() => abrir('DetalhesHistoricoSolicitacoes', { codigoEncaminhamento: id })}
    />
  );
}
