import {
  DrawerContentScrollView,
  DrawerItemList,
  type DrawerContentComponentProps,
} from '@react-navigation/drawer';
import { StyleSheet, View } from 'react-native';

import { DivisorDegradePequeno } from '@/componentes/Divisores';
import { BotaoIcone, Icone } from '@/componentes/Icone';
import { espacos, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import type { Usuarios } from '@/domain/usuarios';

interface Props extends DrawerContentComponentProps {
  user?: Usuarios | null;
  sair: () => void;
}

export function CustomDrawer({ user, sair, ...gaveta }: Props) {
  return (
    <DrawerContentScrollView {...gaveta} contentContainerStyle={estilos.conteudo}>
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
  topo: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
  nome: { flex: 1 },
});
