import { useEffect, useRef, type ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import MapView, { Marker, PROVIDER_GOOGLE } from 'react-native-maps';

import { configuracao } from './configuracao';
import type { Posicao } from './posicao';

/** The part of the world that a map shows, in degrees around its centre. */
export interface Regiao extends Posicao {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface Marcador extends Posicao {
  chave: string;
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

/** A map that stands still under the finger. */
function MapaParado({ regiaoInicial, regiao, marcadores, onPress }: MapaProps) {
  const mapa = useRef<MapView>(null);

  useEffect(() => {
    if (regiao) mapa.current?.animateToRegion(regiao, MOVIMENTO_MS);
  }, [regiao]);

  return (
    <MapView
      ref={mapa}
      provider={PROVIDER_GOOGLE}
      style={StyleSheet.absoluteFill}
      initialRegion={regiaoInicial}
      showsUserLocation
      showsMyLocationButton={false}
      toolbarEnabled={false}
      scrollEnabled={false}
      zoomEnabled={false}
      pitchEnabled={false}
      rotateEnabled={false}
      onPress={onPress}
    >
      {marcadores.map(({ chave, latitude, longitude }) => (
        <Marker key={chave} coordinate={{ latitude, longitude }} onPress={onPress} />
      ))}
    </MapView>
  );
}

/** None without a key in the build: the device's own map would end the app. */
export const MapaDoAparelho: ComponentType<MapaProps> | undefined = configuracao.temMapas
  ? MapaParado
  : undefined;
