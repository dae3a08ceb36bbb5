import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef, useState, type ComponentProps } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { TOQUE_DUPLO_MS } from '@/platform/toque';

/** In pixels. The taps of a finger in a wet glove don't hit exactly the same place. */
const FOLGA = 32;

/** Quick taps on one spot, and the button that got the first of them. */
let serie: { x: number; y: number; quando: number; toques: number; dono?: object } = {
  x: 0,
  y: 0,
  quando: 0,
  toques: 0,
};

/** Sees every tap of the app, also those that no button answers. */
export function notarToque({ nativeEvent, timeStamp: quando }: GestureResponderEvent): void {
  const { pageX: x, pageY: y } = nativeEvent.changedTouches[0];
  // The device's clock may have been set back meanwhile.
  const logo = Math.abs(quando - serie.quando) < TOQUE_DUPLO_MS;
  const segue = logo && Math.hypot(x - serie.x, y - serie.y) < FOLGA;
  serie = segue ? { ...serie, x, y, quando, toques: serie.toques + 1 } : { x, y, quando, toques: 1 };
}

/** Whether the press was meant for something else that stood in the same place. */
function eraParaOutro(dono: object, { timeStamp }: GestureResponderEvent): boolean {
  if (serie.toques === 1) serie.dono = dono;
  return serie.toques > 1 && serie.dono !== dono && timeStamp - serie.quando < TOQUE_DUPLO_MS;
}

interface Props extends ComponentProps<typeof Pressable> {
  /** A series of taps that began on something else counts here, too, once this has been visible for a moment. */
  atendeSerie?: boolean;
}

/**
 * Everything that can be pressed. A press may show something new in the same place, which then gets the second tap of
 * a double tap: that tap is ignored. So is every press on a screen that is closing.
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
