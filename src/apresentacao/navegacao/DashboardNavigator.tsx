import { createStackNavigator } from '@react-navigation/stack';

import { ConfiguracoesDashboard } from '@/apresentacao/fila/ConfiguracoesDashboard';
import { Dashboard } from '@/apresentacao/home/Dashboard';
import { DashboardProvider } from '@/apresentacao/home/DashboardContext';

const Pilha = createStackNavigator();

/** The home screen and what is reached from it. */
export function DashboardNavigator() {
  return (
    <DashboardProvider>
      <Pilha.Navigator
        initialRouteName="DashboardScreen"
        screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}
      >
        <Pilha.Screen name="DashboardScreen" component={Dashboard} />
        <Pilha.Screen name="ConfiguracoesDashboard" component={ConfiguracoesDashboard} />
      </Pilha.Navigator>
    </DashboardProvider>
  );
}
