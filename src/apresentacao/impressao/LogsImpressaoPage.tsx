/*
 * Lists the work orders that have print logs, page by page and filtered by the search text, and
 * opens the logs of the one pressed. The card reads those logs before navigating and passes them
 * as route parameters, so the next screen starts with its data.
 */
import { CORES_DA_SITUACAO } from '@/apresentacao/historico/CartaoDoHistorico';
import { CardBase } from '@/componentes/CardBase';
import { Header } from '@/componentes/Header';
import { ListaComQuery } from '@/componentes/ListaComQuery';
import { paleta } from '@/componentes/tema';
import { useNavegacao } from '@/componentes/useNavegacao';
import { useOcupado } from '@/componentes/useOcupado';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { EnumSituacaoEncaminhamento as Situacao } from '@/enums';
import { getAplicLogsImpressao } from '@/printing/logsImpressao';

function CartaoImpresso({ encaminhamento }: { encaminhamento: Encaminhamento }) {
  const { id, situacao, solicitacao } = encaminhamento;
  const { abrir } = useNavegacao();
  // The busy flag is left out because the card looks the same while its logs are being read.
  const [, executar] = useOcupado();
  // Navigation waits for the logs; if reading them fails, abrir is not called and the list stays.
  const verImpressoes = async () =>
    abrir('DetalhesLogsImpressao', { logs: await getAplicLogsImpressao().recuperarDoEncaminhamento(id) });
  return (
    <CardBase
      status={situacao}
      estilosPorStatus={CORES_DA_SITUACAO}
      descricao={String(solicitacao.codigoProcesso)}
      outrasColunas={[{ descricao: 'Serviço: ', valor: solicitacao.servico?.nome }]}
      colunaDireita={{ descricao: Situacao.descricao[situacao] }}
      onPress={() => void executar(verImpressoes)}
    />
  );
}

/**
 * Kept outside the page so that it is the same function on each render. It returns a component
 * because every row needs hooks of its own.
 */
const desenhar = ({ item }: { item: Encaminhamento }) => <CartaoImpresso encaminhamento={item} />;

/** The work orders of which something was printed. */
export function LogsImpressaoPage() {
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
