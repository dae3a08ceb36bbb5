import { Children, useRef, useState, type ReactNode } from 'react';
import {
  Animated,
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';

import { Rolavel } from '@/componentes/Rolavel';
import { espacos, medidas, paleta } from '@/componentes/tema';
import { Toque } from '@/componentes/Toque';

const { primary, surface } = paleta.colors;
const PONTO = 10;
const PONTO_ATUAL = 22;

/** The free space around a dot ends halfway to the next one, which would take the press. */
const folgaDo = (indice: number, pontos: number) => ({
  top: espacos.grande,
  bottom: espacos.grande,
  left: indice > 0 ? espacos.mini / 2 : espacos.grande,
  right: indice < pontos - 1 ? espacos.mini / 2 : espacos.grande,
});

/** Pages side by side, one at a time. The dots below follow the finger. */
export function Carousel({ children }: { children: ReactNode }) {
  const paginas = Children.toArray(children);
  const [largura, setLargura] = useState(0);
  const rolagem = useRef<ScrollView>(null);
  const atual = useRef(0);
  const [posicao] = useState(() => new Animated.Value(0));
  const passo = largura + espacos.pequeno;

  /** In a browser, a screen that another one covers has no width. Its pages stay. */
  const medir = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > 0) setLargura(layout.width);
  };
  const aoRolar = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement } = nativeEvent;
    // While the device turns, the pages don't fit yet: where they stand says nothing.
    if (Math.abs(layoutMeasurement.width - passo) > 1) return;
    posicao.setValue(contentOffset.x / passo);
    atual.current = Math.round(contentOffset.x / passo);
  };
  const irPara = (indice: number, animated = true) =>
    rolagem.current?.scrollTo({ x: indice * passo, animated });

  return (
    <View onLayout={medir}>
      {/* The margin between two pages belongs to each of them, and the last one's stands outside the screen. */}
      <Rolavel
        ref={rolagem}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={aoRolar}
        onContentSizeChange={() => irPara(atual.current, false)}
        style={estilos.paginas}
      >
        {paginas.map((pagina, indice) => (
          <View key={indice} style={[estilos.pagina, { width: passo }]}>
            {largura > 0 && pagina}
          </View>
        ))}
      </Rolavel>
      <View style={estilos.pontos}>
        {paginas.map((_, indice) => {
          const perto = { inputRange: [indice - 1, indice, indice + 1], extrapolate: 'clamp' as const };
          const width = posicao.interpolate({ ...perto, outputRange: [PONTO, PONTO_ATUAL, PONTO] });
          const backgroundColor = posicao.interpolate({ ...perto, outputRange: [surface, primary, surface] });
          return (
            <Toque
              key={indice}
              accessibilityRole="button"
              accessibilityLabel={`Página ${indice + 1}`}
              hitSlop={folgaDo(indice, paginas.length)}
              onPress={() => irPara(indice)}
            >
              <Animated.View style={[estilos.ponto, { width, backgroundColor }]} />
            </Toque>
          );
        })}
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  paginas: { minHeight: medidas.carrossel, marginRight: -espacos.pequeno },
  pagina: { flexGrow: 1, paddingRight: espacos.pequeno },
  pontos: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: espacos.mini,
    marginBottom: espacos.pequeno,
  },
  ponto: { height: PONTO, borderRadius: PONTO / 2 },
});
