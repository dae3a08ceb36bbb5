/*
 * Shows a welcome screen while the reference lists are loaded and, if that fails, the message with
 * buttons to try again or sign out. The one piece of state, falha, decides between the two views:
 * undefined means loading, a text means failed. Success changes nothing here and does not
 * navigate, so leaving the screen is up to whoever renders it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, ScrollView, StatusBar, StyleSheet, View } from 'react-native';

import { carregarListas } from '@/app/entrada';
import { useAplicUsuarios } from '@/app/usuarios';
import { DefaultButton } from '@/apresentacao/componentes/DefaultButton';
import { mensagemDe, mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { Texto } from '@/apresentacao/componentes/Texto';
import { direcoes, espacos, paleta, tamanhos } from '@/apresentacao/tema';
import { aoApertarVoltar } from '@/platform/botaoVoltar';
import { registrarErro } from '@/platform/relatorioErros';

import { CarrosselDeIcones } from './CarrosselDeIcones';

/**
 * Used twice, as the space above the title and as the greatest height of the failure text.
 */
const TOPO = 150;

/** The first filling of the reference lists. It can't be left, but it can be tried again, or given up. */
export function LoadingInicial() {
  const { fazerLogoff } = useAplicUsuarios();
  // The view compares with undefined, so even an empty message counts as a failure.
  const [falha, setFalha] = useState<string>();

  // The empty dependency list keeps this the same function, so the effect below does not load
  // again on each render.
  const carregar = useCallback(() => {
    carregarListas().catch(erro => {
      registrarErro(erro);
      setFalha(mensagemDe(erro));
    });
  }, []);
  const tentarDeNovo = () => {
    // Clearing the failure first brings the spinner back and removes the buttons, so a second
    // press cannot start another load.
    setFalha(undefined);
    carregar();
  };

  // carregar must go on returning nothing, because React would take a returned value for the
  // cleanup function.
  useEffect(carregar, [carregar]);
  // Answering true marks the back press as handled. What aoApertarVoltar returns serves as the
  // cleanup.
  useEffect(() => aoApertarVoltar(() => true), []);

  return (
    <LinearGradient {...direcoes.paraCima} colors={paleta.colors.gradient.verde} style={estilos.tela}>
      <StatusBar translucent backgroundColor="transparent" />
      <Texto
        estiloFonte={paleta.fonts.bold}
        tamanhoFonte={tamanhos.fonte.boasVindas}
        styleExtra={estilos.titulo}
      >
        Bem-vindo
      </Texto>
      <View style={estilos.rodape}>
        <CarrosselDeIcones />
        {falha === undefined ? (
          <View style={estilos.espera}>
            <ActivityIndicator size="small" color={paleta.colors.text} />
            <Texto tamanhoFonte={tamanhos.fonte.media}>{' carregando configuração inicial...'}</Texto>
          </View>
        ) : (
          <>
            <ScrollView style={estilos.falha}>
              <Texto accessibilityRole="alert">{falha}</Texto>
            </ScrollView>
            <DefaultButton corFundo={paleta.colors.background} onPress={tentarDeNovo}>
              Tentar novamente
            </DefaultButton>
            <DefaultButton
              corFundo={paleta.colors.background}
              onPress={() => fazerLogoff().catch(mostrarFalha)}
            >
              Sair
            </DefaultButton>
          </>
        )}
      </View>
    </LinearGradient>
  );
}

/**
 * A long failure text scrolls within its maximum height and so leaves room for the buttons.
 */
const estilos = StyleSheet.create({
  tela: { flex: 1, justifyContent: 'space-between', alignItems: 'center', padding: espacos.grande },
  titulo: { marginTop: TOPO },
  rodape: { alignItems: 'center', gap: espacos.medio, paddingBottom: espacos.amplo },
  espera: { flexDirection: 'row', alignItems: 'center' },
  falha: { maxHeight: TOPO },
});
