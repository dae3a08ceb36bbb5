/*
 * Holds the root of the app and what must happen around its screens. The root wires up messages,
 * notifications, permissions and the watch for the background, then mounts the store, the theme
 * and the navigation. Inside them a core component opens the database and, once a signed-in crew
 * has its tables, starts synchronising. Failures of background work go to the error report, while
 * a database that won't open also stops the user with a dialog.
 */
import { DarkTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { AppState, StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { PersistGate } from 'redux-persist/integration/react';

import { Splash } from '@/apresentacao/acesso/Splash';
import { Navigator } from '@/apresentacao/navegacao/Navigator';
import { usarAvisos } from '@/base/avisos';
import { mensagemDe } from '@/base/falhas';
import { recolherRestos } from '@/base/restos';
import { AuthHelper } from '@/base/sessao';
import { Dialogo } from '@/componentes/Dialogo';
import { ModalOptions } from '@/componentes/ModalOptions';
import { mostrarAviso } from '@/componentes/mostrarAviso';
import { mostrarFalha } from '@/componentes/mostrarFalha';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { paleta } from '@/componentes/tema';
import { ThemeProvider } from '@/componentes/ThemeProvider';
import { Toast } from '@/componentes/Toast';
import { getEstado, getPersistor, gravarEstado, useAppSelector } from '@/estado/estado';
import { esconderAbertura } from '@/platform/abertura';
import { atividadeDoAppAberta } from '@/platform/atividade';
import { iniciarNotificacoes } from '@/platform/notificacoes';
import { algumaPermissaoConcedida, handlerPermissions } from '@/platform/permissoes';
import { recarregar } from '@/platform/recarregar';
import { registrarErro } from '@/platform/relatorioErros';
import { retomarListas } from '@/services/acesso/login';
import { getAplicUsuarios } from '@/services/acesso/usuarios';
import { getAplicComunicacaoApi } from '@/services/envio/comunicacaoApi';
import { getAplicFotoAtendimentoEncaminhamento } from '@/services/envio/fotosAtendimento';

import { atualizar } from './atualizar';
import { iniciarNucleo } from './nucleo';
import { BackgroundFetchService } from './tarefaSincronismo';

const temaDeNavegacao = { ...DarkTheme, colors: { ...DarkTheme.colors, background: 'transparent' } };

/** An offline session ends when the crew leaves the app. */
async function sairDaFrente(): Promise<void> {
  // The crew is signed out when four things hold: no activity of the app is open, a session is,
  // some permission has been granted, and the crew didn't ask to stay connected. The two that need
  // no waiting are asked first.
  if (atividadeDoAppAberta() || !getAplicUsuarios().sessaoAberta()) return;
  if (!(await algumaPermissaoConcedida()) || (await AuthHelper.isKeepConnected())) return;
  await getAplicUsuarios().desconectar();
}

async function agendarSincronismo(): Promise<void> {
  await BackgroundFetchService.start();
  await BackgroundFetchService.scheduleTask();
}

/** What nobody needs any more would fill the device in time. */
function liberarEspaco(): void {
  // Neither cleaning is awaited, and each has its own catch, so a failure in one doesn't hold up
  // the other.
  const fotos = getAplicFotoAtendimentoEncaminhamento();
  fotos.apagarArquivosAntigos().catch(registrarErro);
  fotos.apagarArquivosSemDono().catch(registrarErro);
}

/** Opens the database behind the first screen. Once there is a crew with its lists, the orders begin to come. */
function Nucleo() {
  // The selector gives a single boolean, so the effect below runs again when the answer changes
  // and not at every change of the state.
  const pronto = useAppSelector(
    ({ sistema }) => !sistema.isLoading && sistema.isAutenticado && sistema.isCreatedTables,
  );

  useEffect(() => {
    // Cleaning needs the open database, so it waits for success. As the second argument of "then",
    // the handler sees failures of the start alone; its dialog offers a reload as the way on.
    iniciarNucleo().then(liberarEspaco, falha => {
      registrarErro(falha);
      Dialogo.abrir({
        titulo: 'Falha ao iniciar banco de dados!',
        mensagem: mensagemDe(falha),
        acaoPrincipal: { descricao: 'Ok', acao: recarregar },
      });
    });
  }, []);
  useEffect(() => {
    // Turns true again after a sign-out and a new sign-in, and the three tasks are then started
    // anew.
    if (!pronto) return;
    agendarSincronismo().catch(registrarErro);
    retomarListas().catch(registrarErro);
    getAplicComunicacaoApi().lembrarRecusas().catch(registrarErro);
  }, [pronto]);

  return <Navigator />;
}

export function App() {
  useEffect(() => {
    // The base floor may not import components, so the functions that show messages are handed
    // down to it here.
    usarAvisos(mostrarFalha, mostrarAviso);
    atualizar().catch(registrarErro);
    iniciarNotificacoes();
    const ouvinte = AppState.addEventListener('change', estado => {
      // Other changes, such as the return to "active", need nothing.
      if (estado !== 'background') return;
      // There the clocks stand still, and the system may end the app at any time.
      gravarEstado().catch(registrarErro);
      sairDaFrente().catch(registrarErro);
    });
    esconderAbertura();
    handlerPermissions();
    recolherRestos().catch(registrarErro);
    return () => ouvinte.remove();
  }, []);

  // PersistGate holds its children back until the stored state is restored, so Nucleo judges
  // readiness by restored values. The toast, dialog and options attach to shared refs, which lets
  // code outside the tree open them. React sets refs before it runs effects, so the dialog is
  // already there if opening the database fails.
  return (
    <>
      <StatusBar backgroundColor={paleta.colors.background} barStyle="light-content" />
      <Provider store={getEstado()}>
        <PersistGate persistor={getPersistor()} loading={<Splash />}>
          <ThemeProvider>
            <NavigationContainer
              ref={navegacaoRaiz}
              theme={temaDeNavegacao}
              documentTitle={{ formatter: () => 'Zelto' }}
            >
              <Toast ref={Toast.getInstance()} />
              <Dialogo ref={Dialogo.getInstance()} />
              <ModalOptions ref={ModalOptions.getInstance()} />
              <Nucleo />
            </NavigationContainer>
          </ThemeProvider>
        </PersistGate>
      </Provider>
    </>
  );
}
