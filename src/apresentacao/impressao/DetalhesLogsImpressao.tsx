import type { StackScreenProps } from '@react-navigation/stack';
import { useState } from 'react';

import { reimprimir } from '@/atendimento/reimpressao';
import { DateUtils } from '@/base/datas';
import { CardBase } from '@/componentes/CardBase';
import { Dialogo } from '@/componentes/Dialogo';
import { Header } from '@/componentes/Header';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { paleta } from '@/componentes/tema';
import { Background, BackgroundPadrao } from '@/componentes/vistas';
import type { LogsImpressao } from '@/domain/impressao';
import { EnumTipoLogImpressao } from '@/enums';
import { registrarErro } from '@/platform/relatorioErros';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

/** What was printed of one work order. A press prints it again. */
export function DetalhesLogsImpressao({
  route: { params },
}: StackScreenProps<{ DetalhesLogsImpressao: { logs: LogsImpressao[] } }>) {
  const [imprimindo, setImprimindo] = useState(false);

  const imprimir = async ({ codigoSolicitacao, tipoImpressao }: LogsImpressao) => {
    setImprimindo(true);
    try {
      const existe = await getAplicEncaminhamentos().existe({ where: { id: codigoSolicitacao } });
      if (existe) await reimprimir(tipoImpressao, codigoSolicitacao);
      else Dialogo.abrir({ mensagem: 'Solicitação não encontrada' });
    } catch (falha) {
      registrarErro(falha);
      Dialogo.abrir({ mensagem: 'Falha na comunicação com a impressora' });
    } finally {
      setImprimindo(false);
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
                onPress={() => void imprimir(item)}
              />
            )}
          />
        </Background>
      )}
    </BackgroundPadrao>
  );
}
