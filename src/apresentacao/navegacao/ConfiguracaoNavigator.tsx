/*
 * Chooses the first screen of the signed-in stack from two queries and mounts the stack once with
 * the result. Until both have answered, the loading screen stands in, because initialRouteName
 * counts only at the moment the navigator mounts. The same component ties the back button to the
 * dashboard for as long as it lives and clears open dialogs when it goes.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useEffect } from 'react';

import { ConfigurarParametros } from '@/apresentacao/configuracao/ConfigurarParametros';
import { EquipeFormada } from '@/apresentacao/equipe/EquipeFormada';
import { FormacaoEquipe } from '@/apresentacao/equipe/FormacaoEquipe';
import { LoadingScreen } from '@/componentes/LoadingScreen';
import { ModalOptions } from '@/componentes/ModalOptions';
import { navegacaoRaiz } from '@/componentes/navegacaoRaiz';
import { dispensarPergunta } from '@/componentes/perguntar';
import { useConsulta } from '@/componentes/useConsulta';
import { aoApertarVoltar, minimizarApp } from '@/platform/botaoVoltar';
import { getAplicConfigCentralSolicitacoes } from '@/services/acesso/configCentral';
import { getAplicFormacoesEquipe } from '@/services/equipe/formacaoEquipe';

import { AppNavigator } from './AppNavigator';
import { useOpcoesDePilha } from './useOpcoesDePilha';

export type RotasConfiguracao = {
  ConfigurarParametros: undefined;
  AppNavigator: undefined;
  EquipeFormada: undefined;
  FormacaoEquipe: undefined;
};

const Pilha = createStackNavigator<RotasConfiguracao>();

/**
 * No saved configuration, one without the id and an id of 0 all come out as false.
 */
const temUnidadeMovel = async () =>
  Boolean((await getAplicConfigCentralSolicitacoes().recuperarConfiguracoes())?.idUnidadeMovel);

/**
 * Where the working day starts on this device: undefined until that is known, and then always the same. The crew
 * may be in the middle of something when the app comes back.
 */
function usePrimeira(): keyof RotasConfiguracao | undefined {
  const formada = useConsulta(() => getAplicFormacoesEquipe().existeFormacaoAberta(), [], { senao: true });
  const configurada = useConsulta(temUnidadeMovel, [], { senao: true });
  // False is an answer and undefined is not, so the test has to name undefined: a plain falsy test
  // would leave a device without an open crew on the loading screen for good.
  if (formada === undefined || configurada === undefined) return undefined;
  // The configuration goes before the crew: with formada true and configurada false the start is
  // still ConfigurarParametros.
  if (!configurada) return 'ConfigurarParametros';
  return formada ? 'EquipeFormada' : 'FormacaoEquipe';
}

export function ConfiguracaoNavigator() {
  const primeira = usePrimeira();
  const opcoes = useOpcoesDePilha();

  useEffect(
    () =>
      aoApertarVoltar(() => {
        // Only the dashboard answers the press itself. On another route, or while the root has
        // none yet, false is returned and the app is not minimized.
        if (navegacaoRaiz.getCurrentRoute()?.name !== 'DashboardScreen') return false;
        minimizarApp();
        return true;
      }),
    [],
  );

  // Over the login screen nobody may go on with what the session has left open.
  useEffect(
    () => () => {
      ModalOptions.fechar();
      dispensarPergunta();
    },
    [],
  );

  if (!primeira) return <LoadingScreen />;
  return (
    <Pilha.Navigator initialRouteName={primeira} screenOptions={opcoes}>
      {primeira === 'ConfigurarParametros' && (
        <Pilha.Screen name="ConfigurarParametros" component={ConfigurarParametros} />
      )}
      <Pilha.Screen name="AppNavigator" component={AppNavigator} />
      <Pilha.Screen name="EquipeFormada" component={EquipeFormada} />
      <Pilha.Screen name="FormacaoEquipe" component={FormacaoEquipe} />
    </Pilha.Navigator>
  );
}
