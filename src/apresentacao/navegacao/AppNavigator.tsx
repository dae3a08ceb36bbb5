/*
 * Builds the drawer that holds the screens of the application, and the types of all routes behind
 * it. The drawer is configured once, when the module loads; `AppNavigator` waits for the signed-in
 * user and then renders it with the application's own menu. Leaving starts in that menu, which
 * calls `perguntarESair`: the answer decides between signing out at once and opening the dialog
 * that closes the crew's formation.
 */
import { createDrawerNavigator, type DrawerNavigationOptions } from '@react-navigation/drawer';
import { useIsFocused, type StaticParamList } from '@react-navigation/native';
import { useState, type ReactElement } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';

import { sair } from '@/apresentacao/acesso/sair';
import { LogsComunicacao } from '@/apresentacao/comunicacao/LogsComunicacao';
import { Configuracoes } from '@/apresentacao/configuracao/Configuracoes';
import { SobreApp } from '@/apresentacao/configuracao/SobreApp';
import { HistoricoDeslocamentos } from '@/apresentacao/deslocamento/HistoricoDeslocamentos';
import { ConsultarFormacao } from '@/apresentacao/equipe/ConsultarFormacao';
import { FormacaoEquipe } from '@/apresentacao/equipe/FormacaoEquipe';
import { ModalEncerramentoFormacao } from '@/apresentacao/equipe/ModalEncerramentoFormacao';
import { ConsultarParametrosZel } from '@/apresentacao/parametros/ConsultarParametrosZel';
import { Icone } from '@/componentes/Icone';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { perguntar } from '@/componentes/perguntar';
import { paleta, tamanhos } from '@/componentes/tema';
import { Texto } from '@/componentes/Texto';
import { useConsulta } from '@/componentes/useConsulta';
import { useMovimentoReduzido } from '@/componentes/useMovimentoReduzido';
import { getAplicUsuarios } from '@/services/acesso/usuarios';

import { CustomDrawer } from './CustomDrawer';
import { DashboardNavigator } from './DashboardNavigator';
import type { RotasDaOrdem } from './DetalhesSolicitacaoNavigator';
import { HistoricoNavigator } from './HistoricoNavigator';
import { ListasNavigator, type RotasListas } from './ListasNavigator';
import { LogsImpressaoNavigator } from './LogsImpressaoNavigator';

/** Every visit starts afresh. */
function SoEnquantoAberta({ children }: { children: ReactElement }) {
  // A screen that loses the focus is unmounted, not just hidden: its local state is lost and its
  // effects are cleaned up. What must outlast a visit has to be kept elsewhere.
  return useIsFocused() ? children : null;
}

/** An entry of the menu. */
const entrada = (title: string, icone: string): DrawerNavigationOptions => ({
  title,
  // The toolkit's own label would cut a long one off.
  drawerLabel: ({ color }) => (
    <Texto cor={color} tamanhoFonte={tamanhos.fonte.media}>
      {title}
    </Texto>
  ),
  // The colour comes from the drawer, which passes the active or inactive tint set in
  // `screenOptions`; label and icon so change together.
  drawerIcon: ({ color }) => <Icone name={icone} size={tamanhos.icone.pequeno} color={color} />,
});
/**
 * Hides only the entry in the menu. The screen stays registered and can still be navigated to.
 */
const SEM_ENTRADA: DrawerNavigationOptions = { drawerItemStyle: { display: 'none' } };

/**
 * The keys are the names by which other screens navigate, and `RotasDoMenu` is derived from them.
 * They need not match the component: `LogsImpressao` opens `LogsImpressaoNavigator`.
 */
const Gaveta = createDrawerNavigator({
  // Set for the whole drawer, so a screen that is added later is unmounted on leaving as well.
  screenLayout: props => <SoEnquantoAberta {...props} />,
  screens: {
    Dashboard: { screen: DashboardNavigator, options: SEM_ENTRADA },
    FormacaoEquipe: { screen: FormacaoEquipe, options: SEM_ENTRADA },
    Configuracoes: { screen: Configuracoes, options: entrada('Configurações', 'settings') },
    HistoricoNavigator: { screen: HistoricoNavigator, options: entrada('Histórico de Solicitações', 'list') },
    HistoricoDeslocamentos: {
      screen: HistoricoDeslocamentos,
      options: entrada('Histórico de Deslocamentos', 'list'),
    },
    ListasNavigator: { screen: ListasNavigator, options: entrada('Listas', 'description') },
    LogsComunicacao: { screen: LogsComunicacao, options: entrada('Logs Comunicação', 'info') },
    LogsImpressao: { screen: LogsImpressaoNavigator, options: entrada('Logs Impressão', 'print') },
    ConsultarParametrosZEL: {
      screen: ConsultarParametrosZel,
      options: entrada('Consultar Parâmetros', 'tune'),
    },
    ConsultarFormacao: { screen: ConsultarFormacao, options: entrada('Consultar Formação', 'people-alt') },
    Sobre: { screen: SobreApp, options: entrada('Sobre', 'build') },
  },
});
/**
 * Made once, outside of `AppNavigator`. Made anew while rendering, it could be another component
 * type to React each time, and all open screens would lose their state.
 */
const Menu = Gaveta.getComponent();

/** The entries of the menu, and all that lies behind them. */
export type RotasDoMenu = StaticParamList<typeof Gaveta> &
  StaticParamList<typeof DashboardNavigator> &
  RotasDaOrdem &
  StaticParamList<typeof HistoricoNavigator> &
  RotasListas &
  StaticParamList<typeof LogsImpressaoNavigator>;

/** The menu of the application, with the home screens behind its first entry. */
export function AppNavigator() {
  // `undefined` means that the reading isn't finished, while `null` goes on to the menu without a
  // user. Without that difference a missing user would leave the loading screen up for good.
  const usuario = useConsulta(() => getAplicUsuarios().recuperarUsuarioLogado(), [], { senao: null });
  const [encerrando, setEncerrando] = useState(false);
  const semMovimento = useMovimentoReduzido();

  const perguntarESair = async () => {
    // There are three outcomes. Yes opens the dialog and doesn't sign out here, no signs out at
    // once, and a question closed without an answer does neither. That is why the second check
    // compares with `false`: a plain negation would sign the crew out when it only closed the
    // question.
    const encerrar = await perguntar('Você gostaria de encerrar a formação da equipe atual antes de sair?');
    if (encerrar) setEncerrando(true);
    if (encerrar === false) sair();
  };

  // Stands below the hooks, since React needs them to run in the same order at every render.
  if (usuario === undefined) return <LoadingScreen />;
  return (
    <View style={estilos.tela}>
      <Menu
        drawerContent={props => <CustomDrawer {...props} user={usuario} sair={perguntarESair} />}
        screenOptions={{
          headerShown: false,
          drawerPosition: 'right',
          // A finger that starts at the screen's edge is meant for the page. The menu has its button.
          swipeEnabled: false,
          overlayAccessibilityLabel: 'Fechar o menu',
          drawerStyle: [estilos.gaveta, semMovimento && estilos.semMovimento],
          drawerActiveBackgroundColor: paleta.colors.surface,
          drawerActiveTintColor: paleta.colors.primary,
          drawerInactiveTintColor: paleta.colors.formField,
        }}
      />
      <ModalEncerramentoFormacao isVisible={encerrando} esconderModal={() => setEncerrando(false)} isLogoff />
    </View>
  );
}

/**
 * The casts are needed because `ViewStyle` doesn't know these browser values. The empty `default`
 * leaves the phone's styles as they are.
 */
const estilos = StyleSheet.create({
  // The closed menu lies beside the screen: a browser would widen the page, or scroll there with the focus.
  tela: { flex: 1, ...Platform.select({ web: { overflow: 'clip' } as unknown as ViewStyle, default: {} }) },
  gaveta: { backgroundColor: paleta.colors.background },
  // Browsers only: on the phone the drawer always slides.
  semMovimento: Platform.select({ web: { transitionDuration: '0s' } as ViewStyle, default: {} }),
});
