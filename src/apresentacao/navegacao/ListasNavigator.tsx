/*
 * Registers a route for every value of EnumControleSincronismo, all drawn by the same component
 * with a different id. Since rotaDaLista names the routes, a new value in the enum gets its screen
 * without a change here.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ControleListas } from '@/apresentacao/listas/ControleListas';
import { ListaReferencia } from '@/apresentacao/listas/ListaReferencia';
import { paleta } from '@/componentes/tema';
import { EnumControleSincronismo } from '@/enums';
import { rotaDaLista, type RotaDaLista } from '@/listas/tabela';

import { useOpcoesDePilha } from './useOpcoesDePilha';

export type RotasListas = Record<'ListaListas' | RotaDaLista, undefined>;

const Pilha = createStackNavigator<RotasListas>();

/** One route for each reference list, beside the list of them all. */
export function ListasNavigator() {
  const { top } = useSafeAreaInsets();
  // Spread first, so that what follows it wins. The cardStyle below replaces the common one as a
  // whole, which is why flex: 1 is repeated there beside the top inset.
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
      {EnumControleSincronismo.valores.map(id => (
        <Pilha.Screen key={id} name={rotaDaLista(id)}>
          {() => <ListaReferencia id={id} />}
        </Pilha.Screen>
      ))}
    </Pilha.Navigator>
  );
}
