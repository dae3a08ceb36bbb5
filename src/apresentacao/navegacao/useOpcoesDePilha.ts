import type { StackNavigationOptions } from '@react-navigation/stack';

import { useMovimentoReduzido } from '@/componentes/useMovimentoReduzido';

/** What all stacks have in common: screens bring their own headers. */
export function useOpcoesDePilha(): StackNavigationOptions {
  const semMovimento = useMovimentoReduzido();
  return {
    headerShown: false,
    animation: semMovimento ? 'none' : undefined,
    // In the browser a card grows with its content unless it is told to flex.
    cardStyle: { flex: 1 },
  };
}
