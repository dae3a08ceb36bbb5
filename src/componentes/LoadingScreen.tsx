/*
 * Centres a spinner, with an optional text below it, in all the space its parent gives.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { espacos, paleta, tamanhos } from './tema';
import { Texto } from './Texto';

/** Fills its place while the content is on its way. */
export function LoadingScreen({ texto, transparent = false }: { texto?: string; transparent?: boolean }) {
  // The spinner is labelled with `texto`, or with 'Carregando' when there is none, so a screen
  // reader has something to say even where no text is drawn.
  return (
    <View style={[estilos.area, !transparent && estilos.fundo]}>
      <ActivityIndicator
        size="large"
        color={paleta.colors.primary}
        accessibilityLabel={texto ?? 'Carregando'}
      />
      {!!texto && (
        <Texto
          estiloFonte={paleta.fonts.medium}
          tamanhoFonte={tamanhos.fonte.grande}
          styleExtra={estilos.texto}
        >
          {texto}
        </Texto>
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  fundo: { backgroundColor: paleta.colors.background },
  texto: { marginTop: espacos.texto, textAlign: 'center' },
});
