import { useEffect } from 'react';

import { useAppDispatch } from '@/app/estado/estado';
import { reset, setChegadaLocal, setInicioAtendimentoEncaminhamento } from '@/app/estado/fatias';
import { DateUtils } from '@/app/datas';
import { CardBase } from '@/apresentacao/componentes/CardBase';
import { SurfaceContainer } from '@/apresentacao/componentes/SurfaceContainer';
import type { DeslocamentoAvulso } from '@/domain/entities/deslocamentoAvulso';
import type { Encaminhamento } from '@/domain/entities/encaminhamento';
import { EnumSituacaoPeriodoExecucao } from '@/domain/enums';
import {
  useAplicChegadaLocalAtendimentoEncaminhamento,
  useAplicInicioAtendimentoEncaminhamento,
} from '@/services/dispatch/atendimento';
import { useAplicEncaminhamentos } from '@/services/dispatch/encaminhamentos';
import { useAplicDeslocamentos } from '@/services/execution/deslocamentos';

import { CartaoEncaminhamento, CORES_DO_PRAZO, SEM_VALOR } from './CartaoEncaminhamento';
import { PainelVazio } from './PainelVazio';
import { useAbrirSolicitacao, useRota } from './rotas';
import { useDosEncaminhamentos } from './useDosEncaminhamentos';

function CartaoDeslocamento({ deslocamento }: { deslocamento: DeslocamentoAvulso }) {
  const abrir = useRota('DeslocamentoAvulso');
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
      onPress={abrir && (() => abrir({ deslocamentoAvulsoSelecionado: deslocamento }))}
    />
  );
}

/** Keeps the start and the arrival that the app shares in step with the order in execution. */
function useAtendimento(encaminhamento: Encaminhamento | null | undefined): void {
  const dispatch = useAppDispatch();
  const { recuperarUltimoInicioPorEncaminhamento } = useAplicInicioAtendimentoEncaminhamento();
  const { recuperarUltimaChegadaLocalPorEncaminhamento } = useAplicChegadaLocalAtendimentoEncaminhamento();

  useEffect(() => {
    if (encaminhamento === undefined) return;
    if (!encaminhamento) {
      dispatch(reset());
      return;
    }
    let atual = true;
    const { id } = encaminhamento;
    Promise.all([
      recuperarUltimoInicioPorEncaminhamento(id),
      recuperarUltimaChegadaLocalPorEncaminhamento(id),
    ])
      .catch(() => [null, null] as const)
      .then(([inicio, chegada]) => {
        if (!atual) return;
        dispatch(setInicioAtendimentoEncaminhamento(inicio));
        dispatch(setChegadaLocal(chegada));
      });
    return () => {
      atual = false;
    };
  }, [
    dispatch,
    encaminhamento,
    recuperarUltimoInicioPorEncaminhamento,
    recuperarUltimaChegadaLocalPorEncaminhamento,
  ]);
}

/** What the crew is doing now: a trip of its own, else a work order. */
export function ServicoExecutado() {
  const deslocamento = useDosEncaminhamentos(useAplicDeslocamentos().recuperarAvulsoEmAndamento);
  const encaminhamento = useDosEncaminhamentos(useAplicEncaminhamentos().recuperarEmAndamentoHome);
  const abrir = useAbrirSolicitacao('IniciarSolicitacao');
  useAtendimento(encaminhamento);

  return (
    <SurfaceContainer title="Em execução">
      {deslocamento && <CartaoDeslocamento deslocamento={deslocamento} />}
      {!deslocamento && encaminhamento && (
        <CartaoEncaminhamento
          encaminhamento={encaminhamento}
          onPress={abrir && (() => abrir(encaminhamento))}
        />
      )}
      {!deslocamento && !encaminhamento && (
        <PainelVazio>Nenhuma solicitação em execução no momento.</PainelVazio>
      )}
    </SurfaceContainer>
  );
}
