import { useEffect, useRef, useState, type ComponentType } from 'react';
import { PixelRatio, StyleSheet } from 'react-native';
import MapView, { Marker, Polyline, PROVIDER_GOOGLE, type Point, type Region } from 'react-native-maps';

import { configuracao } from './configuracao';
import { ladoDa, type Figura } from './figuras';
import type { Linha, MapaDeRedeProps } from './mapaDeRede';
import type { Posicao } from './posicao';

/** The part of the world that a map shows, in degrees around its centre. */
export interface Regiao extends Posicao {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface Marcador extends Posicao {
  chave: string;
  /** Where an order is; else a plain pin. */
  figura?: 'servico';
}

export interface MapaProps {
  regiaoInicial: Regiao;
  /** Each new one moves the map there. */
  regiao?: Regiao;
  marcadores: readonly Marcador[];
  /** Where the crew is, as far as the app knows. Android's own map finds it out by itself. */
  usuario?: Posicao | null;
  /** Anywhere on the map, its markers included. */
  onPress?: () => void;
}

const MOVIMENTO_MS = 1000;

/** The map shows each dot of a file as one on the screen, so that every density has files of its own. */
const DENSIDADE = Math.min(4, Math.max(1, Math.round(PixelRatio.get())));
/** They lie in the app as they are: Android would enlarge what is bundled, until an update replaces it. */
const imagemDa = (figura: Figura) => ({ uri: `asset:///mapa/${figura}_${DENSIDADE}.png` });
/** The middle of a picture stands on the place. */
const MEIO = { x: 0.5, y: 0.5 };

/** A map that stands still under the finger. */
function MapaParado({ regiaoInicial, regiao, marcadores, onPress }: MapaProps) {
  const mapa = useRef<MapView>(null);
  // Until then the map drops every move.
  const [pronto, setPronto] = useState(false);

  useEffect(() => {
    if (pronto && regiao) mapa.current?.animateToRegion(regiao, MOVIMENTO_MS);
  }, [pronto, regiao]);

  return (
    <MapView
      ref={mapa}
      provider={PROVIDER_GOOGLE}
      style={StyleSheet.absoluteFill}
      initialRegion={regiao ?? regiaoInicial}
      showsUserLocation
      showsMyLocationButton={false}
      toolbarEnabled={false}
      poiClickEnabled={false}
      scrollEnabled={false}
      zoomEnabled={false}
      pitchEnabled={false}
      rotateEnabled={false}
      onMapReady={() => setPronto(true)}
      onPress={onPress}
    >
      {marcadores.map(({ chave, latitude, longitude, figura }) => (
        <Marker
          key={chave}
          coordinate={{ latitude, longitude }}
          {...(figura && { anchor: MEIO, image: imagemDa(figura) })}
          onPress={onPress}
        />
      ))}
    </MapView>
  );
}

const chaveDaLinha = ({ cor, largura, pontos }: Linha) => `${cor} ${largura} ${pontos}`;

const TIPOS = ['standard', 'satellite', 'hybrid', 'terrain'] as const;

/** A map that moves under the finger, with the network over the device's pictures of the land. */
function MapaVivo(props: MapaDeRedeProps) {
  const { camera, tipo, pontos, linhas, zoomMaximo, aoMover, aoTocar } = props;
  const mapa = useRef<MapView>(null);
  const dedo = useRef<Point>(undefined);
  const [pronto, setPronto] = useState(false);
  const [inicial] = useState({ center: camera, zoom: camera.zoom, heading: 0, pitch: 0 });

  useEffect(() => {
    if (pronto) mapa.current?.animateCamera({ center: camera, zoom: camera.zoom });
  }, [pronto, camera]);

  /** Several circuits may run between the same poles. */
  const distintas = new Map(linhas.map(linha => [chaveDaLinha(linha), linha]));

  const avisar = async ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) => {
    const vista = await mapa.current?.getCamera();
    await aoMover({
      sul: latitude - latitudeDelta / 2,
      norte: latitude + latitudeDelta / 2,
      oeste: longitude - longitudeDelta / 2,
      leste: longitude + longitudeDelta / 2,
      zoom: vista?.zoom ?? camera.zoom,
    });
  };

  /** For a marker, the map's own event tells where the marker stands, not where the finger is. */
  const tocar = async () => {
    if (!mapa.current || !dedo.current) return;
    const lugar = await mapa.current.coordinateForPoint(dedo.current);
    const { zoom = camera.zoom } = await mapa.current.getCamera();
    await aoTocar({ ...lugar, zoom });
  };

  return (
    <MapView
      ref={mapa}
      provider={PROVIDER_GOOGLE}
      style={StyleSheet.absoluteFill}
      mapType={TIPOS[tipo]}
      initialCamera={inicial}
      showsUserLocation
      zoomControlEnabled
      maxZoomLevel={zoomMaximo}
      toolbarEnabled={false}
      poiClickEnabled={false}
      moveOnMarkerPress={false}
      onMapReady={() => setPronto(true)}
      onRegionChangeComplete={regiao => void avisar(regiao)}
      onTouchStart={({ nativeEvent: { locationX, locationY } }) => {
        dedo.current = { x: locationX, y: locationY };
      }}
      onPress={() => void tocar()}
    >
      {[...distintas].map(([chave, { pontos: trajeto, cor, largura }]) => (
        <Polyline
          key={chave}
          coordinates={trajeto.map(([latitude, longitude]) => ({ latitude, longitude }))}
          strokeColor={cor}
          strokeWidth={largura}
          geodesic
        />
      ))}
      {pontos.map(({ chave, latitude, longitude, figura }) => (
        <Marker
          key={chave}
          coordinate={{ latitude, longitude }}
          anchor={MEIO}
          image={imagemDa(figura)}
          // Orders lie above all, and small pictures below large ones.
          zIndex={figura === 'servico' ? 100 : ladoDa(figura)}
          tracksViewChanges={false}
        />
      ))}
    </MapView>
  );
}

/** None without a key in the build: the device's own map would end the app. */
export const MapaDoAparelho: ComponentType<MapaProps> | undefined = configuracao.temMapas
  ? MapaParado
  : undefined;

export const MapaVivoDoAparelho: ComponentType<MapaDeRedeProps> | undefined = configuracao.temMapas
  ? MapaVivo
  : undefined;
