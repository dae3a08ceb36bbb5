import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useCallback } from 'react';

import { CardBase } from '@/componentes/CardBase';
import { Header } from '@/componentes/Header';
import { ListaComQuery } from '@/componentes/ListaComQuery';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { paleta } from '@/componentes/tema';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoEncaminhamento as Situacao } from '@/enums';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';

const { azul, verde, vermelho } = paleta.colors.gradient;

const ESTILOS = [
  { status: Situacao.Pendente, cor: azul },
  { status: Situacao.Aceito, cor: verde },
  { status: Situacao.Recusado, cor: vermelho },
  { status: Situacao.DesistenciaNaUM, cor: vermelho },
  { status: Situacao.Concluida, cor: verde },
  { status: Situacao.Cancelada, cor: vermelho },
  { status: Situacao.Resgatada, cor: verde },
];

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
          estilosPorStatus={ESTILOS}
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
