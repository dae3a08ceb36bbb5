import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { espacos, medidas, paleta, raios } from './tema';

const { background, surface, divider } = paleta.colors;

/** Containers with a fixed look; a `style` of the caller is laid over it. */
export const vista = (look: ViewStyle) =>
  function Vista({ style, ...resto }: ViewProps) {
    return <View style={[look, style]} {...resto} />;
  };

export const ViewLinha = vista({ flexDirection: 'row' });
export const ViewCentralizada = vista({ alignItems: 'center', justifyContent: 'center' });
/** Lets the last row of a page scroll clear of the floating buttons. */
export function FooterView() {
  const { bottom } = useSafeAreaInsets();
  return <View style={{ height: espacos.rodape + bottom }} />;
}
export const DivisorTituloModalFooter = vista({ height: espacos.pequeno });
/** On a tablet a page stays as wide as can be read. */
export const Coluna = vista({
  flex: 1,
  alignSelf: 'center',
  width: '100%',
  maxWidth: medidas.larguraPagina,
});
export const BackgroundPadrao = vista({ flex: 1, backgroundColor: background });
export const BackgroundSurface = vista({
  marginBottom: espacos.pequeno,
  paddingHorizontal: espacos.pequeno,
  paddingVertical: espacos.pagina,
  borderRadius: raios.cartao,
  backgroundColor: surface,
});

export const ContainerFlatList = vista({
  flex: 1,
  marginBottom: espacos.pequeno,
  borderRadius: raios.lista,
  backgroundColor: surface,
});
export const ContainerItemList = vista({
  flexDirection: 'row',
  paddingHorizontal: espacos.medio,
  paddingVertical: espacos.pequeno,
});
export const Divider = vista({
  alignSelf: 'center',
  height: espacos.fio,
  width: '90%',
  backgroundColor: divider,
});

export function Background({ transparent = false, style, ...resto }: ViewProps & { transparent?: boolean }) {
  return <Coluna style={[estilos.lista, !transparent && estilos.fundo, style]} {...resto} />;
}

const estilos = StyleSheet.create({
  lista: { paddingHorizontal: espacos.pagina },
  fundo: { backgroundColor: background },
});

/** Plain styles that screens lay on views of their own. */
export const estilosComuns = StyleSheet.create({
  flex1: { flex: 1 },
  tabIndicatorStyle: {
    height: medidas.abas,
    borderWidth: espacos.traco,
    borderRadius: raios.campo,
    borderColor: paleta.colors.text,
    backgroundColor: 'transparent',
  },
  tabBar: { height: medidas.abas, marginVertical: espacos.pequeno, backgroundColor: background },
});
