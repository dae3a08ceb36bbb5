import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useCallback } from 'react';

import { CORES_DA_SITUACAO } from '@/apresentacao/historico/CartaoDoHistorico';
import { CardBase } from '@/componentes/CardBase';
import { Header } from '@/componentes/Header';
import { ListaComQuery } from '@/componentes/ListaComQuery';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { paleta } from '@/componentes/tema';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoEncaminhamento as Situacao } from '@/enums';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';

/** The work orders of which something was printed. */
export function LogsImpressaoPage() {
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const desenhar = useCallback(
    ({ item: { id, situacao, solicitacao } }: { item: Encaminhamento }) => {
      const abrir = async () => {
        try {
          const logs = await getAplicLogsImpressao().recuperarDoEncaminhamento(id);
          navigate('DetalhesLogsImpressao', { logs });
        } catch (falha) {
          mostrarFalha(falha);
        }
      };
      return (
        <CardBase
          status={situacao}
          estilosPorStatus={CORES_DA_SITUACAO}
          descricao={String(solicitacao.codigoProcesso)}
          outrasColunas={[{ descricao: 'Serviço: ', valor: solicitacao.servico?.nome }]}
          colunaDireita={{ descricao: Situacao.descricao[situacao] }}
          onPress={abrir}
        />
      );
    },
    [navigate],
  );
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Logs de impressão" corFundo={paleta.colors.gradient.verde} />
      <ListaComQuery
        transparent
        recuperarLista={(pagina, texto) => getAplicLogsImpressao().recuperarEncaminhamentos(pagina, texto)}
        placeholderSearchbar="Pesquisar"
        renderItem={desenhar}
      />
    </BackgroundPadrao>
  );
}
