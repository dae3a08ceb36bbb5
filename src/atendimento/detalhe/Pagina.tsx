/*
 * Lays out a details tab: Pagina stacks its children in a scrolling column, and Linha sets some of
 * them side by side.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { espacos } from '@/componentes/tema';
import { FooterView } from '@/componentes/vistas';

/** The scrolling body of a tab. */
export function Pagina({ children }: { children: ReactNode }) {
  // FooterView is inside the scrolled content, so it comes after the last box and moves with it.
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={estilos.pagina}>
      {children}
      <FooterView />
    </ScrollView>
  );
}

/** Boxes side by side. */
export function Linha({ children }: { children: ReactNode }) {
  return <View style={estilos.linha}>{children}</View>;
}

const estilos = StyleSheet.create({
  pagina: { gap: espacos.pequeno, paddingHorizontal: espacos.pagina },
  linha: { flexDirection: 'row', gap: espacos.pequeno },
});
