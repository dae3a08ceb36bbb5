/*
 * Decides which screen opens the sign-in stack: the login when both server settings are stored,
 * otherwise the server address.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { SistemaHelper } from '@/app/sessao';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { useOpcoesDePilha } from '@/apresentacao/navegacao/useOpcoesDePilha';
import { useLeitura } from '@/apresentacao/useLeitura';

import { Login } from './Login';
import { ServerConfig } from './ServerConfig';

/**
 * Undefined means that the route takes no parameters.
 */
export type RotasLogin = { ConfigurarServidor: undefined; Login: undefined };

const Pilha = createStackNavigator<RotasLogin>();

/** Nobody can sign in without the connection string, and the login offers no way back to the server. */
const escolherPrimeira = async (): Promise<keyof RotasLogin> =>
  (await SistemaHelper.getApiZelto()) && (await SistemaHelper.getStringConexao())
    ? 'Login'
    : 'ConfigurarServidor';

export function LoginNavigator() {
  const primeira = useLeitura(escolherPrimeira, 'ConfigurarServidor');
  const opcoes = useOpcoesDePilha();
  // A navigator heeds initialRouteName only when it mounts, so it must not be drawn before the
  // choice is known; a later change would not move it to the other screen.
  if (!primeira) return <LoadingScreen />;
  return (
    <Pilha.Navigator initialRouteName={primeira} screenOptions={opcoes}>
      <Pilha.Screen name="ConfigurarServidor" component={ServerConfig} />
      <Pilha.Screen name="Login" component={Login} />
    </Pilha.Navigator>
  );
}
