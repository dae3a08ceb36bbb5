import {
  createNavigationContainerRef,
  NavigationContainer,
  NavigationContext,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { screen } from '@testing-library/react';

import { EnumSolicitacoesOrigem } from '@/enums';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar } from '@/testes/banco';
import { abrirTela, apertar } from '@/testes/tela';

import { DetalhesSolicitacaoNavigator } from './DetalhesSolicitacaoNavigator';

const Pilha = createStackNavigator<{
  DashboardScreen: undefined;
  DetalhesSolicitacaoStack: { codigoEncaminhamento: number };
}>();

const aberta = (codigoEncaminhamento: number, tela: string) => ({
  name: 'DetalhesSolicitacaoStack' as const,
  params: { codigoEncaminhamento },
  state: { routes: [{ name: tela }] },
});

test('the start of an order closes the wizard of another, which would show its steps', async () => {
  globalThis.ResizeObserver ??= class {
    observe = () => undefined;
    unobserve = () => undefined;
    disconnect = () => undefined;
  };
  await abrirBanco();
  await formarEquipe();
  await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0');
  await consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO)
    SELECT 3002, IDZTSOLICITACAO, 1 FROM ENCAMINHAMENTOS`);
  const raiz = createNavigationContainerRef();
  const routes = [
    { name: 'DashboardScreen' },
    aberta(3002, 'IniciarSolicitacao'),
    aberta(3001, 'DetalhesSolicitacao'),
  ];
  abrirTela(
    <NavigationContext.Provider value={undefined}>
      <NavigationContainer ref={raiz} initialState={{ index: 2, routes }}>
        <Pilha.Navigator>
          <Pilha.Screen name="DashboardScreen">{() => null}</Pilha.Screen>
          <Pilha.Screen name="DetalhesSolicitacaoStack" component={DetalhesSolicitacaoNavigator} />
        </Pilha.Navigator>
      </NavigationContainer>
    </NavigationContext.Provider>,
  );
  await apertar('Iniciar');
  await screen.findByText('Partida');
  expect(raiz.getRootState()).toMatchObject({
    routes: [{ name: 'DashboardScreen' }, { params: { codigoEncaminhamento: 3001 } }],
  });
});
