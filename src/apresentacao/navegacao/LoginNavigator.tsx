/*
 * Starts either at the login or at the server form, depending on what the device has stored. The
 * login comes first only when both the API address and the connection string are there; if either
 * is missing, the form does.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { Login, type RotasLogin } from '@/apresentacao/acesso/Login';
import { ServerConfig } from '@/apresentacao/acesso/ServerConfig';
import { SistemaHelper } from '@/base/sessao';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { useConsulta } from '@/componentes/useConsulta';

import { useOpcoesDePilha } from './useOpcoesDePilha';

const Pilha = createStackNavigator<RotasLogin>();

/** Nobody can sign in without the connection string. */
const escolherPrimeira = async (): Promise<keyof RotasLogin> =>
  (await SistemaHelper.getApiZelto()) && (await SistemaHelper.getStringConexao())
    ? 'Login'
    : 'ConfigurarServidor';

export function LoginNavigator() {
  const primeira = useConsulta<keyof RotasLogin>(escolherPrimeira, [], { senao: 'ConfigurarServidor' });
  const opcoes = useOpcoesDePilha();
  // The choice must be known before the navigator mounts, as a later change of initialRouteName
  // has no effect. Both screens are registered either way, so each can be reached from the other.
  if (!primeira) return <LoadingScreen />;
  return (
    <Pilha.Navigator initialRouteName={primeira} screenOptions={opcoes}>
      <Pilha.Screen name="ConfigurarServidor" component={ServerConfig} />
      <Pilha.Screen name="Login" component={Login} />
    </Pilha.Navigator>
  );
}
