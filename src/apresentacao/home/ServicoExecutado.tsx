/*
 * Shows the work in progress as one card, or a note when there is none. Two independent queries
 * look for an open trip and for an order under way, and the trip wins if both give a result. Each
 * card leads to the screen where that work goes on. The trip's card is drawn here, the order's is
 * the one that the queue uses.
 */
import { CartaoEncaminhamento, CORES_DO_PRAZO, SEM_VALOR } from '@/apresentacao/fila/CartaoEncaminhamento';
import { PainelVazio } from '@/apresentacao/fila/PainelVazio';
import { DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoPeriodoExecucao } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';

/**
 * Draws an open trip in the layout of an order. The status is fixed, since it serves just to pick
 * the colour from CORES_DO_PRAZO.
 */
function CartaoDeslocamento({ deslocamento }: { deslocamento: DeslocamentoAvulso }) {
  const { abrir } = useNavegacao();
  // The end may still be open: an empty date text and a kmFinal of null or 0 show SEM_VALOR, while
  // 120 shows "120 Km". codigoProcesso falls back on null or undefined alone, so an empty text
  // would stay.
  const { codigoProcesso, dataInicial, dataFinal, kmInicial, kmFinal } = deslocamento;
  return (
    <CardBase
      status={EnumSituacaoPeriodoExecucao.PeriodoExcedido}
      estilosPorStatus={CORES_DO_PRAZO}
      descricao="Deslocamento Avulso"
      outrasColunas={[
        { descricao: 'Processo: ', valor: codigoProcesso ?? SEM_VALOR },
        { descricao: 'Inicio: ', valor: DateUtils.formatDateTime(dataInicial) || SEM_VALOR },
        { descricao: 'Fim: ', valor: DateUtils.formatDateTime(dataFinal) || SEM_VALOR },
        { descricao: 'Km inicial: ', valor: `${kmInicial} Km` },
        { descricao: 'Km final: ', valor: kmFinal ? `${kmFinal} Km` : SEM_VALOR },
      ]}
      onPress={() => abrir('DeslocamentoAvulso')}
    />
  );
}

/** What the crew is doing now: a trip of its own, else a work order. */
export function ServicoExecutado() {
  // Both queries run whatever the other finds, as hooks may not depend on a condition. Which
  // result counts is decided when drawing.
  const deslocamento = useConsulta(
    () => getAplicDeslocamentos().recuperarAvulsoEmAndamento(),
    [DeslocamentoAvulso],
  );
  const encaminhamento = useConsulta(
    () => getAplicEncaminhamentos().recuperarEmAndamentoHome(),
    [Encaminhamento],
  );
  const { abrir } = useNavegacao();

  // The three conditions exclude each other, so exactly one child appears. A result that is
  // undefined counts as no work, and the note shows.
  return (
    <SurfaceContainer title="Em execução">
      {deslocamento && <CartaoDeslocamento deslocamento={deslocamento} />}
      {!deslocamento && encaminhamento && (
        <CartaoEncaminhamento
          encaminhamento={encaminhamento}
          onPress={() =>
            abrir('DetalhesSolicitacaoStack', {
              screen: 'IniciarSolicitacao',
              codigoEncaminhamento: encaminhamento.id,
            })
          }
        />
      )}
      {!deslocamento && !encaminhamento && (
        <PainelVazio>Nenhuma solicitação em execução no momento.</PainelVazio>
      )}
    </SurfaceContainer>
  );
}
