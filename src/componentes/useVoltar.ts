import { useNavegacao } from './useNavegacao';

/** The back action: the caller's own, else one screen back. */
export function useVoltar(propria?: () => void): () => void {
  const { voltar } = useNavegacao();
  return propria ?? voltar;
}
