/*
 * Lists the print logs handed over in the route parameters and prints one again when its card is
 * pressed. It does not query the logs, so a reprint adds no card here. While useOcupado reports a
 * running job, a loading view replaces the list and the header offers no way back, so no second
 * card can be pressed meanwhile.
 */
import type { StaticScreenProps } from '@react-navigation/native';

import { avisarFalhaImpressao } from '@/atendimento/impressao';
import { DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { Dialogo } from '@/componentes/Dialogo';
import { Header } from '@/componentes/Header';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { paleta } from '@/componentes/tema';
import { useOcupado } from '@/componentes/useOcupado';
import { Background, BackgroundPadrao } from '@/componentes/vistas';
import type { LogsImpressao } from '@/domain/impressao';
import { EnumTipoLogImpressao } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';
import { recusaDaReimpressao, reimprimir } from '@/visita/reimpressao';

/** What was printed of one work order. A press prints it again. */
export function DetalhesLogsImpressao({ route: { params } }: StaticScreenProps<{ logs: LogsImpressao[] }>) {
  const [imprimindo, executar] = useOcupado();

  const imprimir = async ({ codigoSolicitacao, tipoImpressao }: LogsImpressao) => {
    // A refusal is a message for the crew: it is shown and nothing is printed. The check stands
    // outside the try, so its own failure is not announced as a printing failure.
    const recusa = await recusaDaReimpressao(tipoImpressao, codigoSolicitacao);
    if (recusa) return Dialogo.abrir({ mensagem: recusa });
    try {
      await reimprimir(tipoImpressao, codigoSolicitacao);
    } catch (falha) {
      // The error is recorded and shown but not thrown on, so the job ends normally and the crew
      // can press again.
      registrarErro(falha);
      avisarFalhaImpressao(falha);
    }
  };

  return (
    <BackgroundPadrao>
      <Header
        canGoBack={!imprimindo}
        titulo="Detalhes de Impressão"
        corFundo={paleta.colors.gradient.verde}
      />
      {imprimindo ? (
        <LoadingScreen transparent texto="Imprimindo..." />
      ) : (
        <Background transparent>
          <ListaDeRegistros
            linhas={params.logs}
            renderItem={({ item }) => (
              <CardBase
                descricao={item.processoVisual}
                colunaDireita={{ descricao: DateUtils.formatDateTime(item.dataImpressao) }}
                outrasColunas={[{ descricao: EnumTipoLogImpressao.descricao[item.tipoImpressao] ?? '' }]}
                onPress={() => void executar(() => imprimir(item))}
              />
            )}
          />
        </Background>
      )}
    </BackgroundPadrao>
  );
}
