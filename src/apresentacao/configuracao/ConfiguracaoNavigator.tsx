/*
 * Chooses the first screen of the working day and holds the stack that the day's screens live in.
 * The choice is read asynchronously from the device's configuration and the crew's formation, and
 * a loading screen stands in until it is known. A handler for the back button is kept registered
 * alongside.
 */
import { NavigationContainerRefContext } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useContext, useEffect } from 'react';

import { getAplicConfigCentralSolicitacoes } from '@/app/configCentral';
import { LoadingScreen } from '@/apresentacao/componentes/LoadingScreen';
import { EquipeFormada } from '@/apresentacao/equipe/EquipeFormada';
import { FormacaoEquipe } from '@/apresentacao/equipe/FormacaoEquipe';
import { AppNavigator } from '@/apresentacao/navegacao/AppNavigator';
import { useLeitura } from '@/apresentacao/useLeitura';
import { aoApertarVoltar, minimizarApp } from '@/platform/botaoVoltar';
import { getAplicFormacoesEquipe } from '@/services/dispatch/formacaoEquipe';

import { ConfigurarParametros } from './ConfigurarParametros';

export type RotasConfiguracao = {
  ConfigurarParametros: undefined;
  AppNavigator: undefined;
  EquipeFormada: undefined;
  FormacaoEquipe: undefined;
};

const Pilha = createStackNavigator<RotasConfiguracao>();

/** Where the working day starts on this device. */
async function escolherPrimeira(): Promise<keyof RotasConfiguracao> {
  const formada = await getAplicFormacoesEquipe().existeFormacaoAberta();
  const config = await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes();
  // The missing unit decides before the formation does: even with an open formation, a device
  // without a unit goes to the parameters.
  if (!config?.idUnidadeMovel) return 'ConfigurarParametros';
  return formada ? 'EquipeFormada' : 'FormacaoEquipe';
}

/** The first screen is chosen once: the crew may be in the middle of something when the app comes back. */
export function ConfiguracaoNavigator() {
  const navegacao = useContext(NavigationContainerRefContext);
  const primeira = useLeitura(escolherPrimeira, 'EquipeFormada');

  useEffect(
    () =>
      aoApertarVoltar(() => {
        // Only on the dashboard does a press minimise the app and answer true. Elsewhere, or with
        // no current route yet, it answers false and leaves the press alone.
        if (navegacao?.getCurrentRoute()?.name !== 'DashboardScreen') return false;
        minimizarApp();
        return true;
      }),
    [navegacao],
  );

  // The navigator reads `initialRouteName` only when it first mounts, so it can't be drawn before
  // the choice is known. The parameters screen is registered only when it is the first one;
  // otherwise the stack has no such route.
  if (!primeira) return <LoadingScreen />;
  return (
    <Pilha.Navigator
      initialRouteName={primeira}
      screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}
    >
      {primeira === 'ConfigurarParametros' && (
        <Pilha.Screen name="ConfigurarParametros" component={ConfigurarParametros} />
      )}
      <Pilha.Screen name="AppNavigator" component={AppNavigator} />
      <Pilha.Screen name="EquipeFormada" component={EquipeFormada} />
      <Pilha.Screen name="FormacaoEquipe" component={FormacaoEquipe} />
    </Pilha.Navigator>
  );
}
