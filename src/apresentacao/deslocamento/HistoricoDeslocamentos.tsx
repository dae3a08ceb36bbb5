import { DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { Header } from '@/componentes/Header';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { BackgroundPadrao } from '@/componentes/vistas';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';

const desenhar = ({ item }: { item: DeslocamentoAvulso }) => (
  <CardBase
    hasPadding
    descricao={`Processo: ${item.codigoProcesso ?? ''}`}
    outrasColunas={[
      { descricao: 'Inicio: ', valor: DateUtils.formatDateTime(item.dataInicial) },
      { descricao: 'KM Inicial: ', valor: item.kmInicial },
      { descricao: 'Fim: ', valor: DateUtils.formatDateTime(item.dataFinal) },
      { descricao: 'KM Final: ', valor: item.kmFinal || '' },
      { descricao: 'Tipo de deslocamento: ', valor: item.codigoTipoServico },
      { descricao: 'Descrição: ', valor: item.observacao },
    ]}
  />
);

/** Every drive of the crew that belongs to no work order. */
export function HistoricoDeslocamentos() {
  const deslocamentos = useConsulta(() => getAplicDeslocamentos().recuperar(), [DeslocamentoAvulso], {
    senao: [],
  });
  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo={`Histórico de deslocamentos (${deslocamentos?.length ?? 0})`}
        corFundo={paleta.colors.gradient.verde}
      />
      {deslocamentos ? <ListaDeRegistros linhas={deslocamentos} renderItem={desenhar} /> : <LoadingScreen />}
    </BackgroundPadrao>
  );
}
