import { ToastAndroid } from 'react-native';

/** The system's own short notice. It needs no answer, and later ones wait for their turn. */
export function mostrarToast(texto: string, longo = false): void {
  ToastAndroid.show(texto, longo ? ToastAndroid.LONG : ToastAndroid.SHORT);
}
