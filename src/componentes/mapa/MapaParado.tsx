/*
 * Draws a still map, with the device's own component or, where that is missing, with plain views.
 * The drawn one first measures itself, then projects the region onto that size. Grid, markers,
 * user and scale bar share this one projection, so a distance on the bar holds for the markers
 * too. Positions come out as `left` and `top`, and negative margins in the styles then centre each
 * figure or put its tip on the point.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { paleta } from '@/componentes/tema';
import { Toque } from '@/componentes/Toque';
import { ladoDa } from '@/platform/figuras';
import { MapaDoAparelho, type MapaProps, type Marcador, type Regiao } from '@/platform/mapa';

import { distanciaRedonda, projetar, type Tamanho } from './projecao';

/**
 * The least side of a grid square on the screen. The side is rounded up from here to a distance
 * that reads well.
 */
const MENOR_QUADRO = 56;
const PINO = 32;
const SERVICO = ladoDa('servico');
const PONTO = 18;

/**
 * Gives the positions from 0 up to, but without, `fim` that lie a whole number of steps from
 * `origem`, which may be far outside the view. With origin -130, step 60 and end 200, the
 * remainder -10 becomes 50, and the lines stand at 50, 110 and 170. The second remainder is for
 * positive origins: 130 gives 10, then 70, then 10 again.
 */
const linhas = (origem: number, passo: number, fim: number) => {
  const primeira = ((origem % passo) + passo) % passo;
  return Array.from(
    { length: Math.max(0, Math.ceil((fim - primeira) / passo)) },
    (_, i) => primeira + i * passo,
  );
};

/** A map without pictures of the land: markers where they belong, over squares whose side is written below. */
function MapaDesenhado({ regiaoInicial, regiao, marcadores, usuario, onPress }: MapaProps) {
  // Undefined until the first layout: the projection divides the view's width and height by the
  // region, so nothing is drawn before they are known.
  const [tamanho, setTamanho] = useState<Tamanho>();
  return (
    <Toque
      accessibilityRole={onPress && 'button'}
      accessibilityLabel="Mapa"
      disabled={!onPress}
      onPress={onPress}
      style={estilos.mapa}
      onLayout={({ nativeEvent }) => setTamanho(nativeEvent.layout)}
    >
      {tamanho && <Desenho {...{ tamanho, marcadores, usuario }} regiao={regiao ?? regiaoInicial} />}
    </Toque>
  );
}

const Marca = ({ figura }: Marcador) =>
  figura ? (
    <Image source={require('@/componentes/imagens/mapa/servico_4.png')} style={estilos.servico} />
  ) : (
    <View style={estilos.pino}>
      <MaterialIcons name="place" size={PINO} color={paleta.colors.padroes.vermelho} />
    </View>
  );

type DesenhoProps = Pick<MapaProps, 'marcadores' | 'usuario'> & { regiao: Regiao; tamanho: Tamanho };

function Desenho({ regiao, tamanho, marcadores, usuario }: DesenhoProps) {
  const { naTela, pixelsPorKm } = projetar(regiao, tamanho);
  // At 20 pixels per km, 56 pixels are 2.8 km, which rounds up to 5 km and a side of 100 pixels.
  // At 400 pixels per km, 0.14 km becomes 0.2, written as 200 m.
  const quadro = distanciaRedonda(MENOR_QUADRO / pixelsPorKm);
  const lado = quadro * pixelsPorKm;
  // Counting the lines from a fixed place on earth ties the grid to the land: when the region
  // moves at the same scale, the squares move along with the markers.
  const origem = naTela({ latitude: 0, longitude: 0 });
  return (
    <>
      {linhas(origem.left, lado, tamanho.width).map(left => (
        <View key={`v${left}`} style={[estilos.vertical, { left }]} />
      ))}
      {linhas(origem.top, lado, tamanho.height).map(top => (
        <View key={`h${top}`} style={[estilos.horizontal, { top }]} />
      ))}
      {marcadores.map(marcador => (
        <View key={marcador.chave} style={[estilos.marcador, naTela(marcador)]}>
          <Marca {...marcador} />
        </View>
      ))}
      {usuario && <View style={[estilos.usuario, naTela(usuario)]} />}
      <View style={estilos.escala}>
        <Text style={estilos.distancia}>{quadro < 1 ? `${quadro * 1000} m` : `${quadro} km`}</Text>
        <View style={[estilos.regua, { width: lado }]} />
      </View>
    </>
  );
}

const { background, divider, text, padroes } = paleta.colors;

const estilos = StyleSheet.create({
  mapa: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: background },
  vertical: { position: 'absolute', top: 0, bottom: 0, width: 1, backgroundColor: divider },
  horizontal: { position: 'absolute', left: 0, right: 0, height: 1, backgroundColor: divider },
  marcador: { position: 'absolute' },
  // The tip of the pin stands on the place.
  pino: { marginLeft: -PINO / 2, marginTop: -PINO * 0.92 },
  servico: { width: SERVICO, height: SERVICO, marginLeft: -SERVICO / 2, marginTop: -SERVICO / 2 },
  usuario: {
    position: 'absolute',
    width: PONTO,
    height: PONTO,
    marginLeft: -PONTO / 2,
    marginTop: -PONTO / 2,
    borderRadius: PONTO / 2,
    borderWidth: 3,
    borderColor: text,
    backgroundColor: padroes.azulMapa,
  },
  escala: { position: 'absolute', left: 12, bottom: 8 },
  distancia: { color: text, fontSize: 12, fontFamily: paleta.fonts.regular.fontFamily },
  regua: { height: 5, borderWidth: 1, borderTopWidth: 0, borderColor: text },
});

/**
 * Chosen once at load. A choice made while rendering could change the component type, and React
 * would then mount the map anew.
 */
const Mapa = MapaDoAparelho ?? MapaDesenhado;

/**
 * A map that stands still under the finger: the device's own, where there is one. It goes while another screen lies over
 * it: Android would keep it, and make another at the return.
 */
export const MapaParado = (props: MapaProps) => useIsFocused() && <Mapa {...props} />;
