import { createStackNavigator } from '@react-navigation/stack';

import { ConfiguracoesDashboard } from '@/apresentacao/fila/ConfiguracoesDashboard';
import { Dashboard } from '@/apresentacao/home/Dashboard';

import { DetalhesSolicitacaoNavigator } from './DetalhesSolicitacaoNavigator';
import { useOpcoesDePilha } from './useOpcoesDePilha';

/** What the home stack's screens are opened with. */
type Rotas = {
  DashboardScreen: undefined;
  ConfiguracoesDashboard: undefined;
  DetalhesSolicitacaoStack: { codigoEncaminhamento: number };
};

const Pilha = createStackNavigator<Rotas>();

/** The home screen and what is reached from it. */
export function DashboardNavigator() {
  const opcoes = useOpcoesDePilha();
  return (
    <Pilha.Navigator initialRouteName="DashboardScreen" screenOptions={opcoes}>
      <Pilha.Screen name="DashboardScreen" component={Dashboard} />
      <Pilha.Screen name="ConfiguracoesDashboard" component={ConfiguracoesDashboard} />
      <Pilha.Screen
        name="DetalhesSolicitacaoStack"
        component={DetalhesSolicitacaoNavigator}
        getId={({ params }) => String(params.codigoEncaminhamento)}
      />
    </Pilha.Navigator>
  );
}
