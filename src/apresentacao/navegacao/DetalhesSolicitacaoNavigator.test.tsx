/*
 * Runs the stack of one order inside a small root stack, against the test database. Each test
 * hands abrir a ready-made navigation state, presses buttons by their labels and then reads the
 * root state, the screen or a table. Order 3001 is the one at work, and 3002 is a second one that
 * receberOutra copies from it. Database and drafts are cleared before each test, so none builds on
 * another.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  NavigationIndependentTree,
} from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, screen, waitFor } from '@testing-library/react';

import { esperar } from '@/base/espera';
import { EnumEtapaEncaminhamento, EnumSolicitacoesOrigem } from '@/enums';
import { apagarRascunhos, rascunhoDe } from '@/estado/rascunhos';
import { getAplicMapa } from '@/map/mapa';
import { formarEquipe, receberOrdem } from '@/testes/atendimento';
import { abrirBanco, consultar, esvaziarBanco } from '@/testes/banco';
import { abrirTela, apertar, digitar } from '@/testes/tela';

import { DetalhesSolicitacaoNavigator } from './DetalhesSolicitacaoNavigator';

const Pilha = createStackNavigator<{
  DashboardScreen: undefined;
  DetalhesSolicitacaoStack: { codigoEncaminhamento: number };
}>();

/**
 * The last name is the screen in front: with IniciarSolicitacao and DetalhesSolicitacao the index
 * is 1, so the details show and the wizard lies below them.
 */
const aberta = (codigoEncaminhamento: number, ...telas: string[]) => ({
  name: 'DetalhesSolicitacaoStack' as const,
  params: { codigoEncaminhamento },
  state: { index: telas.length - 1, routes: telas.map(name => ({ name })) },
});

/** With the home screen below them. The last one is in front. */
function abrir(...ordens: ReturnType<typeof aberta>[]) {
  const raiz = createNavigationContainerRef<Record<string, undefined>>();
  // The dashboard takes index 0, so ordens.length is the index of the last order: two orders make
  // three routes, with index 2 in front.
  const routes = [{ name: 'DashboardScreen' }, ...ordens];
  const { unmount } = abrirTela(
    <NavigationIndependentTree>
      <NavigationContainer ref={raiz} initialState={{ index: ordens.length, routes }}>
        <Pilha.Navigator>
          <Pilha.Screen name="DashboardScreen">{() => null}</Pilha.Screen>
          <Pilha.Screen
            name="DetalhesSolicitacaoStack"
            component={DetalhesSolicitacaoNavigator}
            getId={({ params }) => String(params.codigoEncaminhamento)}
          />
        </Pilha.Navigator>
      </NavigationContainer>
    </NavigationIndependentTree>,
  );
  return { raiz, unmount };
}

beforeAll(async () => {
  await abrirBanco();
  // Else it is asked for over the details.
  jest.spyOn(getAplicMapa(), 'verificaExisteBanco').mockResolvedValue(true);
});
beforeEach(async () => {
  // Emptying comes before the crew and the order are set up, as it would take them away again.
  await esvaziarBanco();
  await apagarRascunhos(3001);
  await formarEquipe();
  await receberOrdem({ origem: EnumSolicitacoesOrigem.Outros });
});

/**
 * The SELECT has no WHERE and gives every row it finds the ID 3002, so this may run only while
 * 3001 is the single row. Both then belong to the same request.
 */
const receberOutra = (etapa = 0) =>
  consultar(`INSERT INTO ENCAMINHAMENTOS (ID, IDZTSOLICITACAO, SITUACAO, ETAPA)
    SELECT 3002, IDZTSOLICITACAO, 1, ${etapa} FROM ENCAMINHAMENTOS`);

test('the start of an order closes the wizard of another, which would show its steps', async () => {
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0');
  await receberOutra();
  const { raiz } = abrir(aberta(3002, 'IniciarSolicitacao'), aberta(3001, 'DetalhesSolicitacao'));
  await apertar('Iniciar');
  await screen.findByText('Partida');
  // toMatchObject compares the length of arrays too, so a route left over for 3002 would fail
  // here.
  expect(raiz.getRootState()).toMatchObject({
    routes: [{ name: 'DashboardScreen' }, { params: { codigoEncaminhamento: 3001 } }],
  });
});

test('the start leads back to the wizard that lies below, whichever order is under way', async () => {
  // Names the screens inside the root route in front. It reads the state afresh at each call,
  // which lets waitFor repeat it until the navigation has happened.
  const telas = (raiz: ReturnType<typeof abrir>['raiz']) =>
    raiz
      .getRootState()!
      .routes.at(-1)
      ?.state?.routes.map(({ name }) => name);
  const comDetalhes = ['IniciarSolicitacao', 'DetalhesSolicitacao'];
  await consultar('UPDATE ENCAMINHAMENTOS SET ETAPA = 0');
  const { raiz: propria, unmount } = abrir(aberta(3001, ...comDetalhes));
  await apertar('Iniciar');
  await waitFor(() => expect(telas(propria)).toEqual(['IniciarSolicitacao']));
  // The first tree has to go before the second opens, or two buttons named Iniciar could be found.
  unmount();

  // Inserted after the UPDATE above, which touches every row and would set 3002 back to stage 0.
  await receberOutra(EnumEtapaEncaminhamento.Deslocamento);
  const { raiz } = abrir(aberta(3002, ...comDetalhes), aberta(3001, 'DetalhesSolicitacao'));
  await apertar('Iniciar');
  // 3002 is already on its way when 3001 is started, so a question comes first. Agreeing brings
  // the wizard of 3002 to the front, not that of 3001.
  await apertar('Sim');
  await waitFor(() => expect(telas(raiz)).toEqual(['IniciarSolicitacao']));
  expect(raiz.getRootState()!.routes.at(-1)?.params).toMatchObject({ codigoEncaminhamento: 3002 });
});

test('windows over which the session has ended open again with their order, until the crew closes them', async () => {
  const abrirOrdem = async () => {
    const { raiz, unmount } = abrir(aberta(3001, 'IniciarSolicitacao'));
    await screen.findByText('Deslocamento');
    return { unmount, abrirJanela: (nome: string) => act(async () => raiz.navigate(nome)) };
  };
  const aviso = 'Isto ainda não foi salvo.';
  const fechar = async (botao: string) => {
    // Windows that lie on each other carry buttons with the same label. The last one found belongs
    // to the window on top: of two, that is index 1.
    await apertar(botao, 'button', screen.getAllByRole('button', { name: botao }).length - 1);
  };

  const antes = await abrirOrdem();
  await antes.abrirJanela('ModalSoliciticaoObservacao');
  await digitar('Observação', 'Portão azul');
  await antes.abrirJanela('ModalSolicitacaoLacre');
  await digitar('Lacre', 'A1');
  // Nothing has been interrupted yet, so the notice about unsaved content must not show while the
  // crew is still typing.
  expect(screen.queryByText(aviso)).toBeNull();
  antes.unmount();
  // A draft that bears the name of the window but belongs to a form it does not show. Once the
  // window has been closed, this one must not bring it back either.
  const deAntes = rascunhoDe(3001, 'um formulário que a janela não mostra mais', {
    name: 'ModalSolicitacaoLacre',
  });
  await deAntes.gravar({ texto: 'a' });

  const depois = await abrirOrdem();
  await screen.findByDisplayValue('Portão azul');
  await screen.findByText(aviso);
  // The windows return one at a time, in the order in which they were opened: A1 appears only
  // after the observation has been saved.
  expect(screen.queryByDisplayValue('A1')).toBeNull();
  await fechar('SALVAR');
  await screen.findByDisplayValue('A1');
  await fechar('Voltar');
  await waitFor(() => expect(screen.queryByDisplayValue('A1')).toBeNull());
  expect(await consultar('SELECT OBSERVACAO_ADICIONAL FROM OBSERVACAO_ADICIONAL_SOLICITACOES')).toEqual([
    { OBSERVACAO_ADICIONAL: 'Portão azul' },
  ]);
  depois.unmount();

  await abrirOrdem();
  // Absence cannot be waited for. Without the pause a window that opens a little late would go
  // unnoticed.
  await act(() => esperar(100));
  for (const janela of ['Observação adicional', 'Alocar lacre']) {
    expect(screen.queryByText(janela)).toBeNull();
  }
});
