import { AccessibilityInfo, type View } from 'react-native';

/** A screen reader goes on from here. */
export const levarLeitor = (alvo: View): void => AccessibilityInfo.sendAccessibilityEvent(alvo, 'focus');
