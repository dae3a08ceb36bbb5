/*
 * A text field with a close button that takes the focus when it appears. The parent holds the text
 * and decides what closing means.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { BotaoIcone } from './Icone';
import { espacos, medidas, paleta, selecao, tamanhos } from './tema';

interface Props {
  value: string;
  onChange: (texto: string) => void;
  /** The close button. */
  onPress: () => void;
  placeholder?: string;
}

export function SearchBar({ value, onChange, onPress, placeholder = 'Pesquisar' }: Props) {
  const entrada = useRef<TextInput>(null);
  // The focus waits for the next frame after mounting. Leaving before then cancels it, and the
  // empty dependencies keep later renders from pulling the focus back.
  useEffect(() => {
    const quadro = requestAnimationFrame(() => entrada.current?.focus());
    return () => cancelAnimationFrame(quadro);
  }, []);
  return (
    <View style={estilos.linha}>
      <TextInput
        ref={entrada}
        accessibilityLabel={placeholder}
        autoCorrect={false}
        placeholder={placeholder}
        placeholderTextColor={paleta.colors.placeholder}
        {...selecao}
        style={estilos.entrada}
        value={value}
        onChangeText={onChange}
      />
      <BotaoIcone name="close" rotulo="Fechar pesquisa" onPress={onPress} />
    </View>
  );
}

/**
 * `minWidth: 0` lets the field shrink in a narrow row instead of pushing the close button out. The
 * lower border marks the field, as the outline is switched off.
 */
const estilos = StyleSheet.create({
  linha: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  entrada: {
    ...paleta.fonts.regular,
    flex: 1,
    minWidth: 0,
    minHeight: medidas.toque,
    borderBottomWidth: espacos.fio,
    borderBottomColor: paleta.colors.formField,
    color: paleta.colors.text,
    fontSize: tamanhos.fonte.media,
    outlineWidth: 0,
  },
});
