/*
 * Stacks the menu of lists with a route for each value of the enum, named through
 * `EnumListasNavegacao`, so a new value needs a name there. The render function of each route
 * fixes the id that the shared screen receives.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useOpcoesDePilha } from '@/apresentacao/navegacao/useOpcoesDePilha';
import { paleta } from '@/apresentacao/tema';
import { EnumControleSincronismo, EnumListasNavegacao, valoresDoEnum } from '@/domain/enums';

import { ControleListas } from './ControleListas';
import { ListaReferencia } from './ListaReferencia';

/**
 * Created outside the component: a new stack on each render would remount its screens and lose
 * their state.
 */
const Pilha = createStackNavigator();

/** One route for each reference list, beside the list of them all. */
export function ListasNavigator() {
  // The cards are transparent modals, so each one brings its own top padding and background.
  const { top } = useSafeAreaInsets();
  const opcoes = useOpcoesDePilha();
  return (
    <Pilha.Navigator
      initialRouteName="ListaListas"
      screenOptions={{
        ...opcoes,
        presentation: 'transparentModal',
        cardStyle: { flex: 1, paddingTop: top, backgroundColor: paleta.colors.background },
      }}
    >
      <Pilha.Screen name="ListaListas" component={ControleListas} />
      {valoresDoEnum<EnumControleSincronismo>(EnumControleSincronismo).map(id => (
        <Pilha.Screen key={id} name={EnumListasNavegacao[id]}>
          {() => <ListaReferencia id={id} />}
        </Pilha.Screen>
      ))}
    </Pilha.Navigator>
  );
}
