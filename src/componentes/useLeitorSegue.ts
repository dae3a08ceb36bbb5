import { useEffect, useRef } from 'react';
import type { View } from 'react-native';

import { levarLeitor } from '@/platform/leitorDeTela';

/**
 * For the title of what opens after something else is done: a screen reader goes on there. What is open from the start
 * comes with its page, unless said otherwise.
 */
export function useLeitorSegue(aberto: boolean, vemComAPagina = aberto) {
  const titulo = useRef<View>(null);
  const estavaAberto = useRef(vemComAPagina);
  useEffect(() => {
    if (aberto && !estavaAberto.current && titulo.current) levarLeitor(titulo.current);
    estavaAberto.current = aberto;
  }, [aberto]);
  return titulo;
}
