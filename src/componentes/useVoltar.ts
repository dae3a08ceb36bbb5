import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** The back action: the caller's own, else one screen back. */
export function useVoltar(propria?: () => void): () => void {
  const navegacao = useContext(NavigationContext);
  return propria ?? (() => navegacao?.goBack());
}
