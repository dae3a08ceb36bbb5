/*
 * Draws a still map around a given place with one marker on it, and leaves what a press does to
 * the caller.
 */
import { StyleSheet, View } from 'react-native';

import { MapaParado } from '@/componentes/mapa/MapaParado';
import { LATITUDE_DELTA, LONGITUDE_DELTA, medidas, raios } from '@/componentes/tema';
import type { Posicao } from '@/platform/posicao';

interface Props {
  lugar: Posicao;
  onPress: () => void;
}

/** Where the request is. */
export function MapaEstatico({ lugar, onPress }: Props) {
  // A quarter of the usual span both ways, so the map shows about a sixteenth of the usual area.
  const regiao = { ...lugar, latitudeDelta: LATITUDE_DELTA / 4, longitudeDelta: LONGITUDE_DELTA / 4 };
  return (
    <View style={estilos.quadro}>
      <MapaParado
        regiaoInicial={regiao}
        marcadores={[{ chave: 'solicitacao', figura: 'servico', ...lugar }]}
        onPress={onPress}
      />
    </View>
  );
}

/**
 * Without the hidden overflow the map would cover the rounded corners.
 */
const estilos = StyleSheet.create({
  quadro: { height: medidas.mapaDaSolicitacao, borderRadius: raios.lista, overflow: 'hidden' },
});
