import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { espacos, paleta } from './tema';

/** What stands at the foot of a page while the crew searches. */
export function PainelInferior({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={[estilos.painel, { paddingBottom: espacos.pequeno + bottom }]}>{children}</View>;
}

const estilos = StyleSheet.create({
  painel: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: espacos.pequeno,
    paddingTop: espacos.pequeno,
    paddingHorizontal: espacos.pagina,
    backgroundColor: paleta.colors.onSurface,
  },
});
