/*
 * Holds the app back until its fonts are ready, then gives it the Paper theme and the area in
 * which pages are laid out. The theme and the icon setting reach whatever is drawn inside
 * PaperProvider, and AreaLivre stands within it around the children. Touches bubble up to
 * AreaLivre, where notarToque notes them before the button under the finger gets its press, and
 * Toque relies on that order.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_400Regular_Italic } from '@expo-google-fonts/roboto/400Regular_Italic';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import { useFonts } from 'expo-font';
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { PaperProvider } from 'react-native-paper';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Icone } from './Icone';
import { tema } from './tema';
import { notarToque } from './Toque';

const fontes = {
  'Roboto-Regular': Roboto_400Regular,
  'Roboto-Italic': Roboto_400Regular_Italic,
  'Roboto-Medium': Roboto_500Medium,
  'Roboto-Bold': Roboto_700Bold,
  ...MaterialIcons.font,
  ...MaterialCommunityIcons.font,
};

/**
 * Kept outside the component so that Paper gets the same object at each render. Paper draws icons
 * that are given by name through Icone.
 */
const ajustes = { icon: Icone };

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [carregadas, erro] = useFonts(fontes);
  // A font that fails to load doesn't block the app: with an error the children are shown all the
  // same.
  if (!carregadas && !erro) return null;
  return (
    <PaperProvider theme={tema} settings={ajustes}>
      <AreaLivre>{children}</AreaLivre>
    </PaperProvider>
  );
}

/**
 * The page ends where the keyboard begins, so that what stands at its foot stays in view, and lies between the
 * bars that the system shows at the sides of a turned phone.
 */
function AreaLivre({ children }: { children: ReactNode }) {
  const { left, right } = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      onTouchStart={notarToque}
      style={[estilos.area, { paddingLeft: left, paddingRight: right }]}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const estilos = StyleSheet.create({ area: { flex: 1 } });
