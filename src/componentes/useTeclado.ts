import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The page gets its height back a moment after the keyboard has gone. */
const ESPERA_DO_TECLADO = 15;

export function useTecladoAberto(): boolean {
  const [aberto, setAberto] = useState(false);
  useEffect(() => {
    let espera: ReturnType<typeof setTimeout>;
    const assinaturas = [
      Keyboard.addListener('keyboardDidShow', () => {
        clearTimeout(espera);
        setAberto(true);
      }),
      Keyboard.addListener('keyboardDidHide', () => {
        espera = setTimeout(() => setAberto(false), ESPERA_DO_TECLADO);
      }),
    ];
    return () => {
      clearTimeout(espera);
      assinaturas.forEach(assinatura => assinatura.remove());
    };
  }, []);
  return aberto;
}

/** The height that the system's bar takes at the foot of the page. The keyboard covers the bar. */
export function useBarraInferior(): number {
  const { bottom } = useSafeAreaInsets();
  return useTecladoAberto() ? 0 : bottom;
}
