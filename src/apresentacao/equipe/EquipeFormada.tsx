/*
 * Puts a formation that is still open before the crew when it comes back to the app. Confirming
 * replaces this screen with AppNavigator, while closing is left to RevisaoFormacao and its modal.
 * Presence starts as soon as the screen is mounted, without waiting for the formation to be read.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { Header } from '@/componentes/Header';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { espacos, paleta } from '@/componentes/tema';
import { useConsulta } from '@/componentes/useConsulta';
import { useNavegacao } from '@/componentes/useNavegacao';
import { iniciarPresenca } from '@/services/acesso/presenca';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { RevisaoFormacao } from './RevisaoFormacao';

const TITULO = 'Parece que você já tem uma equipe \nformada. O que deseja fazer com \na formação?';

/** The app starts with a formation still open: the crew goes on with it or closes it. */
export function EquipeFormada() {
  const { trocarPor } = useNavegacao();
  // Here undefined means still reading, so a failed read has to give null: otherwise the loading
  // screen would stay for good. RevisaoFormacao accepts null and shows empty fields.
  const formacao = useConsulta(() => getAplicFormacoesEquipe().recuperarFormacaoAberta(), [], {
    senao: null,
  });
  // The empty list keeps later renders from starting it again.
  useEffect(iniciarPresenca, []);

  if (formacao === undefined) return <LoadingScreen />;
  return (
    <View style={estilos.tela}>
      <Header
        titulo={TITULO}
        corFundo={paleta.colors.gradient.verde}
        styleContainer={estilos.cabecalho}
        styleTitulo={estilos.titulo}
      />
      <RevisaoFormacao
        formacao={formacao}
        corDaBarra={paleta.colors.onSurface}
        aoConfirmar={() => trocarPor('AppNavigator')}
      />
    </View>
  );
}

const estilos = StyleSheet.create({
  tela: { flex: 1, backgroundColor: paleta.colors.onSurface },
  cabecalho: { paddingVertical: espacos.bloco },
  titulo: { ...paleta.fonts.bold, marginLeft: espacos.grande },
});
