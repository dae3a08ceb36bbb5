import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import MapView, { Marker, PROVIDER_GOOGLE } from 'react-native-maps';

import { configuracao } from './configuracao';
import { MapaDesenhado, type MapaProps } from './mapaDesenhado';

const MOVIMENTO_MS = 1000;

function MapaDoAparelho({ regiaoInicial, regiao, marcadores, onPress }: MapaProps) {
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

/** A map that stands still under the finger. Without a key in the build the device's own would end the app. */
export const Mapa = (props: MapaProps) =>
  configuracao.temMapas ? <MapaDoAparelho {...props} /> : <MapaDesenhado {...props} />;
