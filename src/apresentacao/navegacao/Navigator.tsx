import { LoadingInicial } from '@/apresentacao/acesso/LoadingInicial';
import { Splash } from '@/apresentacao/acesso/Splash';
import { useAppSelector } from '@/estado/estado';

import { ConfiguracaoNavigator } from './ConfiguracaoNavigator';
import { LoginNavigator } from './LoginNavigator';

/** Where the crew stands between the start of the app and its working day. */
export function Navigator() {
  const { isLoading, isAutenticado, isCreatedTables } = useAppSelector(estado => estado.sistema);
  if (isLoading) return <Splash />;
  if (!isAutenticado) return <LoginNavigator />;
  return isCreatedTables ? <ConfiguracaoNavigator /> : <LoadingInicial />;
}
