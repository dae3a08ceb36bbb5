/*
 * Pins its children across the lower edge of the parent, on top of whatever the page shows there.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { espacos, paleta } from './tema';
import { useBarraInferior } from './useTeclado';

/** What stands at the foot of a page while the crew searches. */
export function PainelInferior({ children }: { children: ReactNode }) {
  // Counted as padding, so the panel's colour continues behind the bar while the children stay
  // above it.
  const barra = useBarraInferior();
  return <View style={[estilos.painel, { paddingBottom: espacos.pequeno + barra }]}>{children}</View>;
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
