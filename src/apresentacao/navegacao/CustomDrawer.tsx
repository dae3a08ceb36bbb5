/*
 * Draws the content of the side menu: the user's name and a button that calls sair, above the list
 * of routes. Only user and sair are taken out of the props; all else that the drawer navigator
 * hands over goes on to the scroll view and to the item list, which need its state and navigation.
 */
import {
  DrawerContentScrollView,
  DrawerItemList,
  useDrawerStatus,
  type DrawerContentComponentProps,
} from '@react-navigation/drawer';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';

import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { BotaoIcone, Icone } from '@/componentes/Icone';
import { espacos, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import type { Usuarios } from '@/domain/usuarios';

interface Props extends DrawerContentComponentProps {
  /**
   * Without a user the name stays empty, but the button to leave is still there.
   */
  user?: Usuarios | null;
  sair: () => void;
}

export function CustomDrawer({ user, sair, ...gaveta }: Props) {
  // On the web this switches on a style that hides the content 0.3 seconds late. On opening, the
  // style goes together with its delay, so the content shows from the start of the slide.
  // Elsewhere the style is empty.
  const fechada = useDrawerStatus() === 'closed';
  return (
    <DrawerContentScrollView
      {...gaveta}
      keyboardShouldPersistTaps="handled"
      style={fechada && estilos.fechada}
      contentContainerStyle={estilos.conteudo}
    >
      <View style={estilos.topo}>
        <Icone name="person" />
        <Texto styleExtra={estilos.nome}>{user?.nome}</Texto>
        <BotaoIcone
          name="exit-to-app"
          rotulo="Sair"
          size={tamanhos.icone.grande}
          color={paleta.colors.error}
          onPress={sair}
        />
      </View>
      <DivisorDegradePequeno />
      <DrawerItemList {...gaveta} />
    </DrawerContentScrollView>
  );
}

const estilos = StyleSheet.create({
  // The page has made room for the system's bars already.
  conteudo: { paddingEnd: espacos.texto },
  // In a browser the keyboard would still reach it beside the screen. It slides away first.
  fechada: Platform.select({
    web: { visibility: 'hidden', transitionProperty: 'visibility', transitionDelay: '0.3s' } as ViewStyle,
    default: {},
  }),
  topo: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  nome: { flex: 1 },
});
