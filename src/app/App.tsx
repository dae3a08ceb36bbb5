import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { AppState, StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';

import { Dialogo } from '@/apresentacao/componentes/Dialogo';
import { mostrarFalha } from '@/apresentacao/componentes/mostrarFalha';
import { ModalOptions } from '@/apresentacao/componentes/ModalOptions';
import { Toast } from '@/apresentacao/componentes/Toast';
import { Splash } from '@/apresentacao/inicio/Splash';
import { paleta } from '@/apresentacao/tema';
import { ThemeProvider } from '@/apresentacao/ThemeProvider';
import { esconderAbertura } from '@/platform/abertura';
import { atividadeDoAppAberta } from '@/platform/atividade';
import { instalarAtualizacao } from '@/platform/atualizacao';
import { tratarAcoesDeNotificacao } from '@/platform/notificacoes';
import { algumaPermissaoConcedida, handlerPermissions } from '@/platform/permissoes';
import { registrarErro } from '@/platform/relatorioErros';

import { usarAvisos } from './avisos';
import { getEstado, getPersistor, gravarEstado } from './estado/estado';
import { Navigator } from './Navigator';
import { AuthHelper } from './sessao';
import { getAplicUsuarios } from './usuarios';

const temaDeNavegacao = { ...DarkTheme, colors: { ...DarkTheme.colors, background: 'transparent' } };

/** An offline session ends when the crew leaves the app. */
async function sairDaFrente(): Promise<void> {
  if (atividadeDoAppAberta() || !getAplicUsuarios().sessaoAberta()) return;
  if (!(await algumaPermissaoConcedida()) || (await AuthHelper.isKeepConnected())) return;
  await getAplicUsuarios().desconectar();
}

export function App() {
  useEffect(() => {
    usarAvisos(mostrarFalha, Dialogo.abrir);
    instalarAtualizacao(gravarEstado).catch(registrarErro);
    tratarAcoesDeNotificacao();
    const ouvinte = AppState.addEventListener('change', estado => {
      if (estado !== 'background') return;
      // There the clocks stand still, and the system may end the app at any time.
      gravarEstado().catch(registrarErro);
      sairDaFrente().catch(registrarErro);
    });
    esconderAbertura();
    handlerPermissions();
    return () => ouvinte.remove();
  }, []);

  return (
    <>
      <StatusBar backgroundColor={paleta.colors.background} barStyle="light-content" />
      <Provider store={getEstado()}>
        <PersistGate persistor={getPersistor()} loading={<Splash />}>
          <ThemeProvider>
            <NavigationContainer theme={temaDeNavegacao} documentTitle={{ formatter: () => 'Zelto' }}>
              <Toast ref={Toast.getInstance()} />
              <Dialogo ref={Dialogo.getInstance()} />
              <ModalOptions ref={ModalOptions.getInstance()} />
              <Navigator />
            </NavigationContainer>
          </ThemeProvider>
        </PersistGate>
      </Provider>
    </>
  );
}
