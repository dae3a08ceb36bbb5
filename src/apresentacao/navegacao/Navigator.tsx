/*
 * Swaps whole navigators according to three flags in the store, without navigating between them.
 * When a flag changes, the old tree unmounts with its routes and its cleanup runs.
 */
import { LoadingInicial } from '@/apresentacao/acesso/LoadingInicial';
import type { RotasLogin } from '@/apresentacao/acesso/Login';
import { Splash } from '@/apresentacao/acesso/Splash';
import { useAppSelector } from '@/estado/estado';

import type { RotasDoMenu } from './AppNavigator';
import { ConfiguracaoNavigator, type RotasConfiguracao } from './ConfiguracaoNavigator';
import { LoginNavigator } from './LoginNavigator';

declare global {
  // Gives navigation hooks without a type of their own these route names; it has no effect at run
  // time.
  namespace ReactNavigation {
    interface RootParamList extends RotasLogin, RotasConfiguracao, RotasDoMenu {}
  }
}

/** Where the crew stands between the start of the app and its working day. */
export function Navigator() {
  const { isLoading, isAutenticado, isCreatedTables } = useAppSelector(estado => estado.sistema);
  if (isLoading) return <Splash />;
  if (!isAutenticado) return <LoginNavigator />;
  return isCreatedTables ? <ConfiguracaoNavigator /> : <LoadingInicial />;
}
