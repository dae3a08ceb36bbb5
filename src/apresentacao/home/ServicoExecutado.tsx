import { DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { SurfaceContainer } from '@/componentes/SurfaceContainer';
import { useConsulta } from '@/componentes/useConsulta';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoPeriodoExecucao } from '@/enums';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';

import { CartaoEncaminhamento, CORES_DO_PRAZO, SEM_VALOR } from './CartaoEncaminhamento';
import { PainelVazio } from './PainelVazio';
import { useAbrirSolicitacao, useRota } from './rotas';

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
      onPress={abrir && (() => abrir())}
    />
  );
}

/** What the crew is doing now: a trip of its own, else a work order. */
export function ServicoExecutado() {
  const deslocamento = useConsulta(
    () => getAplicDeslocamentos().recuperarAvulsoEmAndamento(),
    [DeslocamentoAvulso],
  );
  const encaminhamento = useConsulta(
    () => getAplicEncaminhamentos().recuperarEmAndamentoHome(),
    [Encaminhamento],
  );
  const abrir = useAbrirSolicitacao('IniciarSolicitacao');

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
