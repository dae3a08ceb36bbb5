/*
 * Draws a track with a knob that follows the finger and reports a percentage once the finger is
 * lifted. While it is dragged, the place is kept here and hides `value`; afterwards `value` counts
 * again, so the parent has to store what it is told or the knob springs back. Screen readers
 * change the value in steps, without dragging.
 */
import { useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';

import { espacos, medidas, opacidades, paleta, raios, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

interface Props {
  label: string;
  /** From 0 to 100. */
  value: number;
  /** Told when the finger is lifted. */
  onChangeValue: (valor: number) => void;
  disabled?: boolean;
}

/**
 * The knob's diameter. Half of it is the margin on either side of the area, and the knob is drawn
 * half its width to the left: at 0 and at 100 its centre meets the track's end.
 */
const BOTAO = 24;
/**
 * One step of a screen reader's action: from 98 up gives 103, held at 100.
 */
const PASSO = 5;

const entre = (valor: number) => Math.min(100, Math.max(0, valor));

/** A percentage to be set with the finger. */
export function Deslizante({ label, value, onChangeValue, disabled = false }: Props) {
  // Starts at 1, not 0, so that nothing is divided by zero before the layout is known.
  const [largura, setLargura] = useState(1);
  // Undefined when no finger is dragging. A plain 0 is a real place, hence `??` below.
  const [arrastado, setArrastado] = useState<number>();
  const mostrado = entre(arrastado ?? value);

  // In an area 200 wide, 50 gives 25; a finger that has strayed to 230 gives 115, held at 100.
  const sob = ({ nativeEvent }: GestureResponderEvent) => entre((nativeEvent.locationX / largura) * 100);
  const arrastar = (evento: GestureResponderEvent) => setArrastado(sob(evento));
  /** To answer true keeps the page still: on Android it would take over a finger that strays up or down. */
  const pegar = (evento: GestureResponderEvent) => {
    arrastar(evento);
    return true;
  };
  const soltar = (evento: GestureResponderEvent) => {
    // The last place is taken from the event itself, so it doesn't hang on the state just cleared.
    setArrastado(undefined);
    onChangeValue(sob(evento));
  };

  return (
    <View style={disabled && estilos.travado}>
      <Texto tamanhoFonte={tamanhos.fonte.media}>{label}</Texto>
      <View
        accessible
        accessibilityRole="adjustable"
        accessibilityLabel={label}
        accessibilityValue={{ min: 0, max: 100, now: Math.round(mostrado) }}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) =>
          onChangeValue(entre(value + (nativeEvent.actionName === 'increment' ? PASSO : -PASSO)))
        }
        style={estilos.area}
        onLayout={({ nativeEvent }) => setLargura(nativeEvent.layout.width)}
        onStartShouldSetResponder={() => !disabled}
        onResponderTerminationRequest={() => false}
        onResponderGrant={pegar}
        onResponderMove={arrastar}
        onResponderRelease={soltar}
        onResponderTerminate={() => setArrastado(undefined)}
      >
        <View style={estilos.trilho}>
          <View style={[estilos.cheio, { width: `${mostrado}%` }]} />
        </View>
        <View style={[estilos.botao, { left: `${mostrado}%` }]} />
      </View>
    </View>
  );
}

const estilos = StyleSheet.create({
  travado: { opacity: opacidades.travado },
  area: { justifyContent: 'center', height: medidas.toque, marginHorizontal: BOTAO / 2 },
  // The finger's place is told within the outer view: the parts inside must not answer to it.
  trilho: {
    height: espacos.minimo,
    borderRadius: raios.mini,
    backgroundColor: paleta.colors.formField,
    pointerEvents: 'none',
  },
  cheio: { height: espacos.minimo, borderRadius: raios.mini, backgroundColor: paleta.colors.primary },
  botao: {
    position: 'absolute',
    width: BOTAO,
    height: BOTAO,
    marginLeft: -BOTAO / 2,
    borderRadius: BOTAO / 2,
    backgroundColor: paleta.colors.primary,
    pointerEvents: 'none',
  },
});
