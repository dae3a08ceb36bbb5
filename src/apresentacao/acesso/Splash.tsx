/*
 * Fills the screen with a centred spinner and hides the status bar; the spinner carries a label
 * for screen readers.
 */
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native';

import { paleta } from '@/componentes/tema';

export function Splash() {
  return (
    <View style={estilos.tela}>
      <StatusBar hidden />
      <ActivityIndicator size="large" color={paleta.colors.primary} accessibilityLabel="Carregando" />
    </View>
  );
}

const estilos = StyleSheet.create({
  tela: { flex: 1, justifyContent: 'center', backgroundColor: paleta.colors.background },
});
