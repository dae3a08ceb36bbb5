import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/**
 * Runs when the crew closes the screen. An error, an update or another text size takes it away, too, but that is no
 * closing.
 */
export function useFechamento(aoFechar: () => void): void {
  const navegacao = useContext(NavigationContext);
  const fechar = useEffectEvent(aoFechar);
  useEffect(() => navegacao?.addListener('beforeRemove', () => fechar()), [navegacao]);
}
