import { useEffect, useRef, type RefObject } from 'react';

/** The newest value, for whoever asks later: handles that a form lends to its host must not grow old. */
export function useAtual<T>(valor: T): Readonly<RefObject<T>> {
  const atual = useRef(valor);
  useEffect(() => {
    atual.current = valor;
  });
  return atual;
}
