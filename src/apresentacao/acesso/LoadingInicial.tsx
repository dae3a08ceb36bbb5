/*
 * Starts loading the lists as soon as the screen appears, and shows either the carousel with a
 * spinner or the error with two buttons. A single state, falha, decides between them: a failure
 * sets it and a new attempt clears it. Success sets no state here and navigates nowhere, so
 * whoever shows the screen must take it away.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useEffect, useState } from 'react';
import { ActivityIndicator, StatusBar, StyleSheet, View } from 'react-native';

import { mensagemDe } from '@/base/falhas';
import { DefaultButton } from '@/componentes/DefaultButton';
import { Rolavel } from '@/componentes/Rolavel';
import { direcoes, espacos, medidas, paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { aoApertarVoltar } from '@/platform/botaoVoltar';
import { registrarErro } from '@/platform/relatorioErros';
import { carregarListas, completarListas } from '@/services/acesso/login';

import { CarrosselDeIcones } from './CarrosselDeIcones';
import { sair } from './sair';

/** The first filling of the reference lists. It can't be left, but it can be tried again, or given up. */
export function LoadingInicial() {
  // Undefined means that no failure is known; a string, even an empty one, brings up the failure
  // view.
  const [falha, setFalha] = useState<string>();

  // Kept the same between renders because the effect below depends on it: a new function for each
  // render would start the loading again whenever falha changes. The error goes to the report as
  // well as to the screen.
  const carregar = useCallback(() => {
    carregarListas().catch(erro => {
      registrarErro(erro);
      setFalha(mensagemDe(erro));
    });
  }, []);
  const tentarDeNovo = () => {
    // Cleared before the new attempt, so that the carousel is back while it runs and the retry
    // button is gone.
    setFalha(undefined);
    carregar();
  };

  useEffect(carregar, [carregar]);
  // The app may have ended during the sign-in, which would have gone on trying.
  useEffect(() => void completarListas().catch(registrarErro), []);
  // Answering true is how React Native's back handling is told that a press has been dealt with.
  // What the call returns is handed to React as the effect's clean-up.
  useEffect(() => aoApertarVoltar(() => true), []);

  return (
    <LinearGradient {...direcoes.paraCima} colors={paleta.colors.gradient.verde} style={estilos.tela}>
      <StatusBar translucent backgroundColor="transparent" />
      <View style={estilos.topo} />
      <Texto estiloFonte={paleta.fonts.bold} tamanhoFonte={tamanhos.fonte.boasVindas}>
        Bem-vindo
      </Texto>
      <View style={estilos.rodape}>
        {falha === undefined ? (
          <>
            <CarrosselDeIcones />
            <View style={estilos.espera}>
              <ActivityIndicator size="small" color={paleta.colors.text} />
              <Texto
                estiloFonte={paleta.fonts.bold}
                tamanhoFonte={tamanhos.fonte.media}
                styleExtra={estilos.carregando}
              >
                {' carregando configuração inicial...'}
              </Texto>
            </View>
          </>
        ) : (
          <>
            <Rolavel style={estilos.falha}>
              <Texto accessibilityRole="alert" estiloFonte={paleta.fonts.bold}>
                {falha}
              </Texto>
            </Rolavel>
            <View style={estilos.botoes}>
              <DefaultButton corFundo={paleta.colors.background} onPress={tentarDeNovo}>
                Tentar novamente
              </DefaultButton>
              <DefaultButton corFundo={paleta.colors.background} onPress={sair}>
                Sair
              </DefaultButton>
            </View>
          </>
        )}
      </View>
    </LinearGradient>
  );
}

/**
 * The message area has a height limit, so that a long error can't push the buttons off the screen.
 */
const estilos = StyleSheet.create({
  tela: { flex: 1, alignItems: 'center', paddingHorizontal: espacos.grande },
  /** A turned phone has less room. */
  topo: { flexShrink: 1, height: medidas.topoDaCarga },
  rodape: { alignItems: 'center', gap: espacos.medio, marginTop: 'auto', paddingVertical: espacos.amplo },
  botoes: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: espacos.pequeno },
  espera: { flexDirection: 'row', alignItems: 'center' },
  carregando: { flexShrink: 1, textAlign: 'center' },
  falha: { maxHeight: medidas.topoDaCarga },
});
