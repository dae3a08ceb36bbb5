/*
 * Shows a short notice above the page. Toast.abrir hands the texts, icon and colour to Aviso as
 * configs, and sobreposicao adds visivel and fechar. The Snackbar calls fechar when its time is up
 * or its close button is pressed. Its Portal lifts it out of the place in the tree where Toast is
 * mounted.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Portal, Snackbar } from 'react-native-paper';

import { Icone } from './Icone';
import { sobreposicao, type PropsDaJanela } from './sobreposicao';
import { espacos, paleta, tamanhos } from './tema';
import { Texto } from './Texto';
import { useMovimentoReduzido } from './useMovimentoReduzido';

interface ToastConfigs {
  titulo: string;
  descricao: string;
  icone: string;
  corDoIcone: string;
}

/**
 * In milliseconds.
 */
const DURACAO = 5000;
/** Room for the icon, the close button and the margins. */
const LATERAIS = 120;

function Aviso({ visivel, configs, fechar }: PropsDaJanela<ToastConfigs>) {
  // Read at each render, so the limit for the texts follows a turned phone: a window 360 wide
  // leaves them 240, and a longer description wraps.
  const { width } = useWindowDimensions();
  // A scale of 0 takes the time out of Paper's animations, so the notice appears and goes at once.
  const semMovimento = useMovimentoReduzido();
  // The Snackbar's usual colours are the inverse of the page's. With surface as its background,
  // the close icon must take the normal text colour to be seen.
  const { text, surface } = paleta.colors;
  const { titulo, descricao, icone, corDoIcone } = configs;
  return (
    <Portal>
      <Snackbar
        visible={visivel}
        duration={DURACAO}
        onDismiss={fechar}
        icon="close"
        iconAccessibilityLabel="Fechar"
        onIconPress={fechar}
        theme={{ colors: { inverseOnSurface: text }, animation: { scale: semMovimento ? 0 : 1 } }}
        wrapperStyle={estilos.acimaDosBotoes}
        style={{ backgroundColor: surface }}
      >
        <View style={estilos.linha}>
          <Icone name={icone} size={tamanhos.icone.pequeno} color={corDoIcone} />
          <View style={{ maxWidth: width - LATERAIS }}>
            <Texto estiloFonte={paleta.fonts.bold} tamanhoFonte={tamanhos.fonte.destaque}>
              {titulo}
            </Texto>
            <Texto>{descricao}</Texto>
          </View>
        </View>
      </Snackbar>
    </Portal>
  );
}

/** A short notice that goes away by itself. */
export const Toast = sobreposicao(Aviso);

export const mostrarSucesso = (descricao: string): void =>
  Toast.abrir({ titulo: 'Sucesso', descricao, icone: 'check', corDoIcone: paleta.colors.padroes.verde });

const estilos = StyleSheet.create({
  acimaDosBotoes: { bottom: espacos.rodape },
  linha: { flexDirection: 'row', alignItems: 'center', gap: espacos.pequeno },
});
