/*
 * Shows the invoices of the consumer unit in two views: the billing history with its consumption,
 * and the open invoices as reminders. Both take the request from the wizard's context, draw each
 * invoice with Cobranca and offer a receipt through Imprimir. They differ in the list they read,
 * the colour and the receipt they pass on.
 */
import type { ReactNode } from 'react';

import { useIniciarEncaminhamento } from '@/atendimento/assistente/IniciarEncaminhamentoContext';
import { reciboFaturas, reciboReaviso } from '@/atendimento/faturas/recibo';
import { imprimir } from '@/atendimento/impressao';
import { DateUtils } from '@/base/datas';
import { paleta, type Par } from '@/componentes/tema';
import { TextoContainer } from '@/componentes/TextoContainer';
import { useOcupado } from '@/componentes/useOcupado';
import type { FaturaSolicitacao } from '@/domain/faturasSolicitacao';
import { EnumModalidadeTarifa } from '@/enums';
import type { MontarRecibo } from '@/printing/parametrosImpressao';

import { Cartao, Linha, Pagina, SemRegistros, Tabela, Titulo } from './Pagina';

/**
 * Receives the function that builds the receipt, not a finished one; imprimir gets it together
 * with the id of the current referral.
 */
function Imprimir({ titulo, recibo }: { titulo: string; recibo: MontarRecibo }) {
  const { id } = useIniciarEncaminhamento().encaminhamento;
  const [loading, executar] = useOcupado();
  // Running through executar ties the printing to loading, which the button shows while it is
  // busy.
  const acao = () => executar(() => imprimir(recibo, id));
  return (
    <TextoContainer titulo={titulo} icone={{ tipo: 'print' }} acao={{ descricao: titulo, acao, loading }} />
  );
}

interface CobrancaProps {
  /**
   * Only these three fields are needed, so the card serves both the history and the reminders;
   * consumption comes in as children.
   */
  fatura: Pick<FaturaSolicitacao, 'anoMes' | 'vencimento' | 'valorTotal'>;
  cor: Par;
  children?: ReactNode;
}

/**
 * The children stand between the dates and the total. The total is put after R$ as it comes,
 * without rounding or formatting.
 */
function Cobranca({ fatura: { anoMes, vencimento, valorTotal }, cor, children }: CobrancaProps) {
  return (
    <Cartao>
      <Linha>
        <TextoContainer titulo="Competência" descricao={DateUtils.formatDateYearMonth(anoMes)} />
        <TextoContainer titulo="Vencimento" descricao={DateUtils.formatDate(vencimento)} />
      </Linha>
      {children}
      <TextoContainer inverteCores titulo="Valor total" descricao={`R$${valorTotal}`} corFundo={cor} />
    </Cartao>
  );
}

/** The server repeats a month in which nothing else has changed. */
const semRepetidas = (faturas: FaturaSolicitacao[]) =>
  faturas.filter(
    ({ anoMes, kwhReal }, posicao) =>
      faturas.findIndex(outra => +outra.anoMes === +anoMes && outra.kwhReal === kwhReal) === posicao,
  );

/** Off-peak, intermediate and peak: the three posts of the white tariff. */
const linhasDaTarifa = (fatura: FaturaSolicitacao) => [
  ['', 'NP', 'Int', 'FP'],
  ['Lido', fatura.leituraLidaBrancaNp, fatura.leituraLidaBrancaInt, fatura.leituraLidaBrancaFp],
  ['Real', fatura.kwhRealBrancaNp, fatura.kwhRealBrancaInt, fatura.kwhRealBrancaFp],
  ['Faturado', fatura.consumoFatBrancaNp, fatura.consumoFatBrancaInt, fatura.consumoFatBrancaFp],
];

/** What the consumer unit has been billed. */
export function AbaFaturas() {
  // The two lists are independent: faturasAbertas decides whether printing is offered, and faturas
  // fills the history. A unit can have either one without the other.
  const { faturas, faturasAbertas, uc } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  // Without a consumer unit or its billing data this is false, and the tariff section is left out.
  const tarifaBranca = uc?.faturamentoUc?.modalidade === EnumModalidadeTarifa.Branca;
  // The history drops repeats, keeping the first invoice of each month and kwhReal: two of the
  // same month with 120 kWh give one card, while 120 and 130 give two. The tariff tables use the
  // full list, because readings per post may differ where those two fields agree.
  return (
    <Pagina>
      {faturasAbertas.length > 0 && <Imprimir titulo="Imprimir faturas" recibo={reciboFaturas} />}
      {faturas.length > 0 ? (
        <Titulo>Histórico</Titulo>
      ) : (
        <SemRegistros>Não possui histórico de faturas</SemRegistros>
      )}
      {semRepetidas(faturas).map(fatura => (
        <Cobranca key={fatura.id} fatura={fatura} cor={paleta.colors.gradient.azul}>
          <Linha>
            <TextoContainer titulo="kWh Lido" descricao={fatura.leituraLida} />
            <TextoContainer titulo="kWh Real" descricao={fatura.kwhReal} />
            <TextoContainer titulo="kWh Faturado" descricao={fatura.consumoFaturado} />
          </Linha>
        </Cobranca>
      ))}
      {tarifaBranca && <Titulo>Tarifa branca</Titulo>}
      {tarifaBranca &&
        faturas.map(fatura => (
          <Cartao key={fatura.id}>
            <Tabela linhas={linhasDaTarifa(fatura)} />
          </Cartao>
        ))}
    </Pagina>
  );
}

/** The open invoices of a request to cut the supply: what the consumer has been reminded of. */
export function Reavisos() {
  // This is the list of open invoices alone; paid or older ones from faturas do not appear here.
  const { faturasAbertas } = useIniciarEncaminhamento().encaminhamento.solicitacao;
  return (
    <Pagina>
      <Imprimir titulo="Imprimir reavisos" recibo={reciboReaviso} />
      {faturasAbertas.length > 0 ? (
        <Titulo>Reavisos</Titulo>
      ) : (
        <SemRegistros>Não possui nenhum reaviso.</SemRegistros>
      )}
      {faturasAbertas.map(fatura => (
        <Cobranca key={fatura.id} fatura={fatura} cor={paleta.colors.gradient.vermelho} />
      ))}
    </Pagina>
  );
}
