import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef, useState, type ComponentProps } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { TOQUE_DUPLO_MS } from '@/platform/toque';

/** How far apart the taps of one finger in a wet glove fall. */
const FOLGA = 32;

/** Taps that follow each other on one spot, and what the first of them has pressed. */
let serie: { x: number; y: number; quando: number; toques: number; dono?: object } = {
  x: 0,
  y: 0,
  quando: 0,
  toques: 0,
};

/** Sees every tap of the app, also those that no button answers. */
export function notarToque({ nativeEvent, timeStamp: quando }: GestureResponderEvent): void {
  const { pageX: x, pageY: y } = nativeEvent.changedTouches[0];
  const segue = quando - serie.quando < TOQUE_DUPLO_MS && Math.hypot(x - serie.x, y - serie.y) < FOLGA;
  serie = segue ? { ...serie, x, y, quando, toques: serie.toques + 1 } : { x, y, quando, toques: 1 };
}

/** Whether the press was meant for something else that stood in the same place. */
function eraParaOutro(dono: object, { timeStamp }: GestureResponderEvent): boolean {
  if (serie.toques === 1) serie.dono = dono;
  return serie.toques > 1 && serie.dono !== dono && timeStamp - serie.quando < TOQUE_DUPLO_MS;
}

interface Props extends ComponentProps<typeof Pressable> {
  /** A finger that goes on tapping means this, too, once it has been there for a moment. */
  atendeSerie?: boolean;
}

/**
 * Everything that can be pressed. What a press opens or uncovers lies where the pressed thing was, and gets the second
 * tap of a double tap: it ignores it. So does what stands on a screen that is left, which can still be pressed while it
 * goes.
 */
export function Toque({ onPress, atendeSerie = false, ...resto }: Props) {
  const dono = useRef({});
  const [surgiu] = useState(() => performance.now());
  const tela = useContext(NavigationContext);
  const apertar = (evento: GestureResponderEvent) => {
    const insiste = atendeSerie && performance.now() - surgiu >= TOQUE_DUPLO_MS;
    if ((insiste || !eraParaOutro(dono.current, evento)) && tela?.isFocused() !== false) onPress?.(evento);
  };
  return <Pressable {...resto} onPress={onPress && apertar} />;
}
