/*
 * Lists the recorded drives that belong to no work order, one card each, with their number in the
 * title. The query hands its records to the list, which draws each through desenhar, and that
 * takes its texts from linhasDe. A loading screen stands in until the query has a result.
 */
import { StyleSheet } from 'react-native';

import { DateUtils } from '@/base/datas';
import { Header } from '@/componentes/Header';
import { ListaDeRegistros } from '@/componentes/ListaDeRegistros';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { espacos, paleta } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';
import { Background, BackgroundPadrao, BackgroundSurface, ViewLinha } from '@/componentes/vistas';
import { DeslocamentoAvulso } from '@/domain/deslocamentoAvulso';
import { getAplicDeslocamentos } from '@/services/equipe/deslocamentos';

/**
 * Each inner array is one line of the card: a text on the left and, for some, a second on the
 * right. The `||` leaves the final reading blank for 0 as well as for a missing value, where `??`
 * would print the 0.
 */
const linhasDe = (deslocamento: DeslocamentoAvulso): string[][] => [
  [`Processo: ${deslocamento.codigoProcesso ?? ''}`],
  [`Inicio: ${DateUtils.formatDateTime(deslocamento.dataInicial)}`, `KM Inicial: ${deslocamento.kmInicial}`],
  [`Fim: ${DateUtils.formatDateTime(deslocamento.dataFinal)}`, `KM Final: ${deslocamento.kmFinal || ''}`],
  [`Tipo de deslocamento: ${deslocamento.codigoTipoServico}`],
  [`Descrição: ${deslocamento.observacao}`],
];

/**
 * The left text can serve as key because each line of a card begins with a different label.
 */
const desenhar = ({ item }: { item: DeslocamentoAvulso }) => (
  <BackgroundSurface>
    {linhasDe(item).map(([esquerda, direita]) => (
      <ViewLinha key={esquerda} style={estilos.linha}>
        <Texto styleExtra={estilos.esquerda}>{esquerda}</Texto>
        {direita && <Texto>{direita}</Texto>}
      </ViewLinha>
    ))}
  </BackgroundSurface>
);

/** Every drive of the crew that belongs to no work order. */
export function HistoricoDeslocamentos() {
  // An empty array is truthy, so a crew without drives gets an empty list and not an endless
  // loading screen.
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
      {deslocamentos ? (
        <Background transparent style={estilos.lista}>
          <ListaDeRegistros linhas={deslocamentos} renderItem={desenhar} />
        </Background>
      ) : (
        <LoadingScreen />
      )}
    </BackgroundPadrao>
  );
}

const estilos = StyleSheet.create({
  lista: { paddingTop: espacos.pagina },
  linha: { gap: espacos.pequeno },
  esquerda: { flex: 1 },
});
