import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef, type ComponentProps } from 'react';
import { Pressable, type GestureResponderEvent } from 'react-native';

import { TOQUE_DUPLO_MS } from '@/platform/toque';

/** How far apart the taps of one finger in a wet glove fall. */
const FOLGA = 32;

let ultimo: { dono?: object; x: number; y: number; quando: number } = { x: 0, y: 0, quando: 0 };

/** Whether the press was meant for something else that stood in the same place. A mouse doesn't slip. */
function eraParaOutro(dono: object, { nativeEvent, timeStamp: quando }: GestureResponderEvent): boolean {
  const {
    pageX: x,
    pageY: y,
    pointerType = 'touch',
  } = nativeEvent as typeof nativeEvent & { pointerType?: string };
  const repetido =
    pointerType === 'touch' &&
    quando - ultimo.quando < TOQUE_DUPLO_MS &&
    Math.hypot(x - ultimo.x, y - ultimo.y) < FOLGA;
  ultimo = repetido ? { ...ultimo, quando } : { dono, x, y, quando };
  return dono !== ultimo.dono;
}

/** For a toolkit's own rows, as `onTouchEnd` of what holds them. */
export function notarToque({ nativeEvent, timeStamp: quando }: GestureResponderEvent): void {
  const { pageX: x, pageY: y } = nativeEvent.changedTouches[0];
  ultimo = { x, y, quando };
}

/**
 * Everything that can be pressed. What a press opens or uncovers lies where the pressed thing was, and gets the second
 * tap of a double tap: it ignores it. So does what stands on a screen that is left, which can still be pressed while it
 * goes.
 */
export function Toque({ onPress, ...resto }: ComponentProps<typeof Pressable>) {
  const dono = useRef({});
  const tela = useContext(NavigationContext);
  const apertar = (evento: GestureResponderEvent) => {
    if (!eraParaOutro(dono.current, evento) && tela?.isFocused() !== false) onPress?.(evento);
  };
  return <Pressable {...resto} onPress={onPress && apertar} />;
}
