/*
 * Small building blocks for screens: a spaced container, a section heading, a box for information
 * texts and a loading indicator. They keep no state and take sizes and colours from the theme.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { espacos, ITALICO, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { vista } from './vistas';

export const InputContainer = vista({ marginBottom: espacos.pequeno });

/**
 * The title takes the width it needs and the line fills the rest of the row. A title too long for
 * the row shrinks and wraps.
 */
export function SeparadorSessao({ title }: { title: string }) {
  return (
    <View style={estilos.separador}>
      <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.media} styleExtra={estilos.titulo}>
        {title}
      </Texto>
      <View style={estilos.linha} />
    </View>
  );
}

export function TextoInformacao({ texto }: { texto: string }) {
  return (
    <View style={estilos.informacao}>
      <Texto estiloFonte={ITALICO} styleExtra={estilos.centrado}>
        {texto}
      </Texto>
    </View>
  );
}

/**
 * The label gives screen readers words for a spinner that has no text.
 */
export function Loading() {
  return (
    <View style={estilos.loading}>
      <ActivityIndicator accessibilityLabel="Carregando" size="large" color={paleta.colors.primary} />
    </View>
  );
}

/**
 * `flexShrink` on the title goes with `flex` on the line: without it a long title would run out of
 * the row.
 */
const estilos = StyleSheet.create({
  separador: { flexDirection: 'row', alignItems: 'center', marginVertical: espacos.grande },
  titulo: { flexShrink: 1, marginRight: espacos.pequeno },
  linha: {
    flex: 1,
    height: espacos.regra,
    marginTop: espacos.minimo,
    backgroundColor: paleta.colors.padroes.cinza,
  },
  informacao: {
    alignItems: 'center',
    paddingHorizontal: espacos.medio,
    paddingVertical: espacos.bloco,
    borderRadius: raios.caixa,
    backgroundColor: paleta.colors.onSurface,
  },
  centrado: { textAlign: 'center' },
  loading: { flex: 1, alignItems: 'center', paddingVertical: espacos.pequeno },
});
