import { createStackNavigator } from '@react-navigation/stack';

import { SistemaHelper } from '@/app/sessao';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { useLeitura } from '@/apresentacao/useLeitura';

import { Login } from './Login';
import { ServerConfig } from './ServerConfig';

export type RotasLogin = { ConfigurarServidor: undefined; Login: undefined };

const Pilha = createStackNavigator<RotasLogin>();

const escolherPrimeira = async (): Promise<keyof RotasLogin> =>
  (await SistemaHelper.getApiZelto()) ? 'Login' : 'ConfigurarServidor';

export function LoginNavigator() {
  const primeira = useLeitura(escolherPrimeira, 'ConfigurarServidor');
  if (!primeira) return <LoadingScreen />;
  return (
    <Pilha.Navigator
      initialRouteName={primeira}
      screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}
    >
      <Pilha.Screen name="ConfigurarServidor" component={ServerConfig} />
      <Pilha.Screen name="Login" component={Login} />
    </Pilha.Navigator>
  );
}
