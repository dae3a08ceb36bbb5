import { createDrawerNavigator } from '@react-navigation/drawer';
import { useIsFocused } from '@react-navigation/native';
import { useState, type ComponentType, type ReactElement } from 'react';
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
import { HistoricoNavigator } from './HistoricoNavigator';
import { ListasNavigator } from './ListasNavigator';
import { LogsImpressaoNavigator } from './LogsImpressaoNavigator';

interface Entrada {
  rota: string;
  tela: ComponentType;
  /** Entries without a title aren't listed. */
  titulo?: string;
  icone?: string;
}

const entradas: Entrada[] = [
  { rota: 'Dashboard', tela: DashboardNavigator },
  { rota: 'FormacaoEquipe', tela: FormacaoEquipe },
  { rota: 'Configuracoes', titulo: 'Configurações', icone: 'settings', tela: Configuracoes },
  {
    rota: 'HistoricoNavigator',
    titulo: 'Histórico de Solicitações',
    icone: 'list',
    tela: HistoricoNavigator,
  },
  {
    rota: 'HistoricoDeslocamentos',
    titulo: 'Histórico de Deslocamentos',
    icone: 'list',
    tela: HistoricoDeslocamentos,
  },
  { rota: 'ListasNavigator', titulo: 'Listas', icone: 'description', tela: ListasNavigator },
  { rota: 'LogsComunicacao', titulo: 'Logs Comunicação', icone: 'info', tela: LogsComunicacao },
  { rota: 'LogsImpressao', titulo: 'Logs Impressão', icone: 'print', tela: LogsImpressaoNavigator },
  {
    rota: 'ConsultarParametrosZEL',
    titulo: 'Consultar Parâmetros',
    icone: 'tune',
    tela: ConsultarParametrosZel,
  },
  { rota: 'ConsultarFormacao', titulo: 'Consultar Formação', icone: 'people-alt', tela: ConsultarFormacao },
  { rota: 'Sobre', titulo: 'Sobre', icone: 'build', tela: SobreApp },
];

const Gaveta = createDrawerNavigator();

/** Every visit starts afresh. */
function SoEnquantoAberta({ children }: { children: ReactElement }) {
  return useIsFocused() ? children : null;
}

/** The menu of the application, with the home screens behind its first entry. */
export function AppNavigator() {
  const usuario = useConsulta(() => getAplicUsuarios().recuperarUsuarioLogado(), [], { senao: null });
  const [encerrando, setEncerrando] = useState(false);
  const semMovimento = useMovimentoReduzido();

  const perguntarESair = async () => {
    const encerrar = await perguntar('Você gostaria de encerrar a formação da equipe atual antes de sair?');
    if (encerrar) setEncerrando(true);
    if (encerrar === false) sair();
  };

  if (usuario === undefined) return <LoadingScreen />;
  return (
    <View style={estilos.tela}>
      <Gaveta.Navigator
        initialRouteName="Dashboard"
        screenLayout={props => <SoEnquantoAberta {...props} />}
        drawerContent={props => <CustomDrawer {...props} user={usuario} sair={perguntarESair} />}
        screenOptions={{
          headerShown: false,
          drawerPosition: 'right',
          drawerStyle: [estilos.gaveta, semMovimento && estilos.semMovimento],
          drawerActiveBackgroundColor: paleta.colors.surface,
          drawerActiveTintColor: paleta.colors.primary,
          drawerInactiveTintColor: paleta.colors.formField,
        }}
      >
        {entradas.map(({ rota, tela, titulo, icone }) => (
          <Gaveta.Screen
            key={rota}
            name={rota}
            component={tela}
            options={{
              title: titulo,
              // The toolkit's own label would cut a long one off.
              drawerLabel: ({ color }) => (
                <Texto cor={color} tamanhoFonte={tamanhos.fonte.media}>
                  {titulo}
                </Texto>
              ),
              drawerItemStyle: !titulo && { display: 'none' },
              drawerIcon: ({ color }) =>
                icone && <Icone name={icone} size={tamanhos.icone.pequeno} color={color} />,
            }}
          />
        ))}
      </Gaveta.Navigator>
      <ModalEncerramentoFormacao isVisible={encerrando} esconderModal={() => setEncerrando(false)} isLogoff />
    </View>
  );
}

const estilos = StyleSheet.create({
  // The closed menu lies beside the screen: a browser would widen the page, or scroll there with the focus.
  tela: { flex: 1, ...Platform.select({ web: { overflow: 'clip' } as unknown as ViewStyle, default: {} }) },
  gaveta: { backgroundColor: paleta.colors.background },
  // Browsers only: on the phone the drawer always slides.
  semMovimento: Platform.select({ web: { transitionDuration: '0s' } as ViewStyle, default: {} }),
});
