/*
 * Shows the pending orders as markers on a map around the device. The markers come from a query
 * that converts the projected coordinates of each order to latitude and longitude, while the
 * position is asked for once on opening and then sets the camera. Neither waits for the other.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { avisarSemPosicao } from '@/componentes/avisarSemPosicao';
import { Header } from '@/componentes/Header';
import { MapaVivo } from '@/componentes/mapa/MapaVivo';
import { OPCOES_GPS, paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { BackgroundPadrao, estilosComuns } from '@/componentes/vistas';
import { EnumTipoMapa } from '@/enums';
import { getAplicParametrosGps } from '@/listas/parametrosGps';
import { Gps } from '@/map/gps';
import { posicaoAtual } from '@/platform/localizacao';
import type { Camera, Ponto } from '@/platform/mapaDeRede';
import { getAplicEncaminhamentos } from '@/services/encaminhamentos/encaminhamentos';

const ZOOM = 12;
const SEM_POSICAO: Camera = { latitude: 0, longitude: 0, zoom: ZOOM };
/** No place of the country lies this far from the equator on its northern side. */
const MAIOR_NORTE = 5_000_000;

const ignorar = async () => undefined;

async function lerMarcadores(): Promise<Ponto[]> {
  // Without a zone no coordinate can be converted, so the 0 leads to an empty list further down.
  const { zonaDatum = 0 } = (await getAplicParametrosGps().recuperar()) ?? {};
  const pendentes = await getAplicEncaminhamentos().recuperarEncaminhamentosPendentes();
  // flatMap lets an order without usable coordinates return an empty list and so vanish. A
  // coordinate of 0 counts as missing.
  return pendentes.flatMap(({ solicitacao: { codigoProcessoVisual, equipamentos } }) => {
    const { coordenadaX: x, coordenadaY: y } = equipamentos ?? {};
    if (!zonaDatum || !x || !y) return [];
    // ToLatLon leaves its result in the fields of the object, so each order gets its own. A y of
    // 7,400,000 is taken as southern, one of 300,000 as northern.
    const gps = new Gps();
    gps.ToLatLon(x, y, zonaDatum, y < MAIOR_NORTE ? Gps.Hemisphere.Northern : Gps.Hemisphere.Southern);
    const { Latitude: latitude, Longitude: longitude } = gps;
    return { chave: codigoProcessoVisual, latitude, longitude, figura: 'servico' };
  });
}

/** Where the orders wait that the crew hasn't begun. */
export function MapaSolicitacao() {
  const { voltar } = useNavegacao();
  const { bottom } = useSafeAreaInsets();
  // The start value is compared by identity below: as long as the camera is this very object, no
  // user is drawn at 0, 0.
  const [camera, setCamera] = useState(SEM_POSICAO);
  const marcadores = useConsulta(lerMarcadores, [], { senao: [] });
  useEffect(() => {
    // Keeps the warning about a missing position from popping up after the crew has left the
    // screen.
    let aberto = true;
    posicaoAtual(OPCOES_GPS).then(
      posicao => setCamera({ ...posicao, zoom: ZOOM }),
      falha => aberto && avisarSemPosicao(falha),
    );
    return () => {
      aberto = false;
    };
  }, []);
  return (
    <BackgroundPadrao>
      <Header canGoBack titulo="Mapa" corFundo={paleta.colors.gradient.azul} onPressBack={voltar} />
      <View style={[estilosComuns.flex1, { marginBottom: bottom }]}>
        <MapaVivo
          camera={camera}
          pontos={marcadores ?? []}
          linhas={[]}
          usuario={camera === SEM_POSICAO ? undefined : camera}
          tipo={EnumTipoMapa.Normal}
          zoomMaximo={20}
          aoMover={ignorar}
          aoTocar={ignorar}
        />
      </View>
    </BackgroundPadrao>
  );
}
