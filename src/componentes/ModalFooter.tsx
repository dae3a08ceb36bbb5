/*
 * Draws a sheet with a back button and a title above its children. It holds no state: the caller
 * decides when it is visible, and `goBack` only tells the caller that the button was pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BotaoIcone } from './Icone';
import { espacos, medidas, opacidades, paleta, raios, tamanhos } from './tema';
import { Texto } from './Texto';
import { useBarraInferior } from './useTeclado';

interface Props {
  titulo: string;
  goBack: () => void;
  children?: ReactNode;
}

/** The frame of a bottom sheet; shown in a `Janela` at the foot of the screen. */
export function ModalFooter({ titulo, goBack, children }: Props) {
  // Added to the sheet's own padding, not to its position: the background reaches the lower edge
  // while the children end above the bar.
  const barra = useBarraInferior();
  return (
    <View style={[estilos.folha, { paddingBottom: espacos.pagina + barra }]}>
      <View style={estilos.topo}>
        <BotaoIcone
          name="arrow-back-ios"
          size={tamanhos.icone.voltar}
          style={estilos.voltar}
          onPress={goBack}
        />
        <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.grande} styleExtra={estilos.titulo}>
          {titulo}
        </Texto>
      </View>
      {children}
    </View>
  );
}

/**
 * The sheet takes the full width up to `larguraJanela` and is centred beyond that. Only the upper
 * corners are round, because the lower edge lies against the foot of the screen.
 */
const estilos = StyleSheet.create({
  folha: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: medidas.larguraJanela,
    maxHeight: '90%',
    paddingTop: espacos.pequeno,
    paddingHorizontal: espacos.pagina,
    borderTopLeftRadius: raios.cartao,
    borderTopRightRadius: raios.cartao,
    backgroundColor: paleta.colors.surface,
  },
  topo: { flexDirection: 'row', alignItems: 'center', minHeight: medidas.toque },
  voltar: { opacity: opacidades.discreto },
  titulo: { flex: 1 },
});
