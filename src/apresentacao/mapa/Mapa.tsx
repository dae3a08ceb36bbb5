/*
 * Joins the network map to the panels and menus around it. Moving the map sets `vista`, from which
 * the layers are read; their points, the orders and the route's destination become the drawing
 * that `MapaVivo` shows. A tap goes the other way, from the finger to a drawn point and on to its
 * order or element. If another screen asked for a choice, the tap can answer it and close the map.
 * Camera, highlight and route live in the map's context, which the element lists use too.
 */
import { NavigationContext, type StaticScreenProps } from '@react-navigation/native';
import { useCallback, useContext, useMemo, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Dialogo } from '@/componentes/Dialogo';
import { Header } from '@/componentes/Header';
import { MapaVivo } from '@/componentes/mapa/MapaVivo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { paleta } from '@/componentes/tema';
import { useAtual } from '@/componentes/useAtual';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao, type RotaSimples } from '@/componentes/useNavegacao';
import { BackgroundPadrao, estilosComuns } from '@/componentes/vistas';
import { Encaminhamento } from '@/domain/encaminhamento';
import { EnumTipoMarcador } from '@/enums';
import type { Camera, Vista } from '@/platform/mapaDeRede';
import { distanciaGeodesica, type Posicao } from '@/platform/posicao';

import { useAbertura, type LugarDeAbertura } from './abertura';
import { useCamadas } from './camadas';
import { chaveDaOrdem, chaveDe, DESTAQUE, useDesenho } from './desenho';
import { lerFichas, type Ficha } from './fichas';
import { FichasDoMapa } from './FichasDoMapa';
import { useMapa, type ItemDoMapa, type TipoDeItem } from './MapaContext';
import { lerOrdens, type Ordem } from './ordens';
import { PainelDaOrdem } from './PainelDaOrdem';
import { noDedo, sobODedo } from './toque';

type Entrada = [descricao: string, rota: RotaSimples];

const LISTAS: Entrada[] = [
  ['Postes', 'MapaPostes'],
  ['Inst. Transformadoras', 'MapaTransformadora'],
  ['Inst. Seccionadoras', 'MapaSeccionadora'],
  ['Inst. Reguladoras', 'MapaReguladora'],
  ['Inst. Capacitoras', 'MapaCapacitora'],
  ['Consumidores', 'MapaConsumidor'],
];
const MENU: Entrada[] = [
  ['Configurações do mapa', 'MapaConfiguracao'],
  ['Sincronizar mapa', 'MapaDownload'],
];

/** Elements that stand closer together, in metres, are told apart by a menu. */
const MESMO_LUGAR = 4;

const { Postes, Consumidor, Predio } = EnumTipoMarcador;
/**
 * One shared empty list: a new `[]` on each render would look like changed orders to the drawing
 * while the query has no result.
 */
const NENHUMA: Ordem[] = [];

type Parametros = LugarDeAbertura & {
  /** The request to which the way leads. */
  encaminhamentoRota?: number;
  /** The crew is to press a pole, a place or a consumer unit, which is handed to the screen that asked. */
  selecionarPoste?: (id: number) => void;
  /**
   * Takes coordinates and not an id, so a spot where nothing is drawn is a valid answer.
   */
  selecionarPontoEntrega?: (lugar: Posicao) => void;
  selecionarPontoEntregaUc?: (id: number) => void;
};

/** Which elements the crew may press for the screen that asked. */
interface Pedido {
  tipos: TipoDeItem[];
  mensagem: string;
  receber: (id: number) => void;
}

/**
 * A pole request wins if both callbacks are given. The request for a place isn't handled here,
 * because it has no element types to check.
 */
function pedidoDe({ selecionarPoste, selecionarPontoEntregaUc }: Parametros): Pedido | undefined {
  if (selecionarPoste) return { tipos: [Postes], mensagem: 'Selecione um poste', receber: selecionarPoste };
  if (!selecionarPontoEntregaUc) return undefined;
  // A building is accepted as well as a consumer unit, and its own id is handed over.
  return { tipos: [Consumidor, Predio], mensagem: 'Selecione uma UC', receber: selecionarPontoEntregaUc };
}

/** Each entry closes the menu. */
const abrirMenu = (titulo: string, entradas: { descricao: string; acao: () => void }[]) =>
  ModalOptions.abrir({
    titulo,
    itens: entradas.map(({ descricao, acao }) => ({
      descricao,
      acao: () => {
        // Closing comes first: done afterwards, it would also close a menu that the action had
        // just opened.
        ModalOptions.fechar();
        acao();
      },
    })),
  });

/** The utility's network around the crew. */
export function Mapa({ route }: StaticScreenProps<Parametros | undefined>) {
  // The map can be opened without parameters, and then nothing is asked of the crew.
  const parametros = route.params ?? {};
  const { encaminhamentoRota, selecionarPontoEntrega } = parametros;
  const pedido = pedidoDe(parametros);
  useAbertura(parametros);
  const { abrir, voltar } = useNavegacao();
  const tela = useContext(NavigationContext);
  const { bottom } = useSafeAreaInsets();
  const { parametrosMapa, camera, destaque, anotarMeio, ...mapa } = useMapa();
  const [vista, setVista] = useState<Vista>();
  const [fichas, setFichas] = useState<Ficha[]>([]);
  // There is no view until the map first reports one. The points are taken out because taps need
  // them as items; the other layers go straight to the drawing.
  const { pontos, ...linhas } = useCamadas(vista, parametrosMapa);
  const itens = useMemo(() => Object.values(pontos).flat(), [pontos]);
  const ordens = useConsulta(lerOrdens, [Encaminhamento]) ?? NENHUMA;
  const [ordemTocada, setOrdemTocada] = useState<Ordem>();

  // A tapped order takes the place of the request the map was opened for, which becomes the
  // destination again when the panel closes.
  const desenho = useDesenho({
    ...linhas,
    itens,
    ordens,
    destino: ordemTocada?.solicitacao ?? encaminhamentoRota,
  });

  const abrirRotas = (rotas: Entrada[]) =>
    abrirMenu(
      'Menu',
      rotas.map(([descricao, rota]) => ({ descricao, acao: () => abrir(rota) })),
    );
  // The highlight is set at once and the cards follow when they are read. If the reading fails,
  // the crew sees why and the highlight stays.
  const mostrarItem = (item: ItemDoMapa) => {
    mapa.handleDestaque(item);
    lerFichas(item).then(setFichas, mostrarFalha);
  };
  // A wrong kind of element only brings up the message, and the map stays open for another try. A
  // right one is handed over before the map is left.
  const entregar = ({ tipos, mensagem, receber }: Pedido, { tipoMarcador, id }: ItemDoMapa) => {
    if (!tipos.includes(tipoMarcador)) return Dialogo.abrir({ mensagem });
    receber(id);
    voltar();
  };
  const escolherItem = (item: ItemDoMapa) => {
    // A loaded item is at distance 0 from itself and so counts: a neighbour at 3 m makes two and
    // opens the menu, one at 5 m doesn't.
    const juntos = itens.filter(outro => distanciaGeodesica(outro, item) <= MESMO_LUGAR);
    if (juntos.length < 2) return mostrarItem(item);
    abrirMenu(
      'Selecione',
      juntos.map(cada => ({
        descricao: `${EnumTipoMarcador.descricao[cada.tipoMarcador]} - ${cada.descricao}`,
        acao: () => mostrarItem(cada),
      })),
    );
  };
  // Kept behind a reference so that `aoTocar` can stay the same function while each tap still sees
  // the latest items, orders and request.
  const tocar = useAtual((dedo: Camera) => {
    // The second tap of a double tap meets a map that is closing.
    if (tela?.isFocused() === false) return;
    // The requested kinds are tried alone first, so that another element near the finger can't
    // take the tap from them. With no request the list is empty and the tap goes on below.
    const pedidos = itens.filter(({ tipoMarcador }) => pedido?.tipos.includes(tipoMarcador));
    const pedida = noDedo(pedidos, dedo);
    if (pedido && pedida) return entregar(pedido, pedida);

    const ponto = selecionarPontoEntrega ? sobODedo(desenho.pontos, dedo) : noDedo(desenho.pontos, dedo);
    // A tap on nothing matters only to a request for a place, which gets the finger's coordinates
    // without the rest of the camera.
    if (!ponto) {
      if (!selecionarPontoEntrega) return;
      selecionarPontoEntrega({ latitude: dedo.latitude, longitude: dedo.longitude });
      return voltar();
    }
    // A drawn point carries just a key, so its owner is found by building the same key again.
    // Orders are tried first and open their panel instead of cards.
    const ordem = ordens.find(cada => chaveDaOrdem(cada) === ponto.chave);
    if (ordem) return setOrdemTocada(ordem);
    // The highlight is drawn under a key of its own and is taken from the context, as the layers
    // now loaded needn't contain it.
    const item = ponto.chave === DESTAQUE ? destaque : itens.find(cada => chaveDe(cada) === ponto.chave);
    if (item) return pedido ? entregar(pedido, item) : escolherItem(item);
  });
  const aoMover = useCallback(
    async (nova: Vista) => {
      setVista(nova);
      // The view is stored in any case, but the centre is noted only while the map is in front.
      // Comparing with `false` lets it through when there is no navigation context.
      if (tela?.isFocused() !== false) anotarMeio(nova);
    },
    [tela, anotarMeio],
  );
  // `.current` is read at the moment of the tap, not when this callback is made.
  const aoTocar = useCallback(async (dedo: Camera) => tocar.current(dedo), [tocar]);

  return (
    <BackgroundPadrao>
      <Header
        canGoBack
        titulo="Mapa"
        corFundo={paleta.colors.gradient.azul}
        onPressBack={voltar}
        acoes={[
          { descricao: 'Listas', icone: { tipo: 'list' }, acao: () => abrirRotas(LISTAS) },
          { descricao: 'Menu', icone: { tipo: 'more-vert' }, acao: () => abrirRotas(MENU) },
        ]}
      />
      {/* An order's panel leaves room for the system's bar itself. */}
      <View style={[estilosComuns.flex1, { marginBottom: ordemTocada ? 0 : bottom }]}>
        {camera && (
          <MapaVivo
            camera={camera}
            {...desenho}
            tipo={parametrosMapa.tipoMapa}
            aoMover={aoMover}
            aoTocar={aoTocar}
          />
        )}
      </View>
      {ordemTocada && (
        <PainelDaOrdem
          id={ordemTocada.id}
          localizar={() => mapa.trocarPosicao(ordemTocada)}
          tracarRota={() => void mapa.trocarRegiaoDestino(ordemTocada)}
          aoFechar={() => {
            // Clearing the order removes the panel and its destination, but the route lives in the
            // context and has to be cleared separately.
            setOrdemTocada(undefined);
            mapa.limparRota();
          }}
        />
      )}
      <FichasDoMapa fichas={fichas} aoFechar={() => setFichas([])} />
    </BackgroundPadrao>
  );
}
