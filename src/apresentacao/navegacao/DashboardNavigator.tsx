import { createStackNavigator } from '@react-navigation/stack';

import { ConfiguracoesDashboard } from '@/apresentacao/fila/ConfiguracoesDashboard';
import { Dashboard } from '@/apresentacao/home/Dashboard';
import { DashboardProvider } from '@/apresentacao/home/DashboardContext';

import { useOpcoesDePilha } from './useOpcoesDePilha';

const Pilha = createStackNavigator();

/** The home screen and what is reached from it. */
export function DashboardNavigator() {
  const opcoes = useOpcoesDePilha();
  return (
    <DashboardProvider>
      <Pilha.Navigator initialRouteName="DashboardScreen" screenOptions={opcoes}>
        <Pilha.Screen name="DashboardScreen" component={Dashboard} />
        <Pilha.Screen name="ConfiguracoesDashboard" component={ConfiguracoesDashboard} />
      </Pilha.Navigator>
    </DashboardProvider>
  );
}
