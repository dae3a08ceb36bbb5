/*
 * Swaps between a floating button and a search bar in a bottom panel. Only the open or closed
 * state lives here; the text belongs to the parent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BotaoBase } from './BotaoBase';
import { PainelInferior } from './PainelInferior';
import { SearchBar } from './SearchBar';
import { espacos } from './tema';

interface Props {
  value: string;
  onChange: (texto: string) => void;
  placeholderSearchBar?: string;
}

/** The floating search button and the bar that it opens. */
export function FABSearchBar({ value, onChange, placeholderSearchBar }: Props) {
  const [aberta, setAberta] = useState(false);
  const { bottom } = useSafeAreaInsets();
  // Serves both opening and closing, and clears the text each time. Otherwise a closed bar could
  // leave the parent filtering by a text that nobody sees.
  const alternar = () => {
    setAberta(!aberta);
    onChange('');
  };
  if (aberta) {
    return (
      <PainelInferior>
        <SearchBar value={value} onChange={onChange} onPress={alternar} placeholder={placeholderSearchBar} />
      </PainelInferior>
    );
  }
  return (
    <View style={[estilos.botao, { marginBottom: bottom }]}>
      <BotaoBase conteudo={{ iconName: 'search' }} onPress={alternar} />
    </View>
  );
}

const estilos = StyleSheet.create({
  botao: { position: 'absolute', right: espacos.pagina, bottom: espacos.pagina },
});
