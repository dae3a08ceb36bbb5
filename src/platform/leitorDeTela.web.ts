/*
 * Moves the browser's focus to the element without scrolling the page.
 */
import type { View } from 'react-native';

export const levarLeitor = (alvo: View): void =>
  (alvo as unknown as HTMLElement).focus({ preventScroll: true });
