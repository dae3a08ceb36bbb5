/*
 * Shows the searchable history page by page, with the number of requests in the title.
 * ListaComQuery asks lerPagina for each page and draws the orders through desenhar. The title has
 * a query of its own, which knows nothing of the search text, so it keeps the full number during a
 * search.
 */
import { textoInformado } from '@/base/textos';
import { Header } from '@/componentes/Header';
import { ListaComQuery } from '@/componentes/ListaComQuery';
import { paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { BackgroundPadrao } from '@/componentes/vistas';
import type { Encaminhamento } from '@/domain/encaminhamento';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

import { CartaoDoHistorico } from './CartaoDoHistorico';

/**
 * Goes to the query and to the list alike, so both reckon with the same page size.
 */
const POR_PAGINA = 10;

/**
 * The page number is ignored: the next page is found from the last order already read, which is
 * undefined for the first page.
 */
const lerPagina = (_: number, texto: string, ultima?: Encaminhamento) =>
  getAplicEncaminhamentos().recuperarHistoricoSolicitacoes(texto, POR_PAGINA, ultima);

const desenhar = ({ item }: { item: Encaminhamento }) => (
  <CartaoDoHistorico encaminhamento={item} servico={textoInformado(item.solicitacao.servico?.nome)} />
);

/** Every work order that this unit has dealt with. */
export function HistoricoSolicitacoes() {
  const total = useConsulta(() => getAplicEncaminhamentos().recuperarQuantidadeHistoricoSolicitacoes());
  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo={`Histórico de solicitações (${total ?? 0})`}
        corFundo={paleta.colors.gradient.verde}
      />
      <ListaComQuery transparent recuperarLista={lerPagina} tamanho={POR_PAGINA} renderItem={desenhar} />
    </BackgroundPadrao>
  );
}
