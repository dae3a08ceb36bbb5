/*
 * Puts the caller's fields into a centred column that scrolls when it outgrows the screen. It
 * holds no state of its own: the login and the server screen say whether they are busy and what a
 * press does, and the button follows.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { DefaultButton } from '@/componentes/DefaultButton';
import { DivisorDegradeMedio } from '@/componentes/Divisores';
import { Rolagem } from '@/componentes/Rolagem';
import { espacos, medidas, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';

interface Props {
  titulo: string;
  children: ReactNode;
  botao: string;
  /**
   * Shows the button as loading and disables it too, so that a second press can't send the form
   * again.
   */
  ocupado: boolean;
  aoAvancar: () => void;
  /** What shows only later: above the button it would take its place on a small phone. */
  abaixo?: ReactNode;
}

/** The frame of the screens that come before the session: logo, title, fields and one button. */
export function MolduraDeAcesso({ titulo, children, botao, ocupado, aoAvancar, abaixo }: Props) {
  // The slot below the button may be false, as the login passes it before a failure; React then
  // renders nothing there.
  return (
    <SafeAreaView edges={['top', 'bottom']} style={estilos.tela}>
      <Rolagem contentContainerStyle={estilos.pagina}>
        <View style={estilos.coluna}>
          <View style={estilos.cabecalho}>
            <Image
              accessible={false}
              resizeMode="contain"
              source={require('@/componentes/imagens/logo_semtexto.png')}
              style={estilos.logo}
            />
            <Texto accessibilityRole="header" tamanhoFonte={tamanhos.fonte.titulo}>
              {titulo}
            </Texto>
          </View>
          <DivisorDegradeMedio />
          {children}
          <View style={estilos.rodape}>
            <DefaultButton loading={ocupado} disabled={ocupado} onPress={aoAvancar}>
              {botao}
            </DefaultButton>
          </View>
          {abaixo}
        </View>
      </Rolagem>
    </SafeAreaView>
  );
}

/**
 * flexGrow lets a short page fill the height and so be centred, while a longer one grows past it.
 * The column takes the full width of a phone but stops at a limit on wider screens.
 */
const estilos = StyleSheet.create({
  tela: { flex: 1, backgroundColor: paleta.colors.background },
  pagina: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', padding: espacos.grande },
  coluna: { width: '100%', maxWidth: medidas.larguraEntrada, gap: espacos.medio },
  cabecalho: { alignItems: 'center', gap: espacos.pequeno },
  logo: { height: medidas.logo, width: medidas.logo },
  rodape: { alignItems: 'flex-end' },
});
